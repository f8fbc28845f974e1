import type { TextStorage } from '@/platform/storage/types';

/** An asynchronous storage whose operations fail while it is locked. */
function createStorage(texts: Record<string, string>) {
  const storage = { texts, isLocked: false };
  const operation = async <Result>(run: () => Result) => {
    await Promise.resolve();
    if (storage.isLocked) throw new Error('locked');
    return run();
  };
  const methods: TextStorage = {
    get: key => operation(() => texts[key] ?? null),
    set: (key, text) => operation(() => void (texts[key] = text)),
    remove: key => operation(() => void delete texts[key]),
  };
  return Object.assign(storage, methods);
}

/** Starts the app on a device that already contains these texts. */
function startApp(texts: { plain?: Record<string, string>; hidden?: Record<string, string> }) {
  jest.resetModules();
  const plain = createStorage({ ...texts.plain });
  const hidden = createStorage({ ...texts.hidden });
  jest.doMock('@/platform/storage', () => ({ plainStorage: plain, protectedStorage: hidden }));
  const device = require('./deviceStorage') as typeof import('./deviceStorage');
  const tokens = require('./sessionTokens') as typeof import('./sessionTokens');
  return { plain, hidden, device, tokens };
}

test('credentials are stored in the protected storage, and everything else in the plain one', async () => {
  const { plain, hidden, device } = startApp({});
  const credentials = ['accessToken', 'refreshToken', 'idToken', 'guestToken', 'signature'];
  for (const key of [
    ...credentials,
    device.AsyncStorageKey.biometricPubKey,
    device.AsyncStorageKey.healthProfileMask,
  ])
    await device.saveValueToAsyncStorage(key, 'x');
  expect(Object.keys(hidden.texts)).toEqual(credentials);
  expect(Object.keys(plain.texts)).toEqual(['biometricPublicKey', 'hpMask']);
});

test('a credential that an earlier version has stored in the plain storage is moved when it is first read', async () => {
  const { plain, hidden, device } = startApp({ plain: { refreshToken: 'old' } });
  expect(await device.getValueFromAsyncStorage('refreshToken')).toBe('old');
  expect([plain.texts, hidden.texts]).toEqual([{}, { refreshToken: 'old' }]);
});

test('an old credential that is being moved never overwrites a newer one', async () => {
  const { plain, hidden, device } = startApp({ plain: { accessToken: 'old' } });
  const reading = device.getValueFromAsyncStorage('accessToken');
  await device.saveValueToAsyncStorage('accessToken', 'new');
  await reading;
  expect([plain.texts, hidden.texts]).toEqual([{}, { accessToken: 'new' }]);
});

test('a locked storage reads as empty, and works again after it is unlocked', async () => {
  const { hidden, device } = startApp({ plain: { idToken: 'old' } });
  hidden.isLocked = true;
  expect(await device.getValueFromAsyncStorage('idToken')).toBeNull();
  expect(await device.saveValueToAsyncStorage('idToken', 'x')).toBeUndefined();
  expect(await device.removeItemForKey('idToken')).toBeNull();
  hidden.isLocked = false;
  expect(await device.getValueFromAsyncStorage('idToken')).toBe('old');
});

test('a new session deletes all tokens of the previous one', async () => {
  const { device, tokens } = startApp({ hidden: { refreshToken: 'former', idToken: 'former' } });
  const previousTokens = { tokenType: null, accessToken: null, refreshToken: 'former', idToken: 'former' };
  expect(await device.getTokensAsync()).toEqual({ ...previousTokens, expiresOn: 0 });
  expect(await tokens.getTokensAsync()).toEqual({ ...previousTokens, expiresOn: NaN });

  const session = { token_type: 'Bearer', access_token: 'a', refresh_token: 'r', expires_in: 900 };
  await tokens.setTokensDataAsync(session);
  const stored = { tokenType: 'Bearer', accessToken: 'a', refreshToken: 'r', idToken: null };
  expect(await device.getTokensAsync()).toEqual({ ...stored, expiresOn: 900 });
});

test.each([
  ['["u1","u2"]', ['u1', 'u2']],
  ['null', []],
  ['[broken', []],
  [undefined, []],
])('the stored list %s is read as %j', async (text, list) => {
  const { device } = startApp({ plain: text ? { dismissBanner: text } : {} });
  expect(await device.getListFromAsyncStorage('dismissBanner')).toEqual(list);
});
