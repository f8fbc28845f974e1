// What tests need of a phone: the settings of the build, chance, and a key chain that remembers.
jest.mock('expo-constants', () => {
  const { default: expoConfig } = require('../../app.config.ts');
  return { __esModule: true, default: { expoConfig } };
});

jest.mock('expo-crypto', () => {
  const { randomBytes, randomUUID } = require('node:crypto');
  return { randomUUID: () => randomUUID(), getRandomBytes: count => new Uint8Array(randomBytes(count)) };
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
