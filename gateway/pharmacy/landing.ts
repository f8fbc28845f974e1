/*
 * Turns the short page definitions below into the sections that a pharmacy landing page shows, and
 * picks a product theme for a medical speciality. A page definition holds only ids and names.
 * `getPharmacyPage` resolves them through `offerItem` and `categoryItem` with the current call,
 * then reshapes the results into banners, tiles, carousels and a grid. `getThemeForSpeciality`
 * works apart from this, on its own table of themes. Both only read seed data and constants, so
 * neither depends on an earlier call.
 */
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { specialities } from '../seed/doctors/specialities.ts';
import { brands } from '../seed/pharmacy/brands.ts';
import { categories } from '../seed/pharmacy/catalogue.ts';
import type { OfferName } from '../seed/pharmacy/offers.ts';
import { offerItem, categoryItem } from './records.ts';

interface Page {
  name: LocalizedText;
  offers: OfferName[];
  /** Categories that are shown as tiles. `rows` are those whose products are shown in a carousel. */
  tiles: string[];
  rows: string[];
  /**
   * English brand names, which have to equal `name.en` in the seed exactly. A name without a match
   * adds no carousel and raises no error.
   */
  brands?: string[];
  /** Shows the tiles in two rows that scroll sideways, with a link to all categories. */
  hasList?: boolean;
  /** A category whose products are shown in a grid with two columns. */
  grid?: string;
}

/** Pages of the pharmacy that editors have composed. */
const pages: Record<string, Page> = {
  deals: {
    name: { en: 'Offers', ar: 'العروض' },
    offers: ['deals', 'basics', 'vitamins'],
    tiles: ['21', '31', '51', '61', '71', '32'],
    rows: ['21', '31', '61'],
    brands: ['Pellio Basics'],
  },
  summer: {
    name: { en: 'Summer', ar: 'الصيف' },
    offers: ['sun', 'vitamins'],
    tiles: ['32', '33', '31', '41', '22', '72'],
    rows: ['321', '322', '222'],
    hasList: true,
    grid: '331',
  },
  baby: {
    name: { en: 'Mother and baby', ar: 'الأم والطفل' },
    offers: ['baby'],
    tiles: ['51', '52', '53'],
    rows: ['511', '512'],
    brands: ['Barakid'],
  },
};

export function getPharmacyPage(call: VisitorCall, slug: string) {
  // The slug comes from the caller, so only own keys count: a slug such as `toString` would
  // otherwise find a member inherited from `Object.prototype`.
  const page = Object.hasOwn(pages, slug) ? pages[slug]! : undefined;
  if (!page) return undefined;
  const { translate } = call;
  // Every category id in `pages` has to exist in `categories`, because the `!` hides a failed
  // search from the type checker.
  const toCategoryItem = (id: string) =>
    categoryItem(
      call,
      categories.find(category => category.id === id)!,
    );
  // `source` carries the id of the category or brand. The row holds no products itself, only this
  // id and a page size.
  const toRow = (title: string, link: string, source: object) => ({
    ...source,
    title,
    visible: true,
    pageSize: 10,
    viewAllRedirectNative: link,
  });
  // The key of the tiles depends on `hasList`: `summer` gets `categoryList`, `deals` and `baby`
  // get `categoryListGrid`. Category carousels come before those of brands, which follow the order
  // of the seed, not of `page.brands`. Without a `grid`, `productGrid` is still there, with an
  // empty `items`.
  return {
    metaDetails: { name: translate(page.name) },
    banners: {
      position: 1,
      visible: true,
      items: page.offers
        .map(offer => offerItem(call, offer))
        .map(({ name, mobile, redirectionUrl }) => ({
          name,
          imageUrlNative: mobile,
          redirectNative: redirectionUrl,
        })),
    },
    [page.hasList ? 'categoryList' : 'categoryListGrid']: {
      position: 2,
      visible: true,
      title: translate({ en: 'Categories', ar: 'الفئات' }),
      viewAllRedirectNative: page.hasList ? 'online-pharmacy/c/all' : '',
      items: page.tiles.map(toCategoryItem).map(({ id, name, image, appNavigationURL }) => ({
        categoryId: id,
        name,
        image,
        redirectNative: appNavigationURL,
      })),
    },
    productCarousels: {
      position: 3,
      visible: true,
      items: [
        ...page.rows
          .map(toCategoryItem)
          .map(({ id, name, appNavigationURL }) => toRow(name, appNavigationURL, { categoryId: id })),
        ...brands
          .filter(({ name }) => page.brands?.includes(name.en))
          .map(({ id, name }) =>
            toRow(translate(name), `onevelmo://online-pharmacy/brand/${id}`, { brandId: id }),
          ),
      ],
    },
    productGrid: {
      position: 4,
      visible: true,
      items: [page.grid]
        .filter(id => id !== undefined)
        .map(toCategoryItem)
        .map(({ id, name, appNavigationURL }) => toRow(name, appNavigationURL, { categoryId: id })),
    },
  };
}

interface Theme {
  title: LocalizedText;
  categoryId: string;
  /**
   * Left out where no offer belongs to the theme, as for the heart, so callers have to handle its
   * absence.
   */
  offer?: OfferName;
}

const childrenTheme: Theme = {
  title: { en: 'For your child', ar: 'لطفلك' },
  categoryId: '51',
  offer: 'baby',
};
const skinTheme: Theme = { title: { en: 'For your skin', ar: 'لبشرتك' }, categoryId: '31', offer: 'sun' };
const heartTheme: Theme = { title: { en: 'For your heart', ar: 'لقلبك' }, categoryId: '711' };
/**
 * Used both for a name that matches no speciality and for a speciality that has no entry in
 * `themes`.
 */
const defaultTheme: Theme = {
  title: { en: 'Good to have at home', ar: 'مفيدة في كل بيت' },
  categoryId: '72',
  offer: 'basics',
};

/** The theme for each speciality, by its English name in lower case. */
const themes: Record<string, Theme> = {
  pediatrics: childrenTheme,
  dermatology: skinTheme,
  cardiology: heartTheme,
  ophthalmology: { title: { en: 'For your eyes', ar: 'لعينيك' }, categoryId: '62' },
  dentistry: { title: { en: 'For your teeth', ar: 'لأسنانك' }, categoryId: '61' },
  orthopaedics: { title: { en: 'Support where it hurts', ar: 'دعم لموضع الألم' }, categoryId: '731' },
  'obstetrics and gynaecology': {
    title: { en: 'For mothers', ar: 'للأمهات' },
    categoryId: '53',
    offer: 'baby',
  },
};

/** The theme for a speciality, which can be given in either language. */
export function getThemeForSpeciality(key = '') {
  const name = key.toLowerCase();
  // An Arabic name is first traced to its speciality, since `themes` is keyed by the English name
  // alone.
  const speciality = specialities.find(({ en, ar }) => en.toLowerCase() === name || ar === name);
  return themes[speciality?.en.toLowerCase() ?? ''] ?? defaultTheme;
}
