// Replaces the parts of a phone that tests need: build settings, random numbers, and a key chain that keeps its values.
jest.mock('expo-constants', () => {
  const { default: expoConfig } = require('../../app.config.ts');
  return { __esModule: true, default: { expoConfig } };
});

jest.mock('expo-crypto', () => {
  const { createCipheriv, createDecipheriv, hash, randomBytes, randomUUID } = require('node:crypto');
  const from = base64 => Buffer.from(base64, 'base64');
  return {
    AESEncryptionKey: { import: async (text, encoding) => Buffer.from(text, encoding) },
    AESSealedData: { fromCombined: from },
    async aesEncryptAsync(base64, key) {
      const nonce = randomBytes(12);
      const cipher = createCipheriv('aes-256-gcm', key, nonce);
      const parts = [nonce, cipher.update(from(base64)), cipher.final(), cipher.getAuthTag()];
      return { combined: async encoding => Buffer.concat(parts).toString(encoding) };
    },
    async aesDecryptAsync(sealed, key, { output }) {
      const decipher = createDecipheriv('aes-256-gcm', key, sealed.subarray(0, 12));
      decipher.setAuthTag(sealed.subarray(-16));
      return Buffer.concat([decipher.update(sealed.subarray(12, -16)), decipher.final()]).toString(output);
    },
    CryptoDigestAlgorithm: { SHA256: 'sha256' },
    digestStringAsync: async (algorithm, text) => hash(algorithm, text),
    getRandomBytes: count => new Uint8Array(randomBytes(count)),
    randomUUID: () => randomUUID(),
  };
});

jest.mock('expo-secure-store', () => {
  const items = new Map();
  return {
    getItemAsync: async key => items.get(key) ?? null,
    setItemAsync: async (key, text) => void items.set(key, text),
    deleteItemAsync: async key => void items.delete(key),
  };
});

// No crash reports are sent. The real client would also keep a test running while it looks up an address.
jest.mock('@sentry/react-native', () => ({
  init: () => {},
  captureMessage: () => {},
  captureException: () => {},
  reactNavigationIntegration: () => ({ registerNavigationContainer: () => {} }),
  wrap: root => root,
}));

// Tests don't print the app's log, like a build.
console.log = () => {};

// These warnings are expected: background work needs no `act` (testing/renderScreens.tsx), and routes pass functions.
const isExpected = text => /not wrapped in act\(|^Non-serializable values were found/.test(text);
for (const level of ['error', 'warn']) {
  const originalLog = console[level];
  console[level] = (...args) => isExpected(String(args[0])) || originalLog(...args);
}

// The tests run on a phone without a push service.
jest.mock('expo-notifications', () => {
  const listen = () => ({ remove: () => {} });
  return {
    setNotificationHandler: () => {},
    addPushTokenListener: listen,
    addNotificationReceivedListener: listen,
    addNotificationResponseReceivedListener: listen,
    clearLastNotificationResponse: () => {},
    getLastNotificationResponse: () => null,
    dismissAllNotificationsAsync: async () => {},
    setBadgeCountAsync: async () => true,
    requestPermissionsAsync: async () => ({ granted: false, canAskAgain: true }),
    getDevicePushTokenAsync: () => Promise.reject(new Error('No push service')),
  };
});

// Windows close immediately, without an animation.
jest.mock('../../src/platform/windows', () => ({ LEAVING_MS: 0, OTHER_WINDOWS_MS: 0 }));

// The tests have no cookies of web pages.
jest.mock('@preeternal/react-native-cookie-manager', () => ({
  __esModule: true,
  default: { set: async () => true, clearAllStores: async () => true },
}));

// The real function adds non-breaking spaces, which the expected texts in tests don't have. The function has its own
// test.
jest.mock('@/base/texts/preventLineBreaks', () => ({
  preventLineBreaks: text => text ?? '',
  isolated: value => value,
}));

// Lets pages load. The view itself is the real one, unless a test replaces it.
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier() {} },
}));

// The screen has insets for a notch.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

// Otherwise React would note for each element where it was created, which takes a fifth of the tests' time.
Object.defineProperty(
  require('react').__CLIENT_INTERNALS_DO_NOT_USE_OR_WARN_USERS_THEY_CANNOT_UPGRADE,
  'recentlyCreatedOwnerStacks',
  { get: () => Infinity, set() {} },
);
