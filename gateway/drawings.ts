import type { Shape } from '../src/base/pictures/figures.ts';
import type { Doors } from './doors.ts';
import { refuse } from './refusals.ts';

type Find = (name: string) => string | undefined | Promise<string | undefined>;

/** Vector pictures for content, at `/static/FOLDER/NAME.svg`. */
export function serveDrawings({ anyone }: Doors, folder: string, find: Find) {
  anyone.get(`/static/${folder}/:file`, async ({ path }) => {
    const drawing = await find(path.file!.replace('.svg', ''));
    if (!drawing) throw refuse(404, { en: 'There is no such picture.', ar: 'هذه الصورة غير موجودة.' });
    const headers = { 'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=86400' };
    return new Response(drawing, { headers });
  });
}

/** Shapes as the application's own pictures have them. */
export const drawn = (shapes: Shape[]) =>
  shapes
    .map(shape => {
      const paint = Object.entries(shape).filter(([, value]) => value !== undefined);
      const attributes = paint.map(
        ([name, value]) => `${name.replace(/[A-Z]/g, capital => `-${capital.toLowerCase()}`)}="${value}"`,
      );
      return `<path ${attributes.join(' ')}/>`;
    })
    .join('');
