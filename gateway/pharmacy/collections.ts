/*
 * Maps collection names to predicates over a product, used both to test one product and to filter
 * the whole catalogue. Names that share a predicate, such as `deals` and `top-deals`, give the
 * same products.
 */
import { allProducts } from '../seed/pharmacy/catalogue.ts';
import type { Product } from '../seed/pharmacy/product.ts';

const withMark =
  (mark: Product['collections'][number]) =>
  ({ collections }: Product) =>
    collections.includes(mark);
const isDiscounted = ({ reduction }: Product) => reduction > 0;

/** The pharmacy's collections, by the names that URLs, carousels and offers use. */
const collections: Record<string, (product: Product) => boolean> = {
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

/**
 * An unknown name matches nothing. Without the own-property check, a name such as `constructor`
 * would find an inherited function and call it.
 */
export const isInCollection = (name: string, product: Product) =>
  Object.hasOwn(collections, name) && collections[name]!(product);

export const getCollection = (name: string) => allProducts.filter(product => isInCollection(name, product));
