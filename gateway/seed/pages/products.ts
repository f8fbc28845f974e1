import type { LocalizedText } from '../../refusals.ts';
import type { Block } from './blocks.ts';

const bestSellers = {
  id: 'best-sellers',
  type: 'collection',
  title: { en: 'Others often buy', ar: 'الأكثر طلبًا' },
  active: false,
};

/** The products that the user has saved for later. */
export const savedProducts: Block = ({ language }) => ({
  __component: 'block.products',
  title: { en: 'You saved these', ar: 'منتجات حفظتها' }[language],
  source: 'Recent Saved Products',
  displayType: 'Large',
});

/** This prefix of a brand's id requests all products of the brand. Without it, health products are left out. */
export const ALL_PRODUCTS_PREFIX = 'whole-';

/** Products of a category, a brand or a collection. If there are none, the app shows best sellers instead. */
export const products =
  (
    type: 'category' | 'brand' | 'collection',
    id: string,
    title: LocalizedText,
    displayType?: 'Large',
  ): Block =>
  ({ language }) => ({
    __component: 'block.products',
    title: title[language],
    source_type: type,
    source_id: id,
    displayType,
    viewAll: { showViewAllLink: true },
    fallBack: bestSellers,
  });
