/*
 * Builds home and landing pages from blocks and serves their pictures. compose looks for a slug
 * among the older pages first, then among the seed pages, and last among category and brand pages.
 * Older pages are sent whole, the others in parts that the app requests one after another. Blocks
 * are functions that receive the origin, language and country of the request.
 */
import { serveDrawings } from '../../drawings.ts';
import { refuse } from '../../refusals.ts';
import type { Call, Service } from '../../routers.ts';
import { banners, type BannerName } from '../../seed/pages/banners.ts';
import { slidesOf } from '../../seed/pages/blocks.ts';
import { homecareHome, olderPages } from '../../seed/pages/older.ts';
import { pages as seed } from '../../seed/pages/pages.ts';
import { getCategoryOrBrandPage } from '../../seed/pages/pharmacy.ts';
import { bannerPicture, posterPicture, iconPicture, tilePicture } from '../../seed/pages/pictures.ts';
import { packageBookedTiles } from '../../seed/pages/tiles.ts';

/** The number of blocks in one answer. The app loads a page in parts. */
const PART_SIZE = 4;

/**
 * Passing the two language codes as if they were texts makes translate return the code of the
 * current language.
 */
const getPageContext = ({ translate, url, country }: Call) => ({
  origin: url.origin,
  language: translate({ en: 'en', ar: 'ar' }) as 'en' | 'ar',
  country,
});

function compose(slug: string, call: Call) {
  const { translate, query } = call;
  const context = getPageContext(call);
  const olderPage = olderPages[slug];
  if (olderPage)
    return { data: { title: translate(olderPage.title), template: olderPage.template(context) } };
  const page = seed[slug] ?? getCategoryOrBrandPage(slug);
  if (!page) throw refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });
  // Parts count from 1, and a missing, zero or unreadable number means the first. With 10 blocks,
  // part 2 covers the blocks at 4 to 7 of 3 parts in total, and hasMore is true. A part past the
  // end has no components.
  const part = Number(query.page) || 1;
  const totalPages = Math.ceil(page.blocks.length / PART_SIZE);
  const components = page.blocks.slice((part - 1) * PART_SIZE, part * PART_SIZE).map(block => block(context));
  return {
    data: { title: translate(page.title), sections: [{ components }] },
    meta: { hasMore: part < totalPages, totalPages },
  };
}

/** Home and landing pages, composed of blocks. */
export const pages: Service = (doors, endpoints) => {
  doors.visitors.get(endpoints.BASE_URL + endpoints.GET_CMS_END_POINT, call => compose('zeko', call));
  doors.visitors.get(`${endpoints.BASE_URL}${endpoints.GET_LANDING_PAGE_END_POINT}:slug`, call =>
    compose(call.pathParams.slug!, call),
  );
  doors.anyone.get(`${endpoints.CMS_COMMON_API}homecare/details`, call => ({
    data: { template: homecareHome(getPageContext(call)) },
  }));
  doors.visitors.get(endpoints.BASE_URL + endpoints.HOME_SCREEN_BANNER, call => ({
    data: { template: slidesOf(['heart', 'video'], getPageContext(call)) },
  }));
  serveDrawings(doors, 'tiles', tilePicture);
  serveDrawings(doors, 'signs', iconPicture);
  serveDrawings(doors, 'posters', async name => {
    // A name such as "heart.ar" holds an icon and a language. Any language but "ar" gives the
    // English title.
    const [iconName, language] = name.split('.');
    const tile = packageBookedTiles.find(({ icon }) => icon === iconName);
    return tile && posterPicture({ icon: tile.icon, title: tile.title[language === 'ar' ? 'ar' : 'en'] });
  });
  serveDrawings(doors, 'banners', async name => {
    const [banner = '', language, form] = name.split('.');
    // Accepts only the object's own keys, so an inherited name such as "toString" isn't taken for
    // a banner. The cast below relies on this.
    if (!Object.hasOwn(banners, banner)) return undefined;
    return bannerPicture(banners[banner as BannerName], language === 'ar', form === 'tall');
  });
};
