// Makes a browser build start quickly: few files, requested early, and compiled while they load.
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { readScriptList } from './scriptList.mjs';
import { findTexts } from './texts.mjs';

const root = join(import.meta.dirname, '..');
const place = '_expo/static/js/web';
const address = name => `/${place}/${name}`;

/** The modules that each kind of start loads, besides its texts. Update this when one of these files moves. */
const modules = {
  question: ['src/features/home/screens/FirstQuestion.tsx'],
  application: ['src/app/start/application.ts'],
  country: ['src/features/home/screens/LocaleSelectionScreen.tsx'],
  home: ['src/app/start/tabs.ts', 'src/features/home/screens/Home.tsx', 'src/base/texts/reports.json'],
  further: [
    'src/features/content/components/furtherBlocks.ts',
    'src/features/places/logic/findPerson.ts',
    'src/app/container/dialogs/dialogs.ts',
    'src/features/content/shared/CoachMark.tsx',
    'src/app/start/forOthers.ts',
  ],
};
// Checked here, and not after a build of several minutes.
for (const file of Object.values(modules).flat())
  if (!existsSync(join(root, file)))
    throw new Error(`${file} has gone: tools/quickStart.mjs still names it.`);

const shortHash = text => createHash('sha1').update(text).digest('base64url').slice(0, 7);

const readScripts = folder =>
  new Map(
    readdirSync(join(folder, place))
      .filter(name => name.endsWith('.js'))
      .map(name => [address(name), readFileSync(join(folder, place, name), 'utf8')]),
  );

/** What gets smaller when it is compressed. */
const isText = name => /\.(html|m?js|css|json|svg|ttf)$/.test(name);

/**
 * Minifies each script and adds a compressed copy to each text. `keepsNames` leaves the scripts as they are, for tests
 * that need the names of functions.
 */
export async function finishFiles(folder, keepsNames) {
  const files = readdirSync(folder, { recursive: true })
    .filter(isText)
    .map(name => join(folder, name))
    .sort((a, b) => statSync(b).size - statSync(a).size);
  const work = async () => {
    const worker = new Worker(new URL('packFile.mjs', import.meta.url));
    for (let file = files.shift(); file; file = files.shift()) {
      worker.postMessage({ file, keepsNames });
      await once(worker, 'message');
    }
    await worker.terminate();
  };
  await Promise.all(Array.from({ length: availableParallelism() }, work));
}

/** The files with the texts of the home, and those of the start. */
function textsOfHome(language) {
  const { rooms, screens } = findTexts();
  const ofLanguage = screens.home.map(room => rooms[room]).filter(({ en, ar }) => en !== ar);
  return [`src/app/start/texts/made/${language}.ts`, ...ofLanguage.map(files => `src/${files[language]}`)];
}

/** The scripts that each kind of start needs. */
function scriptsOfStarts(needed) {
  const starts = { ...modules, en: textsOfHome('en'), ar: textsOfHome('ar') };
  const of = file => {
    if (!needed[file]) throw new Error(`The build has no script for ${file}: nobody loads it later.`);
    return needed[file];
  };
  return Object.fromEntries(Object.entries(starts).map(([start, files]) => [start, files.flatMap(of)]));
}

/**
 * Joins the scripts of the starts into few files, since each file takes time, however small it is. What the home shares
 * with another start goes into the application's file, unless the first question needs it too.
 */
function filesOfStarts(starts) {
  const files = {};
  for (const script of new Set(Object.values(starts).flat())) {
    const users = Object.keys(starts).filter(start => starts[start].includes(script));
    // "further" is loaded last, so it only gets what no other start has.
    if (users.length > 1 && users.includes('further')) users.splice(users.indexOf('further'), 1);
    const isShared = users.length > 1 && users.includes('home');
    const isInQuestion = users.includes('question');
    const file = isShared ? (isInQuestion ? 'shared' : 'application') : isInQuestion ? 'question' : users[0];
    (files[file] ??= []).push(script);
  }
  return files;
}

/**
 * Runs in the page and loads the scripts of a start. The browser's storage tells which screen will open. All scripts
 * share one connection, so each group is requested when the one before is nearly there. The browser runs one while the
 * next is loading.
 */
function load(starts) {
  const coming = new Map();
  function ask(...names) {
    for (const src of names.flatMap(name => starts[name])) {
      if (coming.has(src)) continue;
      // They run in the order of the requests.
      const script = Object.assign(document.createElement('script'), { src, async: false });
      coming.set(src, new Promise(end => (script.onload = script.onerror = end)));
      document.head.append(script);
    }
  }

  /** Lets the application wait for scripts that are already requested. */
  function shareWhatComes() {
    const loadRest = globalThis.__loadBundleAsync;
    const loadAll = async list => {
      await Promise.all([list].flat().map(src => coming.get(src)));
      return loadRest(list);
    };
    // Keeps the answers, which take time and are needed for every later script.
    const there = new Set();
    const isThere = src => there.has(src) || (loadRest.isReady([src]) && there.add(src));
    globalThis.__loadBundleAsync = Object.assign(loadAll, { isReady: list => list.every(isThere) });
  }

  ask('first');
  const first = document.head.lastChild;
  first.addEventListener('load', shareWhatComes);
  try {
    const kept = localStorage.getItem('root/userReducer') ?? '';
    const language = kept.includes('"storedLanguageCode":"ar"') ? 'ar' : 'en';
    const isNew = !/"storedLanguageCode":"/.test(kept);
    const isAtOnce = localStorage.getItem('values/splashHidden') === 'hide';
    const next = isNew ? ['question', 'application', language, 'country'] : ['application', language, 'home'];
    // Without a splash the next scripts needn't wait for the first one.
    if (isAtOnce) setTimeout(ask, ...(isNew ? [90, 'question'] : [30, 'application']));
    // Requested while the first script runs. A new user's first question would be delayed by that, so it comes first.
    const free = isNew ? first : document.querySelector('[rel=preload]');
    free.addEventListener('load', () => ask(...next));
  } catch {
    // The application requests them itself.
  }
}

/**
 * Changes a place of the bundler's output, which knows nothing of us. If it writes that place in another way one day, the
 * build ends here: it would be slow, or would not start.
 */
function change(text, place, by, times = 1) {
  const found = typeof place === 'string' ? text.split(place).length - 1 : [...text.matchAll(place)].length;
  if (found !== times)
    throw new Error(
      `The bundler's output has ${found} places like ${String(place).slice(0, 200)}, not ${times}: see tools/quickStart.mjs.`,
    );
  return text.replaceAll(place, by);
}

/** The tags of the page's own scripts. */
const tags = /(?:<script src="[^"]+" defer><\/script>)+/g;

/**
 * Joins scripts. Each ends with a line that reports that it has run, but for those that the page itself begins with. Only
 * the last one keeps it.
 */
const joinScripts = (codes, areFirst) =>
  codes
    .map((code, at) =>
      at === codes.length - 1
        ? code
        : change(code, /\n.*__expo_chunk_completion__.*\s*$/g, '', areFirst ? 0 : 1),
    )
    .join('\n');

/**
 * Shortens the tables that say which scripts a module loads. There are many, with the same names again and again, and
 * every start waits for those of the routes. So the page has one list of all names, the most frequent first, and the
 * tables only have places in it, in base 36.
 */
function shortNames(lists) {
  const uses = new Map();
  for (const script of lists.flat()) uses.set(script, (uses.get(script) ?? 0) + 1);
  const scripts = [...uses.keys()].sort((a, b) => uses.get(b) - uses.get(a));
  const places = new Map(scripts.map((script, at) => [script, at.toString(36)]));
  const bare = scripts.map(script => script.slice(address('').length, -'.js'.length)).join(' ');
  return {
    spell: list => `__scripts("${list.map(script => places.get(script)).join(' ')}")`,
    reader:
      `const all='${bare}'.split(' ');globalThis.__scripts=list=>` +
      `list?list.split(' ').map(at=>'${address('')}'+all[parseInt(at,36)]+'.js'):[];`,
  };
}

export function startQuickly(folder) {
  const { needed, tables } = readScriptList();
  const scripts = readScripts(folder);
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const first = html.match(tags)[0].match(/\/_expo\/[^"]+\.js/g);
  const starts = { first, ...scriptsOfStarts(needed) };
  /**
   * A script's name changes with its content. Scripts contain the names of others, so `build` is a part of all names.
   */
  const build = shortHash([...scripts.keys(), readFileSync(import.meta.filename)].join());

  /** The new files, with the scripts that each contains. */
  const files = Object.entries(filesOfStarts(starts)).map(([start, parts]) => ({
    script: address(`start-${start}-${build}.js`),
    parts,
    start,
  }));
  const inStarts = new Set(files.flatMap(({ parts }) => parts));
  for (const script of scripts.keys()) {
    if (inStarts.has(script)) continue;
    const name = shortHash(tables[script].length ? script + build : script);
    files.push({ script: address(`${name}.js`), parts: [script] });
  }
  const renamed = new Map(files.flatMap(({ script, parts }) => parts.map(part => [part, script])));
  const rename = list => [...new Set(list.map(script => renamed.get(script)))];
  const loaded = Object.fromEntries(Object.entries(starts).map(([start, list]) => [start, rename(list)]));

  // Scripts that are already loaded needn't be listed.
  const shorten = (list, start) => rename(list).filter(script => !loaded[start]?.includes(script));
  const tablesOf = ({ parts, start }) =>
    parts
      .flatMap(part => tables[part])
      .map(table => [table, Object.entries(table).map(([id, list]) => [id, shorten(list, start)])]);
  const { spell, reader } = shortNames(
    files.flatMap(file => tablesOf(file).flatMap(([, shorter]) => shorter.map(([, list]) => list))),
  );

  for (const script of scripts.keys()) rmSync(join(folder, script));
  for (const file of files) {
    let code = joinScripts(
      file.parts.map(part => scripts.get(part)),
      file.start === 'first',
    );
    for (const [table, shorter] of tablesOf(file)) {
      const lists = shorter.map(([id, list]) => `${id}:${spell(list)}`);
      // A getter, since a start needs only a few of these tables.
      code = change(code, `"paths":${JSON.stringify(table)}`, `get paths(){return{${lists}}}`);
    }
    writeFileSync(join(folder, file.script), code);
  }
  const early = change(html, '</title>', `$&<link rel="preload" as="script" href="${loaded.first}">`);
  const start = `<script>${reader}(${load})(${JSON.stringify(loaded)})</script>`;
  writeFileSync(
    page,
    change(early, tags, () => start),
  );
}
