/*
 * Tells the app which video to show with a partner package and delivers the file itself. The
 * details route is open to `visitors`, while the file is registered on `anyone`. Both use
 * `videoPath`, so the URL handed out and the path served cannot drift apart.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { packageRecord } from '../../packages/partner.ts';
import type { Service } from '../../routers.ts';
import { partnerPackages } from '../../seed/partnerPackages.ts';

const videoPath = '/static/films/blood-test.mp4';

/** Videos about the partner's packages. There is only one video, about blood tests, for all of them. */
export const partnerVideos: Service = ({ anyone, visitors }, endpoints) => {
  visitors.get(endpoints.BASE_URL + endpoints.GET_FEATURED_VIDEOS, call => {
    const offer = partnerPackages.find(({ id }) => id === call.query.chosenId);
    // The answer keeps its shape for an unknown package, so the app simply has no video to show.
    if (!offer) return { title: '', videos: [] };
    const [thumbnail] = packageRecord(call, offer).images;
    return {
      title: call.translate({ en: 'How a blood test works', ar: 'كيف يتم فحص الدم' }),
      videos: [{ url: call.url.origin + videoPath, thumbnail }],
    };
  });
  visitors.get(endpoints.BASE_URL + endpoints.GET_FEATURED_ITEMS, () => ({}));
  anyone.get(videoPath, async ({ header }) => {
    const video = await readFile(join(process.cwd(), 'gateway/seed/films/blood-test.mp4'));
    const headers = { 'content-type': 'video/mp4', 'accept-ranges': 'bytes' };
    // Phones play a video only if they can request parts of it.
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(header('range') ?? '') ?? [];
    // `from` is undefined if the header is missing or does not name a start; the complete video
    // then goes out with status 200.
    if (!from) return new Response(video, { headers });
    // Range ends are inclusive, `subarray` ends are not: `bytes=100-199` becomes `subarray(100,
    // 200)`.
    const part = video.subarray(Number(from), to ? Number(to) + 1 : undefined);
    // The last byte is worked out from what was really cut. For a video of 1000 bytes,
    // `bytes=900-1999` gives 100 bytes and the header `bytes 900-999/1000`.
    const range = `bytes ${from}-${Number(from) + part.length - 1}/${video.length}`;
    return new Response(part, { status: 206, headers: { ...headers, 'content-range': range } });
  });
};
