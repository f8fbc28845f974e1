import { wares } from '../seed/pharmacy/catalogue.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';

const marked =
  (mark: Ware['collections'][number]) =>
  ({ collections }: Ware) =>
    collections.includes(mark);
const isReduced = ({ reduction }: Ware) => reduction > 0;

/** The sets of things that the pharmacy has put together, by the names that addresses, carousels and offers have. */
const collections: Record<string, (ware: Ware) => boolean> = {
  'best-sellers': marked('best'),
  essentials: marked('essential'),
  essential: marked('essential'),
  trending: marked('trend'),
  trend: marked('trend'),
  'new-arrivals': marked('new'),
  'top-deals': isReduced,
  deals: isReduced,
  bundle: ({ isBundled }) => isBundled,
};

export const isIn = (name: string, ware: Ware) =>
  Object.hasOwn(collections, name) && collections[name]!(ware);

export const inCollection = (name: string) => wares.filter(ware => isIn(name, ware));
