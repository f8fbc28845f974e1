import { wares } from '../seed/pharmacy/catalogue.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';

const withMark =
  (mark: Ware['collections'][number]) =>
  ({ collections }: Ware) =>
    collections.includes(mark);
const isDiscounted = ({ reduction }: Ware) => reduction > 0;

/** The pharmacy's collections, by the names that URLs, carousels and offers use. */
const collections: Record<string, (product: Ware) => boolean> = {
  'best-sellers': withMark('best'),
  essentials: withMark('essential'),
  essential: withMark('essential'),
  trending: withMark('trend'),
  trend: withMark('trend'),
  'new-arrivals': withMark('new'),
  'top-deals': isDiscounted,
  deals: isDiscounted,
  bundle: ({ isBundled }) => isBundled,
};

export const isInCollection = (name: string, product: Ware) =>
  Object.hasOwn(collections, name) && collections[name]!(product);

export const getCollection = (name: string) => wares.filter(product => isInCollection(name, product));
