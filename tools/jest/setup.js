// What tests need of a phone: the settings of the build, chance, and a key chain that remembers.
jest.mock('expo-constants', () => {
  const { default: expoConfig } = require('../../app.config.ts');
  return { __esModule: true, default: { expoConfig } };
});

jest.mock('expo-crypto', () => {
  const { hash, randomBytes, randomUUID } = require('node:crypto');
  return {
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

// Reports go nowhere, and the service's client would keep a test running while it looks for an address.
jest.mock('@sentry/react-native', () => ({
  init: () => {},
  captureMessage: () => {},
  captureException: () => {},
  reactNavigationIntegration: () => ({ registerNavigationContainer: () => {} }),
  wrap: root => root,
}));

// The application's log is silent in builds, and so it is here.
console.log = () => {};

// A phone without a push service.
jest.mock('expo-notifications', () => {
  const listen = () => ({ remove: () => {} });
  return {
    setNotificationHandler: () => {},
    addPushTokenListener: listen,
    addNotificationReceivedListener: listen,
    addNotificationResponseReceivedListener: listen,
    getLastNotificationResponse: () => null,
    getDevicePushTokenAsync: () => Promise.reject(new Error('No push service')),
  };
});

// A phone whose web pages keep nothing.
jest.mock('@preeternal/react-native-cookie-manager', () => ({
  __esModule: true,
  default: { set: async () => true, clearAllStores: async () => true },
}));

// Tests compare what is shown with blanks that one can type. What this does has a test of its own.
jest.mock('@/base/texts/keepTogether', () => ({ keepTogether: text => text }));

// A screen with room for a notch.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
