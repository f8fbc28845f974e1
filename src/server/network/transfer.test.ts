const NO_CACHE = { 'Cache-Control': 'no-cache, no-store' };

test.each([
  ['a phone says so in a header', './withoutCache', { headers: NO_CACHE }],
  // Each service would have to allow the header.
  ['a browser needs no header', './withoutCache.web', { headers: {}, cache: 'no-store' }],
])('no answer comes from a cache, or is stored there: %s', async (_, file, expectedOptions) => {
  jest.resetModules();
  jest.doMock('./withoutCache', () => jest.requireActual(file));
  const { transfer } = require('./transfer') as typeof import('./transfer');
  const fetch = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{}'));
  await transfer('https://pellio.test/visits', { method: 'GET', headers: {} }, 1000);
  const { signal: _signal, ...options } = fetch.mock.lastCall![1]!;
  expect(options).toEqual({ method: 'GET', ...expectedOptions });
});
