// Finds all texts, and which screens read them, and writes lists of both for the app. A bundle is a folder of texts.
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, normalize, relative } from 'node:path';

const source = join(import.meta.dirname, '../src');
const outputFolder = 'app/start/texts/made';

/** Texts of features are loaded with the first screen that reads them, and all others at the start. */
const isLoadedLater = bundle => /^(features|base\/texts)\/./.test(bundle);

const plural = /_(zero|one|two|few|many|other)$/;
const fileEndings = ['', '.ts', '.tsx', '.web.ts', '.web.tsx', '/index.ts', '/index.web.ts'];

/** Files in `folders` replace source files with the same path, and later folders replace earlier ones. */
export function findTexts(...folders) {
  const files = new Map(
    [source, ...folders].flatMap(folder =>
      readdirSync(folder, { recursive: true }).map(name => [name.replaceAll('\\', '/'), join(folder, name)]),
    ),
  );
  const read = file => readFileSync(files.get(file), 'utf8');

  /** The files of each bundle by language. A file that isn't named after a language is used for both languages. */
  const bundles = {};
  for (const file of [...files.keys()].sort()) {
    const [, folder, name] = /^(.+\/texts(?:\/\w+)?)\/(\w+)\.json$/.exec(file) ?? [];
    if (name === 'en' || name === 'ar') (bundles[folder] ??= {})[name] = file;
    else if (name) bundles[`${folder}/${name}`] = { en: file, ar: file };
  }
  const bundleOf = new Map();
  /** The placeholders of each text. */
  const placeholders = new Map();
  for (const [bundle, { en }] of Object.entries(bundles))
    for (const [form, text] of Object.entries(JSON.parse(read(en)))) {
      const key = form.replace(plural, '');
      bundleOf.set(key, bundle);
      const names = [
        ...(key === form ? [] : ['count']),
        ...Array.from(text.matchAll(/{{(\w+)}}/g), ([, name]) => name),
      ];
      if (names.length) placeholders.set(key, new Set([...(placeholders.get(key) ?? []), ...names]));
    }
  const keys = [...bundleOf.keys()];

  /** For each scanned file: the files that it imports, immediately or later, and the bundles of its texts. */
  const scannedFiles = new Map();
  function scanFile(file) {
    if (scannedFiles.has(file)) return scannedFiles.get(file);
    const code = read(file);
    const findNames = pattern => Array.from(code.matchAll(pattern), match => match[1]);
    const imported = findNames(/^(?:import|export) (?!type\b)(?:[^;']*? from )?'([@.][^']+)';/gm);
    // Lazy imports of these files don't count: screens and payments have their own entries in the lists, blocks belong
    // to the home screen, and functions that are registered at the start belong to their callers.
    const lazyImports = /\/(application|routes|purchases|pageBlocks)\.ts$/.test(file)
      ? []
      : findNames(/\bimport\('([@.][^']+)'\)/g);
    const keyStarts = findNames(/`(\w+\.\w*)\$\{/g);
    const result = {
      uses: [...imported, ...lazyImports].flatMap(name => resolveImport(name, file)),
      bundles: new Set(
        [
          ...findNames(/'(\w+(?:\.\w+)+)'/g),
          ...keys.filter(key => keyStarts.some(start => key.startsWith(start))),
        ]
          .map(key => bundleOf.get(key))
          .filter(Boolean),
      ),
    };
    scannedFiles.set(file, result);
    return result;
  }
  function resolveImport(name, from) {
    const path = name.startsWith('@/')
      ? name.slice(2)
      : normalize(join(dirname(from), name)).replaceAll('\\', '/');
    return fileEndings.map(ending => path + ending).filter(file => /\.tsx?$/.test(file) && files.has(file));
  }

  /** The bundles with the texts that a file and all its imports read. */
  function getBundlesReadBy(file) {
    const reachedFiles = new Set([file]);
    const foundBundles = new Set();
    for (const nextFile of reachedFiles) {
      const { uses, bundles: fileBundles } = scanFile(nextFile);
      uses.forEach(used => reachedFiles.add(used));
      fileBundles.forEach(bundle => foundBundles.add(bundle));
    }
    return [...foundBundles].filter(isLoadedLater).sort();
  }

  const screens = {};
  for (const file of [...files.keys()].sort().filter(name => name.endsWith('/routes.ts'))) {
    const code = read(file);
    const shared = /\bconst screen\b[^;]*\bimport\('([^']+)'\)/.exec(code)?.[1];
    for (const [entry, name] of code.matchAll(/\bname: '(\w+)',(?:(?!\bname: ')[^])*/g)) {
      const path =
        /\bimport\('([^']+)'\)/.exec(entry)?.[1] ?? (/^\s*screen,/m.test(entry) ? shared : undefined);
      if (path) screens[name] = getBundlesReadBy(resolveImport(path, file)[0]);
    }
  }
  // Payments continue in the background, without a screen that would load their texts.
  const purchases = 'app/start/purchases.ts';
  for (const [, name, path] of read(purchases).matchAll(/(\w+): {[^{}]*\bimport\('([^']+)'\)/g))
    screens[`purchase:${name}`] = getBundlesReadBy(resolveImport(path, purchases)[0]);
  return { bundles, screens, placeholders, start: getBundlesReadBy('app/start/entry.ts') };
}

const headerComment =
  '// tools/texts.mjs generates this file from the sources before each build and each test.\n';
const joinQuoted = names => names.map(name => `'${name}'`).join(', ');

/** The import path of a file. Files outside the source folder need a relative one. */
const getImportPath = file => (existsSync(join(source, file)) ? `@/${file}` : relative(outputFolder, file));

/** Writes the lists into `folder`, from where the app imports them. */
export function writeTexts(folder = source, ...extraFolders) {
  const { bundles, screens, placeholders, start } = findTexts(...extraFolders);
  const names = Object.keys(bundles);
  const startBundles = names.filter(bundle => !isLoadedLater(bundle));
  const write = (name, lines) => {
    const file = join(folder, outputFolder, name);
    const text = `${headerComment}${lines.join('\n')}\n`;
    mkdirSync(dirname(file), { recursive: true });
    // An unchanged file isn't written again, so that it isn't compiled again.
    try {
      if (readFileSync(file, 'utf8') === text) return;
    } catch {}
    writeFileSync(file, text);
  };
  for (const language of ['en', 'ar'])
    write(`${language}.ts`, [
      ...startBundles.map(
        (bundle, index) => `import bundle${index} from '${getImportPath(bundles[bundle][language])}';`,
      ),
      `export default { ${startBundles.map((_, index) => `...bundle${index}`).join(', ')} };`,
    ]);
  write('placeholders.ts', [
    'export interface PlaceholderNames {',
    ...Array.from(
      placeholders,
      ([key, names]) => `  '${key}': ${[...names].map(name => `'${name}'`).join(' | ')};`,
    ),
    '}',
  ]);
  write('bundles.ts', [
    'export const bundles = {',
    ...names.filter(isLoadedLater).map(bundle => {
      const load = language => `${language}: () => import('${getImportPath(bundles[bundle][language])}')`;
      return `  '${bundle}': { ${load('en')}, ${load('ar')} },`;
    }),
    '};',
    // This list is a part of every start, so it names each bundle only once.
    'const names = Object.keys(bundles) as (keyof typeof bundles)[];',
    'const select = (...indexes: number[]) => indexes.map(index => names[index]!);',
    'export const bundlesByReader: Record<string, readonly (keyof typeof bundles)[]> = {',
    ...Object.entries(screens).map(
      ([name, read]) =>
        `  '${name}': select(${read.map(bundle => names.filter(isLoadedLater).indexOf(bundle)).join()}),`,
    ),
    '};',
    '/** The bundles that the start reads. There should be none, since every user waits for the start. */',
    `export const bundlesOfStart: readonly string[] = [${joinQuoted(start)}];`,
  ]);
}

if (process.argv[1] === import.meta.filename) writeTexts();
