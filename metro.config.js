const { existsSync } = require('node:fs');
const { join, relative } = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

// A build that begins in Xcode, Android Studio or a build service comes by none of our commands.
require('./tools/texts.mjs').writeTexts();

const config = getDefaultConfig(__dirname);

// Settings end up in the bundle, so what was translated for others doesn't serve.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra);

// A module runs when something first uses it. What the first screen leaves alone costs the start nothing.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

const own = path => ({ type: 'sourceFile', filePath: join(__dirname, path) });

/** Ours do the same in a browser with a part of the work, which everybody waits for at the start. */
const inBrowser = {
  'react-native-svg/': 'src/platform/drawings/index.web.ts',
  'lucide-react-native/dist/esm/createLucideIcon.mjs': 'src/platform/drawings/icon.web.ts',
  'react-native-web/dist/exports/StyleSheet/dom/createOrderedCSSStyleSheet.js':
    'src/platform/styles/sheet.web.ts',
  'react-native-web/dist/exports/StyleSheet/compiler/normalizeColor.js': 'src/platform/styles/colors.web.ts',
  'react-native-web/dist/modules/prefixStyles/index.js': 'src/platform/styles/prefixes.web.ts',
  'react-native-web/dist/modules/useResponderEvents/index.js': 'src/platform/touches/index.web.ts',
};
for (const replaced of Object.keys(inBrowser))
  if (!existsSync(join(__dirname, 'node_modules', replaced)))
    throw new Error(`metro.config.js: its library has moved ${replaced}, for which we have a lighter one`);
const standsFor = file =>
  Object.keys(inBrowser).find(replaced => file.startsWith(join(__dirname, 'node_modules', replaced)));

// The gallery of components, or an empty application to measure against, has its own first module.
const first = process.env.PELLIO_ENTRY;
// The bench lays files of its own over those of the same path.
const over = process.env.PELLIO_LAID_OVER;

config.resolver.resolveRequest = (context, name, platform) => {
  if (first && name === './src/app/start/entry') return own(first);
  // It asks for the whole navigation, in case that somebody draws its own container. Then none of it could be left out.
  if (name === '@react-navigation/native' && context.originModulePath.includes('@sentry'))
    return { type: 'empty' };
  const found = context.resolveRequest(context, name, platform);
  if (!found.filePath) return found;
  // What the bench measures against has its libraries as they come.
  const replaced = platform === 'web' && !process.env.PELLIO_AS_THEY_COME && standsFor(found.filePath);
  if (replaced) return own(inBrowser[replaced]);
  const instead = over && join(over, relative(__dirname, found.filePath));
  return instead && existsSync(join(__dirname, instead)) ? own(instead) : found;
};

// A build for the browser asks which scripts there are, to join those of the start (tools/quickStart.mjs).
if (process.env.PELLIO_LISTS_SCRIPTS) {
  const { customSerializer } = config.serializer;
  config.serializer.customSerializer = async (...build) => {
    const made = await customSerializer(...build);
    const { writeScriptList } = await import('./tools/scriptList.mjs');
    writeScriptList(made.artifacts);
    return made;
  };
}

module.exports = config;
