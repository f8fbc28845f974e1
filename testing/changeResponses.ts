/**
 * Changes the gateway's responses for these addresses, to try other answers of a real service. Returns an undo
 * function.
 */
export function changeResponses<Body>(path: string | RegExp, change: (body: Body) => unknown) {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const response = await originalFetch(address, init);
    if (!new RegExp(path).test(String(address)) || !response.ok) return response;
    return Response.json(change(await response.json()), { status: response.status });
  };
  return () => void (globalThis.fetch = originalFetch);
}
