// What a build for the browser can do for its start: few files, asked for at once, and compiled while they load.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { findTexts } from './texts.mjs';

const root = join(import.meta.dirname, '..');
const place = '_expo/static/js/web';
const address = name => `/${place}/${name}`;
/** Where a script names those that it loads later. */
const lists = /\["\/_expo\/[^\]]+\]/g;

/** Chromium then compiles all functions beside the page instead of one after the other when they are called. */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad\n';

/**
 * An error, even one that is caught, makes a browser read all scripts again to find out where it was. A library of the
 * first script tries at each start to rename a function, which has never been allowed.
 */
const RENAMING = /try{\w+\.name=\w+}catch{}/g;

/** Each screen's route names all scripts of the screen, and everybody waits for the routes. */
const shortHash = text => createHash('sha1').update(text).digest('base64url').slice(0, 7);
/**
 * The lists of scripts are many, and name the same ones again and again. So the page has their names once, those first
 * that are named most, and a list has their places, in as few letters as it gets.
 */
function shortNames(codes) {
  const uses = new Map();
  for (const name of codes.flatMap(code => code.match(lists) ?? []).flatMap(list => JSON.parse(list)))
    uses.set(name, (uses.get(name) ?? 0) + 1);
  const names = [...uses.keys()].sort((a, b) => uses.get(b) - uses.get(a));
  const places = new Map(names.map((name, at) => [name, at.toString(36)]));
  const bare = names.map(name => name.slice(place.length + 2, -3)).join(' ');
  return {
    spell: list => `__scripts("${list.map(name => places.get(name)).join(' ')}")`,
    reader:
      `const all='${bare}'.split(' ');globalThis.__scripts=list=>` +
      `list?list.split(' ').map(at=>'/${place}/'+all[parseInt(at,36)]+'.js'):[];`,
  };
}

const readScripts = folder =>
  new Map(
    readdirSync(join(folder, place))
      .filter(name => name.endsWith('.js'))
      .map(name => [name, readFileSync(join(folder, place, name), 'utf8')]),
  );

/** Beside each script stands the same, as small as it gets. That takes too long to be done when it is asked for. */
export const finishScripts = folder =>
  Promise.all(
    [...readScripts(folder)].map(async ([name, code]) => {
      const finished = COMPILE_ALL + code;
      writeFileSync(join(folder, place, name), finished);
      writeFileSync(join(folder, place, `${name}.br`), await promisify(brotliCompress)(finished));
    }),
  );

/** The files with the texts of the home, and of the frame around it. */
function textsOfHome(language) {
  const { rooms, screens } = findTexts();
  const ofLanguage = screens.home.map(room => rooms[room]).filter(({ en, ar }) => en !== ar);
  return [rooms['app/container/texts'], ...ofLanguage].map(files => files[language]);
}

/** The scripts that each way into the application needs, by their addresses. */
function scriptsOfStarts(scripts) {
  // What the first script says of another counts: others can mean a part of it that they share.
  const [[main]] = [...scripts].filter(([name]) => name.startsWith('index-'));
  const known = [scripts.get(main), ...scripts.values()]
    .flatMap(code => code.match(lists) ?? [])
    .map(list => JSON.parse(list));
  /** The script of a module, and those that it shares with others. */
  const of = (module, holds = '') => {
    const found = [...scripts].find(([name, code]) => name.startsWith(`${module}-`) && code.includes(holds));
    const needed = known.find(([first]) => found && first === address(found[0]));
    if (!needed) throw new Error(`The build has no script for ${module}.`);
    return needed;
  };
  const texts = language =>
    textsOfHome(language).flatMap(file => {
      const table = JSON.parse(readFileSync(join(root, 'src', file), 'utf8'));
      return of(language, `"${Object.keys(table)[0]}"`);
    });
  return {
    question: of('FirstQuestion'),
    application: of('application'),
    country: of('LocaleSelectionScreen'),
    home: [...of('tabs'), ...of('Home'), ...of('reports')],
    further: ['furtherBlocks', 'findPerson', 'dialogs', 'CoachMark'].flatMap(module => of(module)),
    en: texts('en'),
    ar: texts('ar'),
  };
}

/**
 * The scripts of the starts in few files, for each file takes its time, however small it is. What the home shares with
 * another start is one with the application, unless the first question too is waiting for it.
 */
function joined(starts) {
  const files = {};
  for (const script of new Set(Object.values(starts).flat())) {
    const users = Object.keys(starts).filter(start => starts[start].includes(script));
    // It comes after all others and brings only what they have left.
    if (users.length > 1 && users.includes('further')) users.splice(users.indexOf('further'), 1);
    const isShared = users.length > 1 && users.includes('home');
    const isInQuestion = users.includes('question');
    const file = isShared ? (isInQuestion ? 'shared' : 'application') : isInQuestion ? 'question' : users[0];
    (files[file] ??= []).push(script);
  }
  return files;
}

/**
 * Runs in the page and loads the scripts of this start. What the browser has kept tells which screen will open. All
 * scripts share one line, so each is asked for only when those before it are nearly there, and the browser runs one
 * while the next is coming.
 */
function load(starts) {
  const coming = new Map();
  function ask(...names) {
    for (const src of names.flatMap(name => starts[name])) {
      if (coming.has(src)) continue;
      // They run in the order in which they were asked for.
      const script = Object.assign(document.createElement('script'), { src, async: false });
      coming.set(src, new Promise(end => (script.onload = script.onerror = end)));
      document.head.append(script);
    }
  }

  /** Whatever the application loads by itself waits for what is on its way already. */
  function shareWhatComes() {
    const loadRest = globalThis.__loadBundleAsync;
    const loadAll = async list => {
      await Promise.all([list].flat().map(src => coming.get(src)));
      return loadRest(list);
    };
    globalThis.__loadBundleAsync = Object.assign(loadAll, loadRest);
  }

  // Styles for other browsers are errors too (see RENAMING).
  const { insertRule } = CSSStyleSheet.prototype;
  CSSStyleSheet.prototype.insertRule = function (rule, place) {
    const isForeign = /:-(moz|ms)-/.test(rule) && !CSS.supports(`selector(${rule.split(/[,{]/)[0]})`);
    return insertRule.call(this, isForeign ? 'foreign{}' : rule, place);
  };

  ask('first');
  const first = document.head.lastChild;
  first.addEventListener('load', shareWhatComes);
  try {
    const kept = localStorage.getItem('root/userReducer') ?? '';
    const language = kept.includes('"storedLanguageCode":"ar"') ? 'ar' : 'en';
    const isNew = !/"storedLanguageCode":"/.test(kept);
    const isAtOnce = localStorage.getItem('values/splashHidden') === 'hide';
    // The smaller the next one is, the longer the first has the line to itself.
    if (isAtOnce && isNew) setTimeout(ask, 90, 'question');
    if (isAtOnce && !isNew) setTimeout(ask, 50, 'application');
    const next = isNew ? ['question', 'application', language, 'country'] : ['application', language, 'home'];
    // While the first one runs the line is free. The first question would have to share it with all others.
    const free = isNew ? first : document.querySelector('[rel=preload]');
    free.addEventListener('load', () => ask(...next));
  } catch {
    // The application asks for them itself.
  }
}

/** Where the page names its own scripts. */
const tags = /(?:<script src="[^"]+" defer><\/script>)+/;

/** Each script ends with a line that says that it has run. One is enough. */
const together = ([...codes]) => {
  const last = codes.pop();
  return [...codes.map(code => code.replace(/\n.*__expo_chunk_completion__.*\s*$/, '')), last]
    .join('\n')
    .replace(RENAMING, '');
};

export function startQuickly(folder) {
  const scripts = readScripts(folder);
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const first = tags.exec(html)[0].match(/\/_expo\/[^"]+\.js/g);
  const starts = { first, ...scriptsOfStarts(scripts) };
  const contents = new Map();
  const renamed = new Map();
  /** The names stand for the contents: a script that names others has to change its own name with theirs. */
  const build = shortHash([...scripts.keys(), readFileSync(import.meta.filename)].join());
  for (const [name, parts] of Object.entries(joined(starts))) {
    const file = `start-${name}-${build}.js`;
    for (const part of parts) renamed.set(part, address(file));
    contents.set(file, together(parts.map(part => scripts.get(part.split('/').at(-1)))));
  }
  for (const [name, code] of scripts) {
    if (renamed.has(address(name))) continue;
    const file = `${shortHash(code.match(lists) ? name + build : name)}.js`;
    renamed.set(address(name), address(file));
    contents.set(file, code);
  }

  const rename = list => [...new Set(list.map(script => renamed.get(script) ?? script))];
  const needed = Object.fromEntries(Object.entries(starts).map(([start, list]) => [start, rename(list)]));
  for (const name of scripts.keys()) rmSync(join(folder, place, name));
  for (const [name, code] of contents) {
    // What is there when this script runs needs no mention in it.
    const there = needed[/^start-(\w+)-[\w-]+\.js$/.exec(name)?.[1]] ?? [];
    const shorten = list => rename(JSON.parse(list)).filter(script => !there.includes(script));
    contents.set(
      name,
      code.replace(lists, list => JSON.stringify(shorten(list))),
    );
  }
  const { spell, reader } = shortNames([...contents.values()]);
  for (const [name, code] of contents) {
    const shorter = code.replace(lists, list => spell(JSON.parse(list)));
    // The lists are many, and a start reads few of them.
    writeFileSync(join(folder, place, name), shorter.replace(/"paths":({[^{}]*})/g, 'get paths(){return$1}'));
  }
  const quick = html
    .replace('</title>', `$&<link rel="preload" as="script" href="${needed.first}">`)
    .replace(tags, () => `<script>${reader}(${load})(${JSON.stringify(needed)})</script>`);
  writeFileSync(page, quick);
}
