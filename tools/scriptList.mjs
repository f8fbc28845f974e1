// The list of the scripts in a browser build. The bundler writes this file, and the build reads it afterwards.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

const root = join(import.meta.dirname, '..');
const file = join(root, '.build/scripts.json');

/** `artifacts` are the files that the bundler has created. */
export function writeScriptList(artifacts) {
  const scripts = artifacts.filter(({ type }) => type === 'js');
  const needed = Object.assign({}, ...scripts.map(({ metadata }) => metadata.entryChunks));
  // A file that the speed measurement has replaced counts as the original.
  const replacedFolder = `${process.env.PELLIO_LAID_OVER}/`;
  const toProjectPath = path => relative(root, path).replaceAll('\\', '/').replace(replacedFolder, '');
  const list = {
    /** The scripts that each lazily loaded module needs, including shared ones. */
    needed: Object.fromEntries(
      Object.entries(needed).map(([module, names]) => [toProjectPath(module), names.map(name => `/${name}`)]),
    ),
    /**
     * The tables in each script that contain the scripts of its lazily loaded modules, exactly as the bundler writes
     * them.
     */
    tables: Object.fromEntries(
      scripts.map(({ filename, metadata }) => [`/${filename}`, Object.values(metadata.paths)]),
    ),
  };
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, JSON.stringify(list));
}

export const readScriptList = () => JSON.parse(readFileSync(file, 'utf8'));
