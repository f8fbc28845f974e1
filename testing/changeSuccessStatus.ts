/** Confirms all changes with this status, as some real services do. Returns an undo function. */
export function changeSuccessStatus(status: number) {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const response = await originalFetch(address, init);
    if (!response.ok || !init?.method || init.method === 'GET') return response;
    return new Response(status === 204 ? null : await response.text(), { status });
  };
  return () => void (globalThis.fetch = originalFetch);
}
