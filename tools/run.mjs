// Shared by the commands in package.json. Runs on the machine's own Node, before any package is installed.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readFileSync,
  readdirSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { delimiter, dirname, join, relative, resolve } from 'node:path';
import { createInterface } from 'node:readline';
import { withProgress } from './progress.mjs';
import { finishFiles, startQuickly } from './quickStart.mjs';
import { writeTexts } from './texts.mjs';

export const root = resolve(import.meta.dirname, '..');
export const bin = join(root, 'node_modules/.bin');

export const environment = {
  ...process.env,
  PATH: bin + delimiter + process.env.PATH,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  // `.env.local` contains the settings of published builds, but our tests need the local gateway.
  EXPO_NO_DOTENV: '1',
  // Removes unused code from the bundles, which is about half of it.
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
  // Prevents a Node warning for each of our source files.
  NODE_OPTIONS: '--disable-warning=MODULE_TYPELESS_PACKAGE_JSON',
  FORCE_COLOR: process.stdout.isTTY ? '1' : '0',
};

/**
 * Runs a command of the project. With `quiet` the output is returned instead of shown. `onEvent` is called with each
 * event that the bundler logs.
 */
export function run(command, { quiet = false, env = {}, cwd = root, onEvent } = {}) {
  return new Promise(done => {
    const output = quiet ? 'pipe' : 'inherit';
    const child = spawn(command, {
      cwd,
      shell: true,
      env: { ...environment, ...env, ...(onEvent && { LOG_EVENTS: '3' }) },
      stdio: ['ignore', output, output, ...(onEvent ? ['pipe'] : [])],
    });
    if (onEvent) createInterface({ input: child.stdio[3] }).on('line', onEvent);
    let allOutput = '';
    child.stdout?.on('data', chunk => (allOutput += chunk));
    child.stderr?.on('data', chunk => (allOutput += chunk));
    child.on('close', code => done({ ok: code === 0, output: allOutput }));
  });
}

/** A hash of these settings, and of the contents of these files and folders. Copies have the same hash. */
function fingerprint(paths, settings = '') {
  const hash = createHash('sha1').update(settings);
  const add = path => {
    if (!existsSync(path)) return;
    if (statSync(path).isDirectory())
      readdirSync(path)
        .sort()
        .forEach(name => add(join(path, name)));
    else hash.update(relative(root, path)).update(readFileSync(path));
  };
  paths.forEach(path => add(resolve(root, path)));
  return hash.digest('hex');
}

const getHashPath = name => join(root, 'node_modules/.cache/pellio', name);

/** Whether the result of a step exists and its inputs haven't changed since. */
const isUpToDate = (name, hash, result) =>
  existsSync(join(root, result)) &&
  existsSync(getHashPath(name)) &&
  readFileSync(getHashPath(name), 'utf8') === hash;

/** Runs a step, unless its result is up to date. */
async function unlessDone(name, hash, result, step) {
  if (isUpToDate(name, hash, result)) return;
  await step();
  mkdirSync(dirname(getHashPath(name)), { recursive: true });
  writeFileSync(getHashPath(name), hash);
}

/** The worker script of the map, which the browser loads itself. */
const MAP_WORKER = 'public/map-worker.js';
/** The library that reads barcodes. */
const BARCODE_READER = 'public/barcode-reader.wasm';

/** The share of the packages in the lock file that are already installed. */
function getInstalledShare() {
  const { packages } = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8'));
  // Optional packages are only installed on some machines.
  const needed = Object.keys(packages).filter(path => path && !packages[path].optional);
  const installed = needed.filter(path => existsSync(join(root, path, 'package.json')));
  return `${Math.floor((100 * installed.length) / needed.length)} %`;
}

/** Prepares the packages and the lists of texts, which every command needs. */
export function install() {
  writeTexts();
  const hash = fingerprint(['package-lock.json', '.npmrc']);
  return unlessDone('installed', hash, MAP_WORKER, async () => {
    // "install" updates the packages in place, so that running programs can still use them. "ci" would delete them
    // first.
    const npmCommand = existsSync(bin) ? 'install' : 'ci';
    const { ok, output } = await withProgress('Installing packages', async setStep => {
      setStep(getInstalledShare);
      // After Ctrl+C, npm removes the packages again. This waits for it: otherwise the next start would lose packages.
      const handleInterrupt = () => setStep('stopping');
      process.on('SIGINT', handleInterrupt);
      const result = await run(`npm ${npmCommand} --loglevel=error`, { quiet: true });
      process.off('SIGINT', handleInterrupt);
      return result;
    });
    if (!ok) throw new Error(`The packages could not be installed.\n${output}`);
    const copy = (from, to) => copyFileSync(join(root, 'node_modules', from), join(root, to));
    copy('maplibre-gl/dist/maplibre-gl-worker.mjs', MAP_WORKER);
    copy('zxing-wasm/dist/reader/zxing_reader.wasm', BARCODE_READER);
  });
}

const sources = [
  '.env.sentry-build-plugin',
  'app.config.ts',
  'assets',
  'babel.config.js',
  'index.ts',
  'metro.config.js',
  'package-lock.json',
  'public',
  'src',
  'tools/packFile.mjs',
  'tools/quickStart.mjs',
  'tools/scriptList.mjs',
  'tsconfig.json',
  process.env.PELLIO_ENVIRONMENT_FILE,
].filter(Boolean);

/** The settings that the user has given to the command. Those that a build adds itself are always the same. */
const settings = Object.entries(process.env)
  .filter(([name]) => name.startsWith('PELLIO_'))
  .sort();

const getBuildFingerprint = (inputs = []) => fingerprint([...sources, ...inputs], settings.join());

/** Builds without removing unused code, which saves much time. */
const withoutOptimization = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '0', EXPO_UNSTABLE_TREE_SHAKING: '0' };

/**
 * Builds the app for the browser, with the gateway at the same address. `isQuick` keeps unused code and skips minifying:
 * both take most of the time.
 */
export const buildForBrowser = (
  folder = 'dist',
  { inputs = [], env = {}, keepsNames = false, isQuick = false } = {},
) =>
  unlessDone(folder.replace('/', '-'), getBuildFingerprint(inputs), `${folder}/index.html`, () =>
    withProgress(`Building ${folder} for the browser`, async setStep => {
      const { ok, output } = await run(`expo export --platform web --no-minify --output-dir ${folder}`, {
        quiet: true,
        env: {
          PELLIO_GATEWAY: '',
          ...(isQuick ? withoutOptimization : { PELLIO_LISTS_SCRIPTS: '1' }),
          ...env,
        },
        onEvent(event) {
          const [, share] = /"metro:bundling:progress".*"progress":([\d.]+)/.exec(event) ?? [];
          if (share)
            setStep(share < 0.99 ? `${Math.floor(share * 100)} % of the files read` : 'joining the files');
        },
      });
      if (!ok) throw new Error(`The browser build failed.\n${output}`);
      if (isQuick) return;
      setStep('packing the files');
      if (!env.PELLIO_ENTRY) startQuickly(join(root, folder));
      await finishFiles(join(root, folder), keepsNames);
    }),
  );

/** Returns the folder of the finished build, if it is up to date. Otherwise creates a quick build. */
export async function buildToTry() {
  if (isUpToDate('dist', getBuildFingerprint(), 'dist/index.html')) return 'dist';
  await buildForBrowser('.build/trial', { isQuick: true });
  return '.build/trial';
}

export const buildGallery = () =>
  buildForBrowser('.build/gallery', {
    inputs: ['gallery'],
    env: { PELLIO_ENTRY: 'gallery/index.tsx' },
    // The gallery's test finds components by their function names.
    keepsNames: true,
  });

/** Builds the app for phones like Xcode and Android Studio, but without minifying, which would take as long again. */
export const buildForPhones = () =>
  unlessDone('phones', getBuildFingerprint(), '.build/phones/metadata.json', async () => {
    const command = 'expo export --platform android --platform ios --no-minify --output-dir .build/phones';
    const { ok, output } = await run(command, { quiet: true, env: withoutOptimization });
    if (!ok) throw new Error(output);
  });
