import { readFile, stat } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Context, MiddlewareHandler } from 'hono';

const compressors = {
  // Level 9 of 11 is ten times as fast as the highest one, and the files are hardly larger.
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
};
type Encoding = keyof typeof compressors;

const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
};
const isCompressible = (type: string) => /^text|json|svg|ttf/.test(type);

/** Compresses a file, unless the build already contains its compressed version. */
const compressFile = async (file: string, encoding: Encoding) =>
  (encoding === 'br' && (await readFile(`${file}.br`).catch(() => undefined))) ||
  compressors[encoding](await readFile(file));

/** Serves the browser build in `folder`. Each file is compressed with the first request, and kept until it changes. */
export function serveAppPages(folder: string) {
  const compressedFiles = new Map<string, Promise<Buffer>>();

  async function answer({ req }: Context, path: string) {
    const file = join(folder, path);
    const fileInfo = file.startsWith(join(folder, '/')) && (await stat(file).catch(() => undefined));
    if (!fileInfo || !fileInfo.isFile()) return undefined;

    const type = contentTypes[extname(file)] ?? 'application/octet-stream';
    const tag = `"${fileInfo.size.toString(36)}-${fileInfo.mtimeMs.toString(36)}"`;
    const headers: Record<string, string> = {
      'content-type': type,
      etag: tag,
      vary: 'accept-encoding',
      // A file with a hash in its name never changes.
      'cache-control': /\b[\da-f]{8,}\.\w+$/.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
    };
    if (req.header('if-none-match') === tag) return new Response(null, { status: 304, headers });

    const accepted = req.header('accept-encoding') ?? '';
    const encoding = (Object.keys(compressors) as Encoding[]).find(name => accepted.includes(name));
    if (!encoding || !isCompressible(type)) return new Response(await readFile(file), { headers });
    const key = `${encoding} ${file} ${tag}`;
    if (!compressedFiles.has(key)) compressedFiles.set(key, compressFile(file, encoding));
    headers['content-encoding'] = encoding;
    return new Response(new Uint8Array(await compressedFiles.get(key)!), { headers });
  }

  const files: MiddlewareHandler = async (context, next) => {
    // The path isn't decoded, since no file of a build has a name that needs it.
    const { pathname } = new URL(context.req.url);
    const path = pathname === '/' ? '/index.html' : pathname;
    if (!['GET', 'HEAD'].includes(context.req.method)) return next();
    // The URLs of pages don't contain the ending of the file.
    const page = extname(path) ? undefined : `${path}.html`;
    return (await answer(context, path)) || (page && (await answer(context, page))) || next();
  };
  return { files, start: (context: Context) => answer(context, '/index.html') };
}
