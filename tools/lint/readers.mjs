import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** These values only change when the app restarts, so they can be read at any time. */
const constantValues = /store\.getState\(\)\.userReducer\.stored(Country|Language)Code/g;
const readsStore = /\bstore\.getState\(\)/;
const isCode = file => /\.tsx?$/.test(file) && !file.includes('.test.');
export const isHookOrComponent = name => /^use[A-Z]|^[A-Z]/.test(name);

const runsImmediately = /\.(map|flatMap|filter|find|some|every|reduce|forEach)\([^()]*=>/;
const startsFunction = /=>|^\s+(async )?(function )?(?!if|for|while|switch|catch)\w+\(.*\) {$/;

/** The code that a function runs itself. The code of inner functions is left out, because they are called later. */
function getOwnCode(text) {
  let depth = Infinity;
  return text
    .split('\n')
    .filter(line => {
      const indent = line.search(/\S/);
      if (indent < 0) return false;
      if (indent > depth) return false;
      depth = Infinity;
      if (indent > 0 && startsFunction.test(line) && !runsImmediately.test(line)) {
        depth = indent;
        return false;
      }
      return true;
    })
    .join('\n');
}

/** Reads a file's functions with their code, and its imports. This relies on the line breaks of the formatter. */
function readFunctions(path, exists) {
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
    if (name) functions.set(name, getOwnCode(text).replace(constantValues, ''));
  }
  return { imports, functions };
}

/** All plain functions below `source` that read the store, themselves or through other functions, as "file#name". */
export function storeReaders(source) {
  const paths = readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter(isCode)
    .map(file => join(source, file));
  const sourceFiles = new Set(paths);
  const exists = path =>
    ['.ts', '.tsx', '/index.ts']
      .map(ending => (path.startsWith('/') ? path : join(source, path)) + ending)
      .find(file => sourceFiles.has(file));
  const files = paths.map(path => ({ path, ...readFunctions(path, exists) }));

  const readers = new Set();
  const callers = new Map();
  for (const { path, imports, functions } of files)
    for (const [name, text] of functions) {
      if (isHookOrComponent(name)) continue;
      const key = `${path}#${name}`;
      if (readsStore.test(text)) readers.add(key);
      for (const [, calledName] of text.matchAll(/\b(\w+)\(/g)) {
        const callee =
          imports.get(calledName) ?? (functions.has(calledName) ? `${path}#${calledName}` : undefined);
        if (callee) callers.set(callee, [...(callers.get(callee) ?? []), key]);
      }
    }
  for (const reader of readers) callers.get(reader)?.forEach(caller => readers.add(caller));
  return { readers, imports: new Map(files.map(file => [file.path, file.imports])) };
}
