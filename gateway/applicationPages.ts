import { readFile, stat } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Context, MiddlewareHandler } from 'hono';

const packers = {
  // Level 9 of 11: nearly as small as with the slowest, in a tenth of the time.
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
};
type Encoding = keyof typeof packers;

const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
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
const isWorthPacking = (type: string) => /^text|json|svg|ttf/.test(type);

/** A finished build has its texts compressed already. */
const pack = async (place: string, encoding: Encoding) =>
  (encoding === 'br' && (await readFile(`${place}.br`).catch(() => undefined))) ||
  packers[encoding](await readFile(place));

/** The browser build in `folder`. Each file is compressed when first asked for and kept until it changes. */
export function applicationPages(folder: string) {
  const packed = new Map<string, Promise<Buffer>>();

  async function answer({ req }: Context, path: string) {
    const place = join(folder, path);
    const found = place.startsWith(join(folder, '/')) && (await stat(place).catch(() => undefined));
    if (!found || !found.isFile()) return undefined;

    const type = contentTypes[extname(place)] ?? 'application/octet-stream';
    const tag = `"${found.size.toString(36)}-${found.mtimeMs.toString(36)}"`;
    const headers: Record<string, string> = {
      'content-type': type,
      etag: tag,
      vary: 'accept-encoding',
      // A file whose name has a hash in it never changes.
      'cache-control': /\b[\da-f]{8,}\.\w+$/.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
    };
    if (req.header('if-none-match') === tag) return new Response(null, { status: 304, headers });

    const accepted = req.header('accept-encoding') ?? '';
    const encoding = (Object.keys(packers) as Encoding[]).find(name => accepted.includes(name));
    if (!encoding || !isWorthPacking(type)) return new Response(await readFile(place), { headers });
    const key = `${encoding} ${place} ${tag}`;
    if (!packed.has(key)) packed.set(key, pack(place, encoding));
    headers['content-encoding'] = encoding;
    return new Response(new Uint8Array(await packed.get(key)!), { headers });
  }

  const files: MiddlewareHandler = async (context, next) => {
    // The path isn't decoded: no file of a build has a name that would need it.
    const { pathname } = new URL(context.req.url);
    const path = pathname === '/' ? '/index.html' : pathname;
    if (!['GET', 'HEAD'].includes(context.req.method)) return next();
    // Addresses of pages are given without their ending.
    const page = extname(path) ? undefined : `${path}.html`;
    return (await answer(context, path)) || (page && (await answer(context, page))) || next();
  };
  return { files, start: (context: Context) => answer(context, '/index.html') };
}
