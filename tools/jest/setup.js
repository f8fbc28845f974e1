// Replaces the parts of a phone that tests need: build settings, random numbers, and a key chain that keeps values.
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
  const kept = new Map();
  return {
    getItemAsync: async key => kept.get(key) ?? null,
    setItemAsync: async (key, text) => void kept.set(key, text),
    deleteItemAsync: async key => void kept.delete(key),
  };
});

// No crash reports are sent. The real client would also keep a test running while it looks for an address.
jest.mock('@sentry/react-native', () => ({
  init: () => {},
  captureMessage: () => {},
  captureException: () => {},
  reactNavigationIntegration: () => ({ registerNavigationContainer: () => {} }),
  wrap: root => root,
}));

// Tests don't show the application's log, as in a build.
console.log = () => {};

// Both are meant so: what goes on behind a step needs no `act` (testing/screens.tsx), and routes hand over functions.
const isMeant = text => /not wrapped in act\(|^Non-serializable values were found/.test(text);
for (const level of ['error', 'warn']) {
  const write = console[level];
  console[level] = (...said) => isMeant(String(said[0])) || write(...said);
}

// A phone without a push service.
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
    requestPermissionsAsync: async () => ({ granted: false, canAskAgain: true }),
    getDevicePushTokenAsync: () => Promise.reject(new Error('No push service')),
  };
});

// Windows close at once, without an animation.
jest.mock('../../src/platform/windows', () => ({ LEAVING_MS: 0 }));

// There are no cookies of web pages.
jest.mock('@preeternal/react-native-cookie-manager', () => ({
  __esModule: true,
  default: { set: async () => true, clearAllStores: async () => true },
}));

// The real one adds non-breaking spaces, which the expected texts in tests don't have. It has a test of its own.
jest.mock('@/base/texts/preventLineBreaks', () => ({
  preventLineBreaks: text => text,
  isolated: value => value,
}));

// Lets pages load. The view itself is the real one, unless a test replaces it.
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier() {} },
}));

// A screen with room for a notch.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

// React would note for each element where it was made, which takes a fifth of the tests' time.
Object.defineProperty(
  require('react').__CLIENT_INTERNALS_DO_NOT_USE_OR_WARN_USERS_THEY_CANNOT_UPGRADE,
  'recentlyCreatedOwnerStacks',
  { get: () => Infinity, set() {} },
);
