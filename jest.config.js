const { availableParallelism } = require('node:os');
const preset = require('jest-expo/jest-preset');
const { memory, workersOf } = require('./tools/machine.mjs');

// The tests read what the application is given.
require('./tools/texts.mjs').writeTexts();

const [sources, [translator, options]] = Object.entries(preset.transform).find(([pattern]) =>
  pattern.includes('[jt]sx'),
);
// Tests run the code that people get: the compiler keeps what a component has computed.
const translate = [
  translator,
  { ...options, caller: { ...options.caller, supportsReactCompiler: true, engine: 'hermes' } },
];

module.exports = {
  ...preset,
  cacheDirectory: '<rootDir>/node_modules/.cache/jest',
  // Other work on the machine must not fail a test.
  testTimeout: 120_000,
  fakeTimers: {
    enableGlobally: true,
    now: Date.UTC(2026, 0, 15, 8),
    doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'],
  },
  testRegex: '\\.test\\.tsx?$',
  transform: {
    ...preset.transform,
    [sources]: translate,
    [sources.replace('[jt]sx?', '(m?js|jsx|tsx?)')]: translate,
  },
  // The first pattern keeps node_modules as they are; the libraries of ES modules need translating.
  transformIgnorePatterns: preset.transformIgnorePatterns.slice(1),
  resolver: './tools/jest/resolver.js',
  testSequencer: './tools/jest/sequencer.js',
  moduleNameMapper: {
    ...preset.moduleNameMapper,
    '^react-native-worklets$': '<rootDir>/node_modules/react-native-worklets/src/mock',
    '^react-native-nitro-modules$': '<rootDir>/tools/jest/nitroModules.js',
  },
  setupFiles: [
    ...preset.setupFiles,
    './tools/jest/setup.js',
    'react-native-gesture-handler/jestSetup',
    '@shopify/flash-list/jestSetup',
  ],
  setupFilesAfterEnv: ['./tools/jest/afterEnv.ts'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/.build/'],
  // A worker that has drawn much begins anew, which takes time.
  workerIdleMemoryLimit: memory < 16 ? '700MB' : '1500MB',
  maxWorkers: Math.min(workersOf(1.3), Math.max(1, availableParallelism() - 1)),
};
