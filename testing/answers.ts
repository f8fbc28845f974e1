/** Changes the gateway's answers for these addresses, to try what a real service may answer. Gives the way back. */
export function changeResponses<Body>(path: string | RegExp, change: (body: Body) => unknown) {
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const answer = await real(address, init);
    if (!new RegExp(path).test(String(address)) || !answer.ok) return answer;
    return Response.json(change(await answer.json()), { status: answer.status });
  };
  return () => void (globalThis.fetch = real);
}
