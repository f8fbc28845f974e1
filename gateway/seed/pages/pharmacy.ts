import { makers } from '../pharmacy/brands.ts';
import { shelves } from '../pharmacy/catalogue.ts';
import { offers, type OfferName } from '../pharmacy/offers.ts';
import type { Words } from '../../refusals.ts';
import { finding, type Block } from './blocks.ts';
import { products } from './products.ts';

interface Item {
  /** Of its drawing. */
  id: string;
  title: Words;
  page: string;
}

/** Pictures that the pharmacy draws. Each leads to a content page. */
const pictures =
  (kind: string, folder: string, items: readonly Item[], heading?: Words): Block =>
  ({ origin, language }) => ({
    __component: kind,
    title: heading?.[language],
    media: items.map(({ id, title, page }) => ({
      id,
      title: title[language],
      mobileLink: `onevelmo://core/lp/${page}`,
      mobile: { url: `${origin}/static/${folder}/${id}${folder === 'offers' ? `.${language}` : ''}.svg` },
    })),
  });

const offer = (id: OfferName, page: string): Item => ({ id, title: offers[id].title, page });
const whole = shelves.filter(({ parent }) => !parent);
const promoted = makers.filter(({ isPromoted }) => isPromoted);

/** What the pharmacy opens with. */
export const pharmacyHome = {
  title: { en: 'Pharmacy', ar: 'الصيدلية' },
  blocks: [
    pictures('banner.hero-carousel', 'offers', [
      offer('deals', 'deals'),
      offer('vitamins', 'shelf-2'),
      offer('sun', 'shelf-3'),
      offer('baby', 'shelf-5'),
    ]),
    pictures(
      'grid.eight-in-one',
      'shelves',
      whole.map(({ id, name }) => ({ id, title: name, page: `shelf-${id}` })),
      { en: 'What are you looking for?', ar: 'عمّ تبحث؟' },
    ),
    products('collection', 'top-deals', { en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' }, 'Large'),
    products('collection', 'best-sellers', { en: 'What others love', ar: 'الأكثر مبيعًا' }),
    finding('referral'),
    pictures(
      'grid.six-in-one',
      'brands',
      promoted.slice(0, 6).map(({ id, name }) => ({ id, title: name, page: `brand-${id}` })),
      { en: 'Brands', ar: 'العلامات التجارية' },
    ),
    products('collection', 'new-arrivals', { en: 'New', ar: 'وصل حديثًا' }),
  ],
};

/** "shelf-2" shows what stands there, row by row; "brand-501" what somebody makes. */
export function pharmacyPart(slug: string) {
  const [kind, id] = slug.split('-');
  if (kind === 'brand') {
    const maker = makers.find(known => known.id === id);
    return maker && { title: maker.name, blocks: [products('brand', maker.id, maker.name, 'Large')] };
  }
  const shelf = kind === 'shelf' && whole.find(known => known.id === id);
  return (
    shelf && {
      title: shelf.name,
      blocks: shelf.below.map(({ id: part, name }) => products('category', part, name, 'Large')),
    }
  );
}
