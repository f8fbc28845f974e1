// Lets plain Node run the store as it is: finds `@/...`, folders, and names without their ending.
import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { resolve as path } from 'node:path';

const source = path(import.meta.dirname, '../../src');

/** The store seals what an ended session leaves. No session ends here, and plain Node has none of Expo's modules. */
const sealing = `data:text/javascript,${['markOf', 'seal', 'unseal'].map(name => `export const ${name} = undefined;`).join('')}`;

registerHooks({
  resolve(name, context, next) {
    if (name === '@/platform/sealing') return { url: sealing, shortCircuit: true };
    const from = context.parentURL?.startsWith('file:')
      ? path(fileURLToPath(context.parentURL), '..')
      : source;
    const file = name.startsWith('@/')
      ? path(source, name.slice(2))
      : name.startsWith('.')
        ? path(from, name)
        : '';
    const found = ['.ts', '/index.ts'].find(end => existsSync(file + end));
    return file && found ? next(pathToFileURL(file + found).href, context) : next(name, context);
  },
});
