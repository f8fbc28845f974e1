import { fastly } from './imageAddress';

test.each([
  ['a.png', { height: 300 }, 'a.png?height=600'],
  ['a.png?v=1', { width: 10, fit: 'a b' }, 'a.png?v=1&width=20&fit=a%20b'],
  ['a.png', undefined, 'a.png'],
  ['data:image/png;base64,AA', { height: 300 }, 'data:image/png;base64,AA'],
  ['', { height: 300 }, ''],
  [undefined, { height: 300 }, ''],
])('the URL of %s with the options %j is %s', (address, options, url) =>
  expect(fastly(address, options)).toBe(url),
);
