import { webcrypto } from 'node:crypto';
import * as phone from './index';
import * as browser from './index.web';

beforeAll(() => Object.defineProperty(globalThis, 'crypto', { value: webcrypto, configurable: true }));

const text = 'أميرة, 2 × 500 mg';

test.each([
  ['a phone', phone, 'a browser', browser],
  ['a browser', browser, 'a phone', phone],
])('what %s seals %s opens, with the same secret alone', async (_, from, __, to) => {
  const sealed = await from.seal(text, 'amira');
  expect(sealed).not.toBe(await from.seal(text, 'amira'));
  expect(await to.unseal(sealed, 'amira')).toBe(text);
  expect(await to.unseal(sealed, 'omar').catch(() => 'nothing')).toBe('nothing');
});

test('phone and browser make the same digest, and no id comes twice', async () => {
  expect(await browser.digest(text)).toBe(await phone.digest(text));
  const ids = Array.from({ length: 50 }, browser.randomUUID);
  expect(new Set(ids).size).toBe(50);
  for (const id of ids)
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});
