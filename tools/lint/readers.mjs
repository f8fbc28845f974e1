import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** These values only change with a restart, so they can be read at any time. */
const settled = /store\.getState\(\)\.userReducer\.stored(Country|Language)Code/g;
const readsStore = /\bstore\.getState\(\)/;
const isCode = file => /\.tsx?$/.test(file) && !file.includes('.test.');
export const isHookOrComponent = name => /^use[A-Z]|^[A-Z]/.test(name);

const runsAtOnce = /\.(map|flatMap|filter|find|some|every|reduce|forEach)\([^()]*=>/;
const opensFunction = /=>|^\s+(async )?(function )?(?!if|for|while|switch|catch)\w+\(.*\) {$/;

/** The code that a function runs itself, without that of functions inside it, which are called later. */
function ownText(text) {
  let depth = Infinity;
  return text
    .split('\n')
    .filter(line => {
      const indent = line.search(/\S/);
      if (indent < 0) return false;
      if (indent > depth) return false;
      depth = Infinity;
      if (indent > 0 && opensFunction.test(line) && !runsAtOnce.test(line)) {
        depth = indent;
        return false;
      }
      return true;
    })
    .join('\n');
}

/**
 * The functions of a file with their code, and the files of its imports. This relies on the formatter's line breaks.
 */
function read(path, exists) {
  const code = readFileSync(path, 'utf8');
  const imports = new Map();
  for (const [, names, from] of code.matchAll(/^import \{([^}]*)\} from '([@.][^']+)';/gm)) {
    const base = from.startsWith('@/') ? from.slice(2) : undefined;
    const file = exists(base ?? join(dirname(path), from));
    for (const name of names.split(',').map(part => part.trim().split(' as ')))
      if (file && name[0]) imports.set(name.at(-1), `${file}#${name[0]}`);
  }
  const functions = new Map();
  for (const text of code.split(/^(?=(?:export )?(?:async )?(?:function|const) \w)/m)) {
    const name = /^(?:export )?(?:async )?(?:function|const) (\w+)/.exec(text)?.[1];
    if (name) functions.set(name, ownText(text).replace(settled, ''));
  }
  return { imports, functions };
}

/** All plain functions below `source` that read the store, themselves or through others, as "file#name". */
export function storeReaders(source) {
  const paths = readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter(isCode)
    .map(file => join(source, file));
  const known = new Set(paths);
  const exists = path =>
    ['.ts', '.tsx', '/index.ts']
      .map(ending => (path.startsWith('/') ? path : join(source, path)) + ending)
      .find(file => known.has(file));
  const files = paths.map(path => ({ path, ...read(path, exists) }));

  const readers = new Set();
  const callers = new Map();
  for (const { path, imports, functions } of files)
    for (const [name, text] of functions) {
      if (isHookOrComponent(name)) continue;
      const key = `${path}#${name}`;
      if (readsStore.test(text)) readers.add(key);
      for (const [, called] of text.matchAll(/\b(\w+)\(/g)) {
        const callee = imports.get(called) ?? (functions.has(called) ? `${path}#${called}` : undefined);
        if (callee) callers.set(callee, [...(callers.get(callee) ?? []), key]);
      }
    }
  for (const reader of readers) callers.get(reader)?.forEach(caller => readers.add(caller));
  return { readers, imports: new Map(files.map(file => [file.path, file.imports])) };
}
