// Lets plain Node run the store's code like the bundler for browsers: resolves `@/...`, folders, and missing endings.
import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';
import { resolve as path } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const source = path(import.meta.dirname, '../../src');

// The bundler inserts the build's settings here. Nothing that runs in plain Node needs one.
process.env.APP_MANIFEST = '{"extra":{}}';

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
    const ending = ['.web.ts', '.ts', '/index.web.ts', '/index.ts'].find(candidate =>
      existsSync(file + candidate),
    );
    return file && ending ? next(pathToFileURL(file + ending).href, context) : next(name, context);
  },
});
