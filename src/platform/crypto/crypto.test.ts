import { webcrypto } from 'node:crypto';
import * as phone from './index';
import * as browser from './index.web';

beforeAll(() => Object.defineProperty(globalThis, 'crypto', { value: webcrypto, configurable: true }));

const text = 'أميرة, 2 × 500 mg';

test.each([
  ['a phone', phone, 'a browser', browser],
  ['a browser', browser, 'a phone', phone],
])(
  'a text that %s has encrypted can be decrypted by %s, but only with the same secret',
  async (_, encrypting, __, decrypting) => {
    const sealed = await encrypting.seal(text, 'amira');
    expect(sealed).not.toBe(await encrypting.seal(text, 'amira'));
    expect(await decrypting.unseal(sealed, 'amira')).toBe(text);
    expect(await decrypting.unseal(sealed, 'omar').catch(() => 'nothing')).toBe('nothing');
  },
);

test('phones and browsers create the same digest, and all ids are different', async () => {
  expect(await browser.digest(text)).toBe(await phone.digest(text));
  const ids = Array.from({ length: 50 }, browser.randomUUID);
  expect(new Set(ids).size).toBe(50);
  for (const id of ids)
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});
