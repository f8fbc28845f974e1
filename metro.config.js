const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Settings end up in the bundle, so what was translated for others doesn't serve.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('PELLIO_'));
config.cacheVersion = JSON.stringify(settings.sort());

// A module runs when something first uses it. What the first screen leaves alone costs the start nothing.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The gallery of components, or an empty application to measure against, has its own first module.
const first = process.env.PELLIO_ENTRY;
if (first) {
  config.resolver.resolveRequest = (context, name, platform) =>
    name === './src/App/start/entry'
      ? { type: 'sourceFile', filePath: join(__dirname, first) }
      : context.resolveRequest(context, name, platform);
}

module.exports = config;
