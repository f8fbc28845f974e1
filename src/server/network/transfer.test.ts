import { transfer } from './transfer';

const NO_CACHE = { 'Cache-Control': 'no-cache, no-store' };

test.each([
  ['a phone says so in a header', './withoutCache', { headers: NO_CACHE }],
  // Each service would have to allow the header.
  ['a browser needs no header', './withoutCache.web', { headers: {}, cache: 'no-store' }],
])('no answer comes from a cache, or is stored there: %s', async (_, file, expectedOptions) => {
  jest.resetModules();
  jest.doMock('./withoutCache', () => jest.requireActual(file));
  const freshModule = require('./transfer') as typeof import('./transfer');
  const fetch = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{}'));
  await freshModule.transfer('https://pellio.test/visits', { method: 'GET', headers: {} }, 1000);
  const { signal: _signal, ...options } = fetch.mock.lastCall![1]!;
  expect(options).toEqual({ method: 'GET', ...expectedOptions });
});

test('after a change, data is read again, although an earlier request for it is still running', async () => {
  const fetch = jest.spyOn(globalThis, 'fetch').mockClear();
  const send = (method: string) => transfer('https://pellio.test/visits', { method, headers: {} }, 60_000);
  fetch.mockImplementation(async (_, init) =>
    init?.method === 'GET' ? new Promise(() => {}) : new Response('{}'),
  );
  void send('GET');
  void send('GET');
  expect(fetch).toHaveBeenCalledTimes(1);
  await send('PUT');
  void send('GET');
  expect(fetch).toHaveBeenCalledTimes(3);
});
