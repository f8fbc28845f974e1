// Finds all texts, and those that each screen reads, and writes lists of both for the application.
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, normalize, relative } from 'node:path';

const source = join(import.meta.dirname, '../src');
const made = 'app/start/texts/made';

/** Texts of features are loaded with the first screen that reads them. All others are loaded at the start. */
const comesLater = room => /^(features|base\/texts)\/./.test(room);

const plural = /_(zero|one|two|few|many|other)$/;
const endings = ['', '.ts', '.tsx', '.web.ts', '.web.tsx', '/index.ts', '/index.web.ts'];

/** Files in `folders` replace those of the source with the same path, and later folders those of earlier ones. */
export function findTexts(...folders) {
  const files = new Map(
    [source, ...folders].flatMap(folder =>
      readdirSync(folder, { recursive: true }).map(name => [name.replaceAll('\\', '/'), join(folder, name)]),
    ),
  );
  const read = file => readFileSync(files.get(file), 'utf8');

  /** The files of each room by language. A file that isn't named after a language is used for both. */
  const rooms = {};
  for (const file of [...files.keys()].sort()) {
    const [, folder, name] = /^(.+\/texts(?:\/\w+)?)\/(\w+)\.json$/.exec(file) ?? [];
    if (name === 'en' || name === 'ar') (rooms[folder] ??= {})[name] = file;
    else if (name) rooms[`${folder}/${name}`] = { en: file, ar: file };
  }
  const roomOf = new Map();
  /** The placeholders of each text. */
  const placeholders = new Map();
  for (const [room, { en }] of Object.entries(rooms))
    for (const [form, text] of Object.entries(JSON.parse(read(en)))) {
      const key = form.replace(plural, '');
      roomOf.set(key, room);
      const names = [
        ...(key === form ? [] : ['count']),
        ...Array.from(text.matchAll(/{{(\w+)}}/g), ([, name]) => name),
      ];
      if (names.length) placeholders.set(key, new Set([...(placeholders.get(key) ?? []), ...names]));
    }
  const keys = [...roomOf.keys()];

  /** For each file: the files it imports, at once or later, and the rooms of the texts it names. */
  const seen = new Map();
  function look(file) {
    if (seen.has(file)) return seen.get(file);
    const code = read(file);
    const named = pattern => Array.from(code.matchAll(pattern), found => found[1]);
    const imported = named(/^(?:import|export) (?!type\b)(?:[^;']*? from )?'([@.][^']+)';/gm);
    // Screens and payments have entries of their own, blocks belong to the home, and what is registered at the start to
    // those who ask for it.
    const later = /\/(application|routes|purchases|pageBlocks)\.ts$/.test(file)
      ? []
      : named(/\bimport\('([@.][^']+)'\)/g);
    const begun = named(/`(\w+\.\w*)\$\{/g);
    const found = {
      uses: [...imported, ...later].flatMap(name => filesOf(name, file)),
      rooms: new Set(
        [...named(/'(\w+(?:\.\w+)+)'/g), ...keys.filter(key => begun.some(start => key.startsWith(start)))]
          .map(key => roomOf.get(key))
          .filter(Boolean),
      ),
    };
    seen.set(file, found);
    return found;
  }
  function filesOf(name, from) {
    const path = name.startsWith('@/')
      ? name.slice(2)
      : normalize(join(dirname(from), name)).replaceAll('\\', '/');
    return endings.map(ending => path + ending).filter(file => /\.tsx?$/.test(file) && files.has(file));
  }

  /** The rooms whose texts are read by a file and all that it imports. */
  function roomsFrom(file) {
    const reached = new Set([file]);
    const found = new Set();
    for (const next of reached) {
      const { uses, rooms: here } = look(next);
      uses.forEach(used => reached.add(used));
      here.forEach(room => found.add(room));
    }
    return [...found].filter(comesLater).sort();
  }

  const screens = {};
  for (const file of [...files.keys()].sort().filter(name => name.endsWith('/routes.ts'))) {
    const code = read(file);
    const shared = /\bconst screen\b[^;]*\bimport\('([^']+)'\)/.exec(code)?.[1];
    for (const [entry, name] of code.matchAll(/\bname: '(\w+)',(?:(?!\bname: ')[^])*/g)) {
      const path =
        /\bimport\('([^']+)'\)/.exec(entry)?.[1] ?? (/^\s*screen,/m.test(entry) ? shared : undefined);
      if (path) screens[name] = roomsFrom(filesOf(path, file)[0]);
    }
  }
  // Payments continue in the background, without a screen that would load their texts.
  const purchases = 'app/start/purchases.ts';
  for (const [, name, path] of read(purchases).matchAll(/(\w+): {[^{}]*\bimport\('([^']+)'\)/g))
    screens[`purchase:${name}`] = roomsFrom(filesOf(path, purchases)[0]);
  return { rooms, screens, placeholders, start: roomsFrom('app/start/entry.ts') };
}

const note =
  '// Found in the sources by tools/texts.mjs, which writes this anew before each build and each test.\n';
const quoted = names => names.map(name => `'${name}'`).join(', ');

/** The import path of a file. Those in other folders than the source need a relative one. */
const address = file => (existsSync(join(source, file)) ? `@/${file}` : relative(made, file));

/** Writes the lists into `folder`, for the application to import. */
export function writeTexts(folder = source, ...others) {
  const { rooms, screens, placeholders, start } = findTexts(...others);
  const names = Object.keys(rooms);
  const first = names.filter(room => !comesLater(room));
  const write = (name, lines) => {
    const file = join(folder, made, name);
    const text = `${note}${lines.join('\n')}\n`;
    mkdirSync(dirname(file), { recursive: true });
    // An unchanged file isn't written, so that it isn't built again.
    try {
      if (readFileSync(file, 'utf8') === text) return;
    } catch {}
    writeFileSync(file, text);
  };
  for (const language of ['en', 'ar'])
    write(`${language}.ts`, [
      ...first.map((room, index) => `import room${index} from '${address(rooms[room][language])}';`),
      `export default { ${first.map((_, index) => `...room${index}`).join(', ')} };`,
    ]);
  write('placeholders.ts', [
    'export interface Found {',
    ...Array.from(
      placeholders,
      ([key, names]) => `  '${key}': ${[...names].map(name => `'${name}'`).join(' | ')};`,
    ),
    '}',
  ]);
  write('rooms.ts', [
    'export const rooms = {',
    ...names.filter(comesLater).map(room => {
      const load = language => `${language}: () => import('${address(rooms[room][language])}')`;
      return `  '${room}': { ${load('en')}, ${load('ar')} },`;
    }),
    '};',
    // This list is a part of every start, so it names each room only once.
    'const all = Object.keys(rooms) as (keyof typeof rooms)[];',
    'const at = (...places: number[]) => places.map(place => all[place]!);',
    'export const roomsRead: Record<string, readonly (keyof typeof rooms)[]> = {',
    ...Object.entries(screens).map(
      ([name, read]) =>
        `  '${name}': at(${read.map(room => names.filter(comesLater).indexOf(room)).join()}),`,
    ),
    '};',
    '/** There should be none: what everybody waits for stays small. */',
    `export const roomsOfStart: readonly string[] = [${quoted(start)}];`,
  ]);
}

if (process.argv[1] === import.meta.filename) writeTexts();
