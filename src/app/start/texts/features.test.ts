/*
 * Follows the imports from the start, from each screen and from each kind of purchase, and
 * collects the text keys that the reached files name. These must be among the texts of the start
 * or in the bundles that the part lists. The source is searched with patterns and isn't run, so
 * the way in which imports, routes and keys are written matters here.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { purchases } from '../purchases';
import { screens } from '../routes';
import { tabs } from '../tabs';
import start from './en';
import { featureTexts } from './features';

const source = join(__dirname, '../../..');
const plural = /_(zero|one|two|few|many|other)$/;
const keysOf = (...tables: object[]) =>
  new Set(tables.flatMap(Object.keys).map(key => key.replace(plural, '')));
const english = (rooms: readonly { en: () => Promise<{ default: object }> }[]) =>
  Promise.all(rooms.map(async room => (await room.en()).default));

/**
 * Gives every variant that exists, so the files for the web are followed, too. A package or a JSON
 * file matches none of the endings and is left out.
 */
const fileOf = (name: string, from: string) => {
  const path = name.startsWith('@/') ? join(source, name.slice(2)) : join(dirname(from), name);
  return ['.ts', '.tsx', '.web.ts', '.web.tsx', '/index.ts', '/index.web.ts']
    .map(ending => path + ending)
    .filter(existsSync);
};

interface File {
  uses: string[];
  texts: string[];
}
const files = new Map<string, File>();

/** What a file runs, at once or later, and the texts it names. What routes open later are screens of their own. */
function look(path: string, known: Set<string>): File {
  // The result depends on `known`, but is kept by path alone. That holds as long as all calls pass
  // the same keys.
  const seen = files.get(path);
  if (seen) return seen;
  const code = readFileSync(path, 'utf8');
  const named = (pattern: RegExp) => Array.from(code.matchAll(pattern), found => found[1]!);
  // Imports of types are passed over, as they don't run. A path has to begin with "@" or ".",
  // which leaves out packages such as 'react'.
  const imports = named(/^(?:import|export) (?!type\b)(?:[^;']*? from )?'([@.][^']+)';/gm);
  const isOpenedLater = path.endsWith('/routes.ts') || path.endsWith('/purchases.ts');
  const later = isOpenedLater ? [] : named(/\bimport\('([@.][^']+)'\)/g);
  // The beginning of a key that is completed at run time: `Section.name${x}` counts as naming each
  // known key that starts with "Section.name".
  const begun = named(/`(\w+\.\w*)\$\{/g);
  const file = {
    uses: [...imports, ...later].flatMap(name => fileOf(name, path)),
    texts: [
      ...named(/'(\w+(?:\.\w+)+)'/g).filter(key => known.has(key)),
      ...[...known].filter(key => begun.some(beginning => key.startsWith(beginning))),
    ],
  };
  files.set(path, file);
  return file;
}

function textsReadFrom(path: string, known: Set<string>) {
  const reached = new Set([path]);
  const texts = new Set<string>();
  // A Set that grows during the loop also hands out its new entries, so this reaches indirect
  // imports. A path that is already in it isn't added again, so circles of imports end.
  for (const file of reached) {
    const { uses, texts: named } = look(file, known);
    uses.forEach(used => reached.add(used));
    named.forEach(key => texts.add(key));
  }
  return texts;
}

/** The file of each screen that is loaded when it is opened. */
const screenFiles = new Map(
  readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('/routes.ts'))
    .flatMap(file => {
      const path = join(source, file);
      const code = readFileSync(path, 'utf8');
      const own = Array.from(
        code.matchAll(/name: '(\w+)',\s+screen: async \(\) =>\s+\(await import\('([^']+)'\)/g),
        ([, name, from]) => [name!, from!],
      );
      // Several names of one screen.
      const shared = /const screen = async \(\) =>\s+\(await import\('([^']+)'\)/.exec(code)?.[1];
      const others = Array.from(code.matchAll(/name: '(\w+)',\s+screen\b(?!:)/g), ([, name]) => [
        name!,
        shared!,
      ]);
      return [...own, ...others].map(([name, from]) => [name!, fileOf(from!, path)[0]!] as const);
    }),
);

/** Likewise what goes on with the payments of each kind. */
const purchaseFiles = () => {
  const path = join(source, 'app/start/purchases.ts');
  const loaded = readFileSync(path, 'utf8').matchAll(/import\('([^']+)'\)/g);
  // The caller joins these with `purchases` by position, so the imports in that file must stand in
  // the order of its keys.
  return Array.from(loaded, ([, name]) => fileOf(name!, path)[0]!);
};

test('the start and each screen have all texts that they read', async () => {
  const known = keysOf(start, ...(await english(Object.values(featureTexts))));
  const opened: readonly ScreenEntry[] = [...screens, ...tabs.flatMap(tab => tab.screens)];
  // Screens without a loader of their own are judged from here, too.
  const first = join(source, 'app/start/entry.ts');
  const parts = [
    { name: 'the start', file: first, texts: [] },
    ...Object.entries(purchases).map(([name, { texts }], at) => ({
      name,
      texts,
      file: purchaseFiles()[at]!,
    })),
    ...opened.map(({ name, screen, texts = [] }) => ({
      name,
      texts,
      file: screen ? screenFiles.get(name)! : first,
    })),
  ];
  const lacking = [];
  for (const { name, file, texts } of parts) {
    // For the start, `texts` is empty, so it has to do with its own table.
    const there = keysOf(start, ...(await english(texts)));
    for (const key of textsReadFrom(file, known)) if (!there.has(key)) lacking.push(`${name}: ${key}`);
  }
  expect(lacking).toEqual([]);
});
