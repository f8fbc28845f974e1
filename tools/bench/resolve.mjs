// Lets plain Node run the store as a browser does: finds `@/...`, folders, and names without their ending.
import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { resolve as path } from 'node:path';

const source = path(import.meta.dirname, '../../src');

registerHooks({
  resolve(name, context, next) {
    const from = context.parentURL?.startsWith('file:')
      ? path(fileURLToPath(context.parentURL), '..')
      : source;
    const file = name.startsWith('@/')
      ? path(source, name.slice(2))
      : name.startsWith('.')
        ? path(from, name)
        : '';
    const found = ['.web.ts', '.ts', '/index.web.ts', '/index.ts'].find(end => existsSync(file + end));
    return file && found ? next(pathToFileURL(file + found).href, context) : next(name, context);
  },
});
