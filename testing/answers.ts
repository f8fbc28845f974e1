/** What comes from such an address is changed on the way, into what another service may answer. */
export function changeAnswers<Body>(path: string | RegExp, change: (body: Body) => unknown) {
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const answer = await real(address, init);
    if (!new RegExp(path).test(String(address)) || !answer.ok) return answer;
    return Response.json(change(await answer.json()), { status: answer.status });
  };
}
