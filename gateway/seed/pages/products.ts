import type { LocalizedText } from '../../refusals.ts';
import type { Block } from './blocks.ts';

const bestSellers = {
  id: 'best-sellers',
  type: 'collection',
  title: { en: 'Others often buy', ar: 'الأكثر طلبًا' },
  active: false,
};

/** What the person has saved for later. */
export const savedProducts: Block = ({ language }) => ({
  __component: 'block.products',
  title: { en: 'You saved these', ar: 'منتجات حفظتها' }[language],
  source: 'Recent Saved Products',
  displayType: 'Large',
});

/** Before the id of a brand: the row has all that is of it. Any other row of a brand is only an offer. */
export const ALL_PRODUCTS_PREFIX = 'whole-';

/** Products of a category, a brand or a set of the pharmacy's, with best sellers in their place where there are none. */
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
