const { availableParallelism } = require('node:os');
const preset = require('jest-expo/jest-preset');
const { memory, workersOf } = require('./tools/machine.mjs');

// The tests read the generated texts.
require('./tools/texts.mjs').writeTexts();

// The expected times in the tests are the same on every machine.
process.env.TZ = 'UTC';

const [sourcePattern, [transformer, options]] = Object.entries(preset.transform).find(([pattern]) =>
  pattern.includes('[jt]sx'),
);
// Tests run the same code as the app, including the React compiler, which caches what components compute.
const transformWithCompiler = [
  transformer,
  { ...options, caller: { ...options.caller, supportsReactCompiler: true, engine: 'hermes' } },
];

module.exports = {
  ...preset,
  cacheDirectory: '<rootDir>/node_modules/.cache/jest',
  // A busy machine must not make a test fail.
  testTimeout: 120_000,
  fakeTimers: {
    enableGlobally: true,
    now: Date.UTC(2026, 0, 15, 8),
    doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'],
  },
  testRegex: '\\.test\\.tsx?$',
  transform: {
    ...preset.transform,
    [sourcePattern]: transformWithCompiler,
    [sourcePattern.replace('[jt]sx?', '(m?js|jsx|tsx?)')]: transformWithCompiler,
  },
  // The first pattern excludes all of node_modules, but libraries with ES modules have to be transformed.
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
  // A worker that needs more memory restarts, which takes time.
  workerIdleMemoryLimit: memory < 16 ? '700MB' : '1500MB',
  maxWorkers: Math.min(workersOf(1.3), Math.max(1, availableParallelism() - 1)),
};
