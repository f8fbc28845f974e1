// Tells the native projects which libraries they contain. Xcode and Android Studio ask, too, without our settings.
const { loadProjectEnv } = require('@expo/env');

// The answer is read from the output, so this must print nothing.
loadProjectEnv(__dirname, { silent: true });

const withoutNativeCode = { platforms: { android: null, ios: null } };

module.exports = {
  dependencies: process.env.PELLIO_ATTRIBUTION_KEY?.trim()
    ? {}
    : { 'react-native-adjust': withoutNativeCode },
};
