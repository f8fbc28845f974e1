import type { Call, Service } from '../../routers.ts';
import { serveDrawings } from '../../drawings.ts';
import { refuse } from '../../refusals.ts';
import { banners, type BannerName } from '../../seed/pages/banners.ts';
import { olderPages } from '../../seed/pages/older.ts';
import { pharmacyPart } from '../../seed/pages/pharmacy.ts';
import { pages as seed } from '../../seed/pages/pages.ts';
import { afterPackage } from '../../seed/pages/tiles.ts';
import { slidesOf } from '../../seed/pages/blocks.ts';
import { bannerPicture, posterPicture, signPicture, tilePicture } from '../../seed/pages/pictures.ts';

/** Blocks in one answer; a page comes in parts. */
const PART = 4;

const readerOf = ({ translate, url, country }: Call) => ({
  origin: url.origin,
  language: translate({ en: 'en', ar: 'ar' }) as 'en' | 'ar',
  country,
});

function compose(slug: string, call: Call) {
  const { translate, query } = call;
  const reader = readerOf(call);
  const older = olderPages[slug];
  if (older) return { data: { title: translate(older.title), template: older.template(reader) } };
  const page = seed[slug] ?? pharmacyPart(slug);
  if (!page) throw refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });
  const part = Number(query.page) || 1;
  const totalPages = Math.ceil(page.blocks.length / PART);
  const components = page.blocks.slice((part - 1) * PART, part * PART).map(block => block(reader));
  return {
    data: { title: translate(page.title), sections: [{ components }] },
    meta: { hasMore: part < totalPages, totalPages },
  };
}

/** Home and landing pages, composed of blocks. */
export const pages: Service = (doors, at) => {
  doors.visitors.get(at.BASE_URL + at.GET_CMS_END_POINT, call => compose('zeko', call));
  doors.visitors.get(`${at.BASE_URL}${at.GET_LANDING_PAGE_END_POINT}:slug`, call =>
    compose(call.pathParams.slug!, call),
  );
  doors.visitors.get(at.BASE_URL + at.HOME_SCREEN_BANNER, call => ({
    data: { template: slidesOf(['heart', 'video'], readerOf(call)) },
  }));
  serveDrawings(doors, 'tiles', tilePicture);
  serveDrawings(doors, 'signs', signPicture);
  serveDrawings(doors, 'posters', async name => {
    const [wanted, language] = name.split('.');
    const tile = afterPackage.find(({ icon }) => icon === wanted);
    return tile && posterPicture({ icon: tile.icon, title: tile.title[language === 'ar' ? 'ar' : 'en'] });
  });
  serveDrawings(doors, 'banners', async name => {
    const [banner = '', language] = name.split('.');
    if (!Object.hasOwn(banners, banner)) return undefined;
    return bannerPicture(banners[banner as BannerName], language === 'ar');
  });
};
