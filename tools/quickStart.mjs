// Makes a browser build start quickly: with few files, which are requested early and compiled while they load.
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { readScriptList } from './scriptList.mjs';
import { findTexts } from './texts.mjs';

const root = join(import.meta.dirname, '..');
const scriptFolder = '_expo/static/js/web';
const getUrl = name => `/${scriptFolder}/${name}`;

/** The modules that each kind of start loads, beside its texts. Update this list when one of these files moves. */
const modules = {
  question: ['src/features/home/screens/EarlyCountryChoice.tsx'],
  application: ['src/app/start/application.ts'],
  country: ['src/features/home/screens/LocaleSelectionScreen.tsx'],
  home: ['src/app/start/tabs.ts', 'src/features/home/screens/Home.tsx', 'src/base/texts/reports.json'],
  further: [
    'src/features/content/components/lazyBlocks.ts',
    'src/features/places/logic/locateUser.ts',
    'src/app/container/dialogs/dialogs.ts',
    'src/features/content/shared/CoachMark.tsx',
    'src/app/start/outsidePages.ts',
  ],
};
// This is checked immediately, and not after a build of several minutes.
for (const file of Object.values(modules).flat())
  if (!existsSync(join(root, file)))
    throw new Error(`${file} has gone: tools/quickStart.mjs still names it.`);

const shortHash = text => createHash('sha1').update(text).digest('base64url').slice(0, 7);

const readScripts = folder =>
  new Map(
    readdirSync(join(folder, scriptFolder))
      .filter(name => name.endsWith('.js'))
      .map(name => [getUrl(name), readFileSync(join(folder, scriptFolder, name), 'utf8')]),
  );

/** Whether compressing makes the file smaller. */
const isText = name => /\.(html|js|css|json|svg|ttf)$/.test(name);

/**
 * Minifies each script, and adds a compressed copy of each text file. `keepsNames` skips the minifying, for tests that
 * need the names of functions.
 */
export async function finishFiles(folder, keepsNames) {
  const files = readdirSync(folder, { recursive: true })
    .filter(isText)
    .map(name => join(folder, name))
    .sort((a, b) => statSync(b).size - statSync(a).size);
  const runWorker = async () => {
    const worker = new Worker(new URL('packFile.mjs', import.meta.url));
    for (let file = files.shift(); file; file = files.shift()) {
      worker.postMessage({ file, keepsNames });
      await once(worker, 'message');
    }
    await worker.terminate();
  };
  await Promise.all(Array.from({ length: availableParallelism() }, runWorker));
}

/** The files with the texts that the home screen and the start need. */
function getHomeTexts(language) {
  const { bundles, screens } = findTexts();
  const languageBundles = screens.home.map(bundle => bundles[bundle]).filter(({ en, ar }) => en !== ar);
  return [
    `src/app/start/texts/made/${language}.ts`,
    ...languageBundles.map(files => `src/${files[language]}`),
  ];
}

/** The scripts that each kind of start needs. */
function getScriptsOfStarts(needed) {
  const starts = { ...modules, en: getHomeTexts('en'), ar: getHomeTexts('ar') };
  const getScripts = file => {
    if (!needed[file]) throw new Error(`The build has no script for ${file}: nobody loads it later.`);
    return needed[file];
  };
  return Object.fromEntries(
    Object.entries(starts).map(([start, files]) => [start, files.flatMap(getScripts)]),
  );
}

/**
 * Joins the scripts of the starts into a few files, because each file takes time, however small it is. Scripts that the
 * home screen shares with another start go into the application's file, unless the first question needs them, too.
 */
function groupScripts(starts) {
  const files = {};
  for (const script of new Set(Object.values(starts).flat())) {
    const startsUsingScript = Object.keys(starts).filter(start => starts[start].includes(script));
    // "further" is loaded last, so it only gets the scripts that no other start needs.
    if (startsUsingScript.length > 1 && startsUsingScript.includes('further'))
      startsUsingScript.splice(startsUsingScript.indexOf('further'), 1);
    const isShared = startsUsingScript.length > 1 && startsUsingScript.includes('home');
    const isInQuestion = startsUsingScript.includes('question');
    const file = isShared
      ? isInQuestion
        ? 'shared'
        : 'application'
      : isInQuestion
        ? 'question'
        : startsUsingScript[0];
    (files[file] ??= []).push(script);
  }
  return files;
}

/**
 * Runs in the page, and loads the scripts of a start. The browser's storage tells which screen will open. All scripts
 * share one connection, so each group is only requested when the previous one has nearly arrived. The browser then runs
 * one group while the next one is loading.
 */
function load(starts) {
  const requestedScripts = new Map();
  function requestScripts(...names) {
    for (const src of names.flatMap(name => starts[name])) {
      if (requestedScripts.has(src)) continue;
      // The scripts run in the order in which they were requested.
      const script = Object.assign(document.createElement('script'), { src, async: false });
      requestedScripts.set(src, new Promise(done => (script.onload = script.onerror = done)));
      document.head.append(script);
    }
  }

  /** Makes the bundler's loader wait for scripts that are already requested. */
  function waitForRequestedScripts() {
    const loadBundle = globalThis.__loadBundleAsync;
    const loadAll = async list => {
      await Promise.all([list].flat().map(src => requestedScripts.get(src)));
      return loadBundle(list);
    };
    // Remembers which scripts are loaded, because checking takes time, and is necessary for every later script.
    const loadedScripts = new Set();
    const isLoaded = src => loadedScripts.has(src) || (loadBundle.isReady([src]) && loadedScripts.add(src));
    globalThis.__loadBundleAsync = Object.assign(loadAll, { isReady: list => list.every(isLoaded) });
  }

  requestScripts('first');
  const first = document.head.lastChild;
  first.addEventListener('load', waitForRequestedScripts);
  try {
    const userData = localStorage.getItem('root/userReducer') ?? '';
    const language = userData.includes('"storedLanguageCode":"ar"') ? 'ar' : 'en';
    const isNew = !/"storedLanguageCode":"/.test(userData);
    const hasNoSplash = localStorage.getItem('values/splashHidden') === 'hide';
    const nextGroups = isNew
      ? ['question', 'application', language, 'country']
      : ['application', language, 'home'];
    // Without a splash screen, the next scripts don't need to wait for the first one.
    if (hasNoSplash) setTimeout(requestScripts, ...(isNew ? [90, 'question'] : [30, 'application']));
    // The next scripts are requested while the first one runs. For a new user this would delay the first question, so
    // they wait.
    const previousScript = isNew ? first : document.querySelector('[rel=preload]');
    previousScript.addEventListener('load', () => requestScripts(...nextGroups));
  } catch {
    // The application requests them itself.
  }
}

/**
 * Replaces a part of the bundler's output, which may change with a new version of the bundler. If the expected part is
 * missing, the build fails: the app would otherwise start slowly, or not at all.
 */
function replaceExactly(text, pattern, replacement, times = 1) {
  const count =
    typeof pattern === 'string' ? text.split(pattern).length - 1 : [...text.matchAll(pattern)].length;
  if (count !== times)
    throw new Error(
      `The bundler's output has ${count} places like ${String(pattern).slice(0, 200)}, not ${times}: see tools/quickStart.mjs.`,
    );
  return text.replaceAll(pattern, replacement);
}

/** The script tags of the page itself. */
const tags = /(?:<script src="[^"]+" defer><\/script>)+/g;

/**
 * Joins scripts. Each script ends with a line that reports that the script has run, except for those in the page's own
 * tags. Only the last script keeps this line.
 */
const joinScripts = (scripts, areFirst) =>
  scripts
    .map((code, index) =>
      index === scripts.length - 1
        ? code
        : replaceExactly(code, /\n.*__expo_chunk_completion__.*\s*$/g, '', areFirst ? 0 : 1),
    )
    .join('\n');

/**
 * Shortens the tables that contain the scripts of each lazily loaded module. There are many tables with the same names,
 * and every start waits for those of the routes. So the page gets a single list of all names, the most frequent first,
 * and the tables only contain indexes in this list, in base 36.
 */
function shortenNames(lists) {
  const uses = new Map();
  for (const script of lists.flat()) uses.set(script, (uses.get(script) ?? 0) + 1);
  const scripts = [...uses.keys()].sort((a, b) => uses.get(b) - uses.get(a));
  const indexes = new Map(scripts.map((script, index) => [script, index.toString(36)]));
  const shortScriptNames = scripts.map(script => script.slice(getUrl('').length, -'.js'.length)).join(' ');
  return {
    spell: list => `__scripts("${list.map(script => indexes.get(script)).join(' ')}")`,
    reader:
      `const all='${shortScriptNames}'.split(' ');globalThis.__scripts=list=>` +
      `list?list.split(' ').map(at=>'${getUrl('')}'+all[parseInt(at,36)]+'.js'):[];`,
  };
}

export function startQuickly(folder) {
  const { needed, tables } = readScriptList();
  const scripts = readScripts(folder);
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const first = html.match(tags)[0].match(/\/_expo\/[^"]+\.js/g);
  const starts = { first, ...getScriptsOfStarts(needed) };
  /**
   * The name of a script depends on its content. Scripts contain the names of others, so all names contain this hash.
   */
  const buildHash = shortHash([...scripts.keys(), readFileSync(import.meta.filename)].join());

  /** The new files, and the scripts that each one contains. */
  const files = Object.entries(groupScripts(starts)).map(([start, parts]) => ({
    script: getUrl(`start-${start}-${buildHash}.js`),
    parts,
    start,
  }));
  const startScripts = new Set(files.flatMap(({ parts }) => parts));
  for (const script of scripts.keys()) {
    if (startScripts.has(script)) continue;
    const name = shortHash(tables[script].length ? script + buildHash : script);
    files.push({ script: getUrl(`${name}.js`), parts: [script] });
  }
  const newNames = new Map(files.flatMap(({ script, parts }) => parts.map(part => [part, script])));
  const getNewNames = list => [...new Set(list.map(script => newNames.get(script)))];
  const loadedScripts = Object.fromEntries(
    Object.entries(starts).map(([start, list]) => [start, getNewNames(list)]),
  );

  // Scripts that the start has already loaded are left out.
  const shorten = (list, start) =>
    getNewNames(list).filter(script => !loadedScripts[start]?.includes(script));
  const tablesOf = ({ parts, start }) =>
    parts
      .flatMap(part => tables[part])
      .map(table => [table, Object.entries(table).map(([id, list]) => [id, shorten(list, start)])]);
  const { spell, reader } = shortenNames(
    files.flatMap(file => tablesOf(file).flatMap(([, shorter]) => shorter.map(([, list]) => list))),
  );

  for (const script of scripts.keys()) rmSync(join(folder, script));
  for (const file of files) {
    let code = joinScripts(
      file.parts.map(part => scripts.get(part)),
      file.start === 'first',
    );
    for (const [table, shortTable] of tablesOf(file)) {
      const lists = shortTable.map(([id, list]) => `${id}:${spell(list)}`);
      // The table is a getter, because a start only needs a few of these tables.
      code = replaceExactly(code, `"paths":${JSON.stringify(table)}`, `get paths(){return{${lists}}}`);
    }
    writeFileSync(join(folder, file.script), code);
  }
  const htmlWithPreload = replaceExactly(
    html,
    '</title>',
    `$&<link rel="preload" as="script" href="${loadedScripts.first}">`,
  );
  const start = `<script>${reader}(${load})(${JSON.stringify(loadedScripts)})</script>`;
  writeFileSync(
    page,
    replaceExactly(htmlWithPreload, tags, () => start),
  );
}
