const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The gallery of components is another application of the same source: it has its own first module.
if (process.env.PELLIO_GALLERY) {
  const entry = { type: 'sourceFile', filePath: join(__dirname, 'gallery/index.tsx') };
  config.resolver.resolveRequest = (context, name, platform) =>
    name === './src/App/start/entry' ? entry : context.resolveRequest(context, name, platform);
}

module.exports = config;
