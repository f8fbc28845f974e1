const native = require('@react-native/jest-preset/jest/resolver');
const animated = require('react-native-reanimated/jest/resolver');

module.exports = (path, options) =>
  animated(path, {
    ...options,
    defaultResolver: (p, o) => native(p, { ...o, defaultResolver: options.defaultResolver }),
  });
