// What the commands of package.json share. Runs on the machine's own Node, before anything is installed.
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
import { inSight } from './progress.mjs';
import { finishScripts, startQuickly } from './quickStart.mjs';
import { writeTexts } from './texts.mjs';

export const root = resolve(import.meta.dirname, '..');
export const bin = join(root, 'node_modules/.bin');

const environment = {
  ...process.env,
  PATH: bin + delimiter + process.env.PATH,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  // It would rewrite tsconfig.json.
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  // Leaves out of the bundles what nobody imports: about half of them.
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
  // Node reads our sources as they are, and would say so at each file.
  NODE_OPTIONS: '--disable-warning=MODULE_TYPELESS_PACKAGE_JSON',
  FORCE_COLOR: process.stdout.isTTY ? '1' : '0',
};

/**
 * Runs a command of the project's. With `quiet` its output is returned instead of shown. `hear` gets each event
 * that the bundler writes down while it works.
 */
export function run(command, { quiet = false, env = {}, cwd = root, hear } = {}) {
  return new Promise(done => {
    const output = quiet ? 'pipe' : 'inherit';
    const child = spawn(command, {
      cwd,
      shell: true,
      env: { ...environment, ...env, ...(hear && { LOG_EVENTS: '3' }) },
      stdio: ['ignore', output, output, ...(hear ? ['pipe'] : [])],
    });
    if (hear) createInterface({ input: child.stdio[3] }).on('line', hear);
    let said = '';
    child.stdout?.on('data', text => (said += text));
    child.stderr?.on('data', text => (said += text));
    child.on('close', code => done({ ok: code === 0, output: said }));
  });
}

/** A text that changes with the content of any of these files and folders, and is the same in a copy of them. */
export function fingerprint(paths) {
  const hash = createHash('sha1');
  const add = path => {
    if (!existsSync(path)) return;
    if (statSync(path).isDirectory())
      readdirSync(path)
        .sort()
        .forEach(name => add(join(path, name)));
    else hash.update(relative(root, path)).update(readFileSync(path));
  };
  paths.forEach(path => add(join(root, path)));
  return hash.digest('hex');
}

const markOf = name => join(root, 'node_modules/.cache/pellio', name);

/** Whether a product is there, and nothing that it depends on has changed since. */
const isDone = (name, now, product) =>
  existsSync(join(root, product)) && existsSync(markOf(name)) && readFileSync(markOf(name), 'utf8') === now;

/** Does a step unless its product is there already. */
export async function unlessDone(name, inputs, product, step) {
  const now = fingerprint(inputs);
  if (isDone(name, now, product)) return;
  await step();
  mkdirSync(dirname(markOf(name)), { recursive: true });
  writeFileSync(markOf(name), now);
}

/** The map computes beside the page, by a script that the browser loads on its own. */
const MAP_WORKER = 'public/map-worker.mjs';
/** What finds the numbers in pictures of barcodes. */
const BARCODE_READER = 'public/barcode-reader.wasm';

/** How much of what the lock file names is there already. */
function shareInstalled() {
  const { packages } = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8'));
  // The others are for some machines only.
  const needed = Object.keys(packages).filter(path => path && !packages[path].optional);
  const there = needed.filter(path => existsSync(join(root, path, 'package.json')));
  return `${Math.floor((100 * there.length) / needed.length)} %`;
}

/** What each command needs: the packages, and the list of texts. */
export function install() {
  writeTexts();
  return unlessDone('installed', ['package-lock.json', '.npmrc'], MAP_WORKER, async () => {
    // What is there already is brought up to date, so that it goes on working for whoever uses it meanwhile.
    const how = existsSync(bin) ? 'install' : 'ci';
    const { ok, output } = await inSight('Installing packages', tell => {
      tell(shareInstalled);
      return run(`npm ${how} --loglevel=error`, { quiet: true });
    });
    if (!ok) throw new Error(`The packages could not be installed.\n${output}`);
    const copy = (from, to) => copyFileSync(join(root, 'node_modules', from), join(root, to));
    copy('maplibre-gl/dist/maplibre-gl-worker.mjs', MAP_WORKER);
    copy('zxing-wasm/dist/reader/zxing_reader.wasm', BARCODE_READER);
  });
}

const sources = [
  'app.config.ts',
  'assets',
  'babel.config.js',
  'index.ts',
  'metro.config.js',
  'package-lock.json',
  'public',
  'src',
  'tools/packScript.mjs',
  'tools/quickStart.mjs',
  'tools/scriptList.mjs',
  'tsconfig.json',
];

const asItIs = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '0', EXPO_UNSTABLE_TREE_SHAKING: '0' };

/**
 * A browser build. It finds the gateway on its own address. `isQuick` leaves out whatever makes the scripts small, which
 * takes most of the time.
 */
export const buildForBrowser = (
  folder = 'dist',
  { inputs = [], env = {}, keepsNames = false, isQuick = false } = {},
) =>
  unlessDone(folder.replace('/', '-'), [...sources, ...inputs], `${folder}/index.html`, () =>
    inSight(`Building ${folder} for the browser`, async tell => {
      const { ok, output } = await run(`expo export --platform web --no-minify --output-dir ${folder}`, {
        quiet: true,
        env: { PELLIO_GATEWAY: '', ...(isQuick ? asItIs : { PELLIO_LISTS_SCRIPTS: '1' }), ...env },
        hear(event) {
          const [, share] = /"metro:bundling:progress".*"progress":([\d.]+)/.exec(event) ?? [];
          if (share)
            tell(share < 0.99 ? `${Math.floor(share * 100)} % of the files read` : 'joining the files');
        },
      });
      if (!ok) throw new Error(`The browser build failed.\n${output}`);
      if (isQuick) return;
      tell('packing the scripts');
      if (!env.PELLIO_ENTRY) startQuickly(join(root, folder));
      await finishScripts(join(root, folder), keepsNames);
    }),
  );

/** For whoever only wants to look: the finished build if there is one, else a quick one. Returns its folder. */
export async function buildToTry() {
  if (isDone('dist', fingerprint(sources), 'dist/index.html')) return 'dist';
  await buildForBrowser('.build/trial', { isQuick: true });
  return '.build/trial';
}

export const buildGallery = () =>
  buildForBrowser('.build/gallery', {
    inputs: ['gallery'],
    env: { PELLIO_ENTRY: 'gallery/index.tsx' },
    // Its test knows the components by their names, which a smaller build would take from them.
    keepsNames: true,
  });
