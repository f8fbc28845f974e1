/*
 * Builds the pharmacy's home page, and pages for single categories and brands on request. The home
 * page is a constant, while getCategoryOrBrandPage reads the kind and the id from a slug and
 * assembles a page from the seed data. Both give a title in two languages and a list of blocks
 * that wait for the page context. Only top categories appear in the picture row and have a "shelf"
 * page, because both rely on the same filtered list.
 */
import type { LocalizedText } from '../../refusals.ts';
import { brands } from '../pharmacy/brands.ts';
import { categories } from '../pharmacy/catalogue.ts';
import { deliveryOffers, offers, type OfferName } from '../pharmacy/offers.ts';
import { grid, type Block } from './blocks.ts';
import { products, savedProducts, ALL_PRODUCTS_PREFIX } from './products.ts';
import { shopTiles } from './tiles.ts';

/**
 * One picture in a carousel. It holds both languages, and the block picks one when it gets its
 * context.
 */
interface Item {
  /** The name of the picture. */
  id: string;
  title: LocalizedText;
  /** Another text in the picture. */
  text?: LocalizedText;
  page: string;
}

/** Pictures that the gateway draws, with their links. */
const pictures =
  (kind: string, folder: string, items: readonly Item[], heading?: LocalizedText): Block =>
  ({ origin, language }) => ({
    __component: kind,
    title: heading?.[language],
    media: items.map(({ id, title, text, page }) => ({
      id,
      title: title[language],
      subTitle: text?.[language],
      mobileLink: `onevelmo://${page}`,
      mobile: { url: `${origin}/static/${folder}/${id}${folder === 'offers' ? `.${language}` : ''}.svg` },
    })),
  });

/**
 * Takes both texts from the offers table, so only the target page is given here. The id is also
 * the file name: "deals" in English gives /static/offers/deals.en.svg, as pictures adds the
 * language for the folder "offers" only.
 */
const offer = (id: OfferName, page: string): Item => ({
  id,
  title: offers[id].title,
  text: offers[id].text,
  page,
});
/**
 * A category without a parent counts as a top one. The list is computed once, at loading, and
 * keeps the catalogue's order.
 */
const topCategories = categories.filter(({ parent }) => !parent);

/** The pharmacy's top categories, with a link to all of them. */
const categoryPictures: Block = ({ origin, language }) => ({
  __component: 'block.categories',
  source_type: 'pharmacy_featured_categories',
  title: language === 'ar' ? 'عمّ تبحث؟' : 'What are you looking for?',
  showTitle: true,
  viewAll: { showViewAllLink: true },
  media: topCategories.map(({ id, name }) => ({
    id,
    title: name[language],
    mobileLink: id,
    mobile: { url: `${origin}/static/shelves/${id}.svg` },
  })),
});

/**
 * Gives only a heading and the link to everything, with no entries. Unlike the helper of the same
 * name in blocks.ts, this one serves just the two kinds in its signature.
 */
const dynamicBlock =
  (kind: 'brands' | 'promotions', title: LocalizedText): Block =>
  ({ language }) => ({
    __component: `block.${kind}`,
    title: title[language],
    viewAll: { showViewAllLink: true },
  });

/** Two banners about the delivery times. The app shows the one for the user's zone. */
const delivery: Block = ({ origin, language }) => ({
  __component: 'banner.express-banner',
  name: { en: 'Delivery to your door', ar: 'التوصيل إلى باب منزلك' }[language],
  expressImageMobile: `${origin}/static/offers/express.${language}.svg`,
  expressDeepLink: `online-pharmacy${deliveryOffers.express.link}`,
  standardImageMobile: `${origin}/static/offers/standard.${language}.svg`,
  standardDeepLink: `online-pharmacy${deliveryOffers.standard.link}`,
});

/** Asks users to invite friends. */
const invitation: Block = () => ({ __component: 'block.referral' });

/** The home page of the pharmacy. */
export const pharmacyHome = {
  title: { en: 'Pharmacy', ar: 'الصيدلية' },
  blocks: [
    pictures('banner.hero-carousel', 'offers', [
      offer('deals', 'online-pharmacy/lp/deals'),
      offer('vitamins', 'online-pharmacy/c/21'),
      offer('sun', 'online-pharmacy/landing/summer'),
      offer('baby', 'online-pharmacy/landing/baby'),
    ]),
    categoryPictures,
    grid('three-in-one', 'green', shopTiles),
    delivery,
    () => ({ __component: 'block.prescription' }),
    products('collection', 'top-deals', { en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' }, 'Large'),
    savedProducts,
    products('collection', 'best-sellers', { en: 'What others love', ar: 'الأكثر مبيعًا' }),
    invitation,
    dynamicBlock('promotions', { en: 'With a coupon', ar: 'مع قسيمة' }),
    dynamicBlock('brands', { en: 'Brands', ar: 'العلامات التجارية' }),
    products('collection', 'new-arrivals', { en: 'New', ar: 'وصل حديثًا' }),
  ],
};

/**
 * The page "shelf-2" has a row for each subcategory of category 2, and "brand-501" has the products of brand 501.
 */
export function getCategoryOrBrandPage(slug: string) {
  // Only the first two pieces count: "shelf-2" gives "shelf" and "2". An id that contains a hyphen
  // would be cut short, and a slug without a hyphen leaves the id undefined, which matches
  // nothing.
  const [kind, id] = slug.split('-');
  if (kind === 'brand') {
    const brand = brands.find(candidate => candidate.id === id);
    // An unknown brand yields undefined. For brand 501 the block asks for whole-501, so health
    // products are included, whereas the deals page passes the bare id 501.
    return (
      brand && {
        title: brand.name,
        blocks: [products('brand', ALL_PRODUCTS_PREFIX + brand.id, brand.name, 'Large')],
      }
    );
  }
  // This is false for any other kind and undefined for an unknown id, so callers have to test for
  // a falsy result and not for undefined alone. The id of a subcategory finds nothing here.
  const category = kind === 'shelf' && topCategories.find(candidate => candidate.id === id);
  // The inner id is the subcategory's and hides the one from the slug. A category with no children
  // gives a page with a title and no blocks.
  return (
    category && {
      title: category.name,
      blocks: category.children.map(({ id, name }) => products('category', id, name, 'Large')),
    }
  );
}
