/*
 * Serves vector pictures by name to anyone, and turns shape objects into the SVG paths that such
 * pictures consist of. The two functions don't call each other: the caller's `findDrawing`
 * supplies the finished SVG text.
 */
import type { Shape } from '../src/base/pictures/figures.ts';
import { refuse } from './refusals.ts';
import type { Routers } from './routers.ts';

type FindDrawing = (name: string) => string | undefined | Promise<string | undefined>;

/** Serves vector pictures at `/static/FOLDER/NAME.svg`. */
export function serveDrawings({ anyone }: Routers, folder: string, findDrawing: FindDrawing) {
  anyone.get(`/static/${folder}/:file`, async ({ pathParams }) => {
    // A name without a drawing, or with an empty one, ends in the 404 below.
    const drawing = await findDrawing(pathParams.file!.replace('.svg', ''));
    if (!drawing) throw refuse(404, { en: 'There is no such picture.', ar: 'هذه الصورة غير موجودة.' });
    const headers = { 'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=86400' };
    return new Response(drawing, { headers });
  });
}

/** Draws shapes in the format of the app's own pictures. */
export const toSvgPaths = (shapes: Shape[]) =>
  shapes
    .map(shape => {
      const shapeProps = Object.entries(shape).filter(([, value]) => value !== undefined);
      // SVG writes attributes with hyphens: a field `strokeWidth` of 2 becomes `stroke-width="2"`.
      const attributes = shapeProps.map(
        ([name, value]) => `${name.replace(/[A-Z]/g, capital => `-${capital.toLowerCase()}`)}="${value}"`,
      );
      return `<path ${attributes.join(' ')}/>`;
    })
    .join('');
