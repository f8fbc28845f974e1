// What the bundler says of the scripts of a browser build: written by it, read when the build is there.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

const root = join(import.meta.dirname, '..');
const file = join(root, '.build/scripts.json');

/** `artifacts` is what the bundler has made. */
export function writeScriptList(artifacts) {
  const scripts = artifacts.filter(({ type }) => type === 'js');
  const needed = Object.assign({}, ...scripts.map(({ metadata }) => metadata.entryChunks));
  // What the bench has laid over a file stands for it.
  const over = `${process.env.PELLIO_LAID_OVER}/`;
  const inProject = path => relative(root, path).replaceAll('\\', '/').replace(over, '');
  const list = {
    /** The scripts of each module that is loaded later than the page, with those that it shares. */
    needed: Object.fromEntries(
      Object.entries(needed).map(([module, names]) => [inProject(module), names.map(name => `/${name}`)]),
    ),
    /** The tables in each script that say which scripts a module loads later, as they stand there. */
    tables: Object.fromEntries(
      scripts.map(({ filename, metadata }) => [`/${filename}`, Object.values(metadata.paths)]),
    ),
  };
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, JSON.stringify(list));
}

export const readScriptList = () => JSON.parse(readFileSync(file, 'utf8'));
