import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { State } from './state.ts';

/** A version that changes with the gateway's code, since stored records may then have another shape. */
function versionOf(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(name =>
    name.endsWith('.ts'),
  );
  const hash = createHash('sha256');
  for (const name of files.sort()) hash.update(readFileSync(join(folder, name)));
  return hash.digest('hex');
}

/** Stores what the gateway knows between its runs, so that whoever has registered can come back. */
export function memoryIn(file: string) {
  const version = versionOf(import.meta.dirname);
  return {
    read(): State | undefined {
      try {
        const kept = JSON.parse(readFileSync(file, 'utf8'));
        return kept.version === version ? kept.state : undefined;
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
