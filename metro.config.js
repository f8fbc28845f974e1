const { existsSync } = require('node:fs');
const { join, relative } = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

// Builds that start in Xcode, Android Studio or a build service run none of our commands, so this writes the texts.
require('./tools/texts.mjs').writeTexts();

/** Adds an id to the bundles for phones, by which Sentry finds their source maps (`app.config.ts`). */
function addDebugId(bundle) {
  const { unstableBeforeAssetSerializationDebugIdPlugin } = require('@sentry/react-native/metro');
  const isForPhones = bundle.graph.transformOptions.platform !== 'web';
  return isForPhones ? unstableBeforeAssetSerializationDebugIdPlugin(bundle) : bundle.premodules;
}
const uploadsSourceMaps = existsSync(join(__dirname, '.env.sentry-build-plugin'));

const config = getDefaultConfig(
  __dirname,
  uploadsSourceMaps ? { unstable_beforeAssetSerializationPlugins: [addDebugId] } : {},
);

// The bundle contains the settings, so files that were compiled with other settings can't be reused.
const settings = getConfig(__dirname).exp.extra;
config.cacheVersion = JSON.stringify(settings);

// Modules run when they are first used, so those that the first screen doesn't need don't slow down the start.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

const toSourceFile = path => ({ type: 'sourceFile', filePath: join(__dirname, path) });

/** Lighter versions of these library files for browsers, where all users wait for them at the start. */
const browserReplacements = {
  'react-native-svg/': 'src/platform/drawings/index.web.ts',
  'lucide-react-native/dist/esm/createLucideIcon.mjs': 'src/platform/drawings/icon.web.ts',
  'react-native-web/dist/exports/StyleSheet/dom/createOrderedCSSStyleSheet.js':
    'src/platform/styles/sheet.web.ts',
  'react-native-web/dist/exports/StyleSheet/compiler/normalizeColor.js': 'src/platform/styles/colors.web.ts',
  'react-native-web/dist/modules/prefixStyles/index.js': 'src/platform/styles/prefixes.web.ts',
  'react-native-web/dist/modules/useResponderEvents/index.js': 'src/platform/touches/index.web.ts',
};
for (const libraryPath of Object.keys(browserReplacements))
  if (!existsSync(join(__dirname, 'node_modules', libraryPath)))
    throw new Error(`metro.config.js: its library has moved ${libraryPath}, for which we have a lighter one`);
const findReplacedPath = file =>
  Object.keys(browserReplacements).find(libraryPath =>
    file.startsWith(join(__dirname, 'node_modules', libraryPath)),
  );

// The gallery, and the empty app that the benchmarks compare with, have their own entry files.
const entryFile = process.env.PELLIO_ENTRY;
// For the benchmarks: files in this folder replace those with the same path.
const overlayFolder = process.env.PELLIO_LAID_OVER;

config.resolver.resolveRequest = (context, name, platform) => {
  if (entryFile && name === './src/app/start/entry') return toSourceFile(entryFile);
  // Sentry imports the whole navigation library, for apps with their own container. The bundle would contain all of it.
  if (name === '@react-navigation/native' && context.originModulePath.includes('@sentry'))
    return { type: 'empty' };
  if (name === 'react-native-adjust' && !settings.attribution) return { type: 'empty' };
  const resolved = context.resolveRequest(context, name, platform);
  if (!resolved.filePath) return resolved;
  // The benchmarks also measure a build with the original library files.
  const replacedPath =
    platform === 'web' && !process.env.PELLIO_AS_THEY_COME && findReplacedPath(resolved.filePath);
  if (replacedPath) return toSourceFile(browserReplacements[replacedPath]);
  const overlayFile = overlayFolder && join(overlayFolder, relative(__dirname, resolved.filePath));
  return overlayFile && existsSync(join(__dirname, overlayFile)) ? toSourceFile(overlayFile) : resolved;
};

// The browser build needs a list of all scripts, to join those of the start (tools/quickStart.mjs).
if (process.env.PELLIO_LISTS_SCRIPTS) {
  const { customSerializer } = config.serializer;
  config.serializer.customSerializer = async (...build) => {
    const result = await customSerializer(...build);
    const { writeScriptList } = await import('./tools/scriptList.mjs');
    writeScriptList(result.artifacts);
    return result;
  };
}

module.exports = config;
