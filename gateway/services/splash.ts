/*
 * Lists the splash pictures with their links and serves each as an SVG; both routes read
 * splashPictures, so a listed id leads to its picture.
 */
import type { Service } from '../doors.ts';
import { refuse } from '../refusals.ts';
import { splashPictures } from '../seed/splashPictures.ts';

/** The pictures that the application shows while it starts, in their order. */
export const splash: Service = ({ anyone }, at) => {
  anyone.get(at.GET_DYNAMIC_SPLASH, ({ url }) => ({
    data: Object.keys(splashPictures).map(id => ({
      id,
      url: `${url.origin}/static/splash/${id}.svg`,
      duration: 3,
    })),
  }));

  anyone.get('/static/splash/:file', ({ path }) => {
    const picture = splashPictures[path.file!.replace('.svg', '')];
    if (!picture) throw refuse(404, { en: 'There is no such picture.', ar: 'هذه الصورة غير موجودة.' });
    // Clients may keep a picture for 86400 seconds, so a changed one can take a day to appear.
    const headers = { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' };
    return new Response(picture, { headers });
  });
};
