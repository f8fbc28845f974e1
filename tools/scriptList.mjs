// The list of scripts in a browser build. The bundler writes it, and it is read after the build.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

const root = join(import.meta.dirname, '..');
const file = join(root, '.build/scripts.json');

/** `artifacts` are the files that the bundler has made. */
export function writeScriptList(artifacts) {
  const scripts = artifacts.filter(({ type }) => type === 'js');
  const needed = Object.assign({}, ...scripts.map(({ metadata }) => metadata.entryChunks));
  // A file that the bench has replaced counts as the original.
  const over = `${process.env.PELLIO_LAID_OVER}/`;
  const inProject = path => relative(root, path).replaceAll('\\', '/').replace(over, '');
  const list = {
    /** The scripts that each lazily loaded module needs, including shared ones. */
    needed: Object.fromEntries(
      Object.entries(needed).map(([module, names]) => [inProject(module), names.map(name => `/${name}`)]),
    ),
    /** The tables in each script that say which scripts a module loads later, exactly as written there. */
    tables: Object.fromEntries(
      scripts.map(({ filename, metadata }) => [`/${filename}`, Object.values(metadata.paths)]),
    ),
  };
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, JSON.stringify(list));
}

export const readScriptList = () => JSON.parse(readFileSync(file, 'utf8'));
