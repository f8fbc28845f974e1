import { assortment } from './assortment.ts';
import { makers } from './brands.ts';
import { lenses } from './lenses.ts';
import { signIn } from '../pages/pictures.ts';
import { splitRow, toProducts } from './rows.ts';
import { beauty } from './shelves/beauty.ts';
import { family } from './shelves/family.ts';
import { health } from './shelves/health.ts';
import { medicines } from './shelves/medicines.ts';
import { vitamins } from './shelves/vitamins.ts';
import { testProducts } from './testProducts.ts';
import type { Form, Shelf, Product } from './ware.ts';

export const shelves: Shelf[] = [];
export const allProducts: Product[] = [];

/**
 * Reads "## English | Arabic | sign", with a "#" for each level. On the lowest level the form of the packs stands in
 * place of the sign, and what else people call these things may follow.
 */
function addShelf(heading: string, above: Shelf[]) {
  const level = heading.indexOf(' ');
  const [en = '', ar = '', icon = '', searchTerms = ''] = splitRow(heading.slice(level));
  const parent = above[level - 2];
  const beside = level === 1 ? shelves.filter(shelf => !shelf.parent) : parent!.children;
  const shelf: Shelf = {
    id: `${parent?.id ?? ''}${beside.length + 1}`,
    name: { en, ar },
    searchTerms,
    level,
    icon: parent?.icon ?? signIn(icon),
    parent,
    children: [],
    form: level === 3 ? (icon as Form) : undefined,
  };
  parent?.children.push(shelf);
  shelves.push(shelf);
  return [...above.slice(0, level - 1), shelf];
}

/** "Maker | English | Arabic | size price, size price | purpose in English | in Arabic | marks" */
function addWares(row: string, shelf: Shelf, place: number) {
  const [maker, ...rest] = splitRow(row);
  const by = makers.find(({ name }) => name.en === maker)!;
  allProducts.push(...toProducts(rest, `${shelf.id}${place}`, by, shelf));
}

let path: Shelf[] = [];
let place = 0;
for (const row of [medicines, vitamins, beauty, family, health].join('').split('\n').filter(Boolean)) {
  if (row.startsWith('#')) {
    path = addShelf(row, path);
    place = 0;
  } else addWares(row, path.at(-1)!, ++place);
}
const shelfCalled = (id: string) => shelves.find(shelf => shelf.id === id)!;
allProducts.push(...assortment(shelfCalled), ...lenses(shelfCalled('622')), ...testProducts(shelfCalled('721')));

const known = new Map(allProducts.flatMap(ware => [ware, ...(ware.powers ?? [])]).map(ware => [ware.sku, ware]));

/** One thing, or one power of a lens. */
export const getProductBySku = (sku = '') => known.get(sku);
