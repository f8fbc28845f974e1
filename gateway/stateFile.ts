import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { State } from './state.ts';

/** A hash of the gateway's code. After a change of the code, the records of an earlier run may have another structure. */
function getCodeVersion(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(name =>
    name.endsWith('.ts'),
  );
  const hash = createHash('sha256');
  for (const name of files.sort()) hash.update(readFileSync(join(folder, name)));
  return hash.digest('hex');
}

/** Saves the state of the gateway between its runs, so that registered users can sign in again. */
export function createStateFile(file: string) {
  const version = getCodeVersion(import.meta.dirname);
  return {
    read(): State | undefined {
      try {
        const saved = JSON.parse(readFileSync(file, 'utf8'));
        return saved.version === version ? saved.state : undefined;
      } catch {
        return undefined;
      }
    },
    write(state: State) {
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(file, JSON.stringify({ version, state }));
    },
  };
}
