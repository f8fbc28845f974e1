/*
 * Names the film that goes with a partner package and serves that film from disk, whole or in byte
 * ranges. `address` joins the two: the first route puts it into the URL that the last route
 * answers.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Service } from '../../routers.ts';
import { packageRecord } from '../../packages/partner.ts';
import { partnerPackages } from '../../seed/partnerPackages.ts';

const address = '/static/films/blood-test.mp4';

/** Films about the partner's packages. There is one, about blood tests, which fits them all. */
export const partnerFilms: Service = ({ anyone, visitors }, at) => {
  visitors.get(at.BASE_URL + at.GET_FEATURED_VIDEOS, call => {
    const offer = partnerPackages.find(({ id }) => id === call.query.chosenId);
    // An unknown package gets an empty list instead of an error.
    if (!offer) return { title: '', videos: [] };
    const [thumbnail] = packageRecord(call, offer).images;
    return {
      title: call.translate({ en: 'How a blood test works', ar: 'كيف يتم فحص الدم' }),
      videos: [{ url: call.url.origin + address, thumbnail }],
    };
  });
  visitors.get(at.BASE_URL + at.GET_FEATURED_ITEMS, () => ({}));
  anyone.get(address, async ({ header }) => {
    const film = await readFile(join(process.cwd(), 'gateway/seed/films/blood-test.mp4'));
    const headers = { 'content-type': 'video/mp4', 'accept-ranges': 'bytes' };
    // Phones play only what comes in parts.
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(header('range') ?? '') ?? [];
    // Without a range header, or with one in another form such as `bytes=-500`, the whole film is
    // sent with status 200.
    if (!from) return new Response(film, { headers });
    // The end of a range is inclusive but that of `subarray` is not, hence the + 1: `bytes=0-99`
    // gives 100 bytes. An open end runs to the last byte.
    const part = film.subarray(Number(from), to ? Number(to) + 1 : undefined);
    // The end comes from the length of the part, because `subarray` stops at the end of the film.
    const range = `bytes ${from}-${Number(from) + part.length - 1}/${film.length}`;
    return new Response(part, { status: 206, headers: { ...headers, 'content-range': range } });
  });
};
