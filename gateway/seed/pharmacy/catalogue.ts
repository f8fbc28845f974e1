import { toIconName } from '../pages/pictures.ts';
import { assortment } from './assortment.ts';
import { makers } from './brands.ts';
import { lenses } from './lenses.ts';
import type { Form, Shelf, Product } from './product.ts';
import { splitRow, toProducts } from './rows.ts';
import { beauty } from './shelves/beauty.ts';
import { family } from './shelves/family.ts';
import { health } from './shelves/health.ts';
import { medicines } from './shelves/medicines.ts';
import { vitamins } from './shelves/vitamins.ts';
import { testProducts } from './testProducts.ts';

export const shelves: Shelf[] = [];
export const allProducts: Product[] = [];

/**
 * Adds a shelf from a heading such as "## English | Arabic | icon". The number of "#" is the level. On the third and
 * lowest level, the form of the packs replaces the icon, and search terms can follow.
 */
function addShelf(heading: string, parents: Shelf[]) {
  const level = heading.indexOf(' ');
  const [en = '', ar = '', icon = '', searchTerms = ''] = splitRow(heading.slice(level));
  const parent = parents[level - 2];
  const siblings = level === 1 ? shelves.filter(shelf => !shelf.parent) : parent!.children;
  const shelf: Shelf = {
    id: `${parent?.id ?? ''}${siblings.length + 1}`,
    name: { en, ar },
    searchTerms,
    level,
    icon: parent?.icon ?? toIconName(icon),
    parent,
    children: [],
    form: level === 3 ? (icon as Form) : undefined,
  };
  parent?.children.push(shelf);
  shelves.push(shelf);
  return [...parents.slice(0, level - 1), shelf];
}

/**
 * Adds the products in a row: "Maker | English | Arabic | size price, size price | purpose in English | in Arabic |
 * marks".
 */
function addProducts(row: string, shelf: Shelf, index: number) {
  const [makerName, ...rest] = splitRow(row);
  const maker = makers.find(({ name }) => name.en === makerName)!;
  allProducts.push(...toProducts(rest, `${shelf.id}${index}`, maker, shelf));
}

let currentShelves: Shelf[] = [];
let productIndex = 0;
for (const row of [medicines, vitamins, beauty, family, health].join('').split('\n').filter(Boolean)) {
  if (row.startsWith('#')) {
    currentShelves = addShelf(row, currentShelves);
    productIndex = 0;
  } else addProducts(row, currentShelves.at(-1)!, ++productIndex);
}
const getShelf = (id: string) => shelves.find(shelf => shelf.id === id)!;
allProducts.push(...assortment(getShelf), ...lenses(getShelf('622')), ...testProducts(getShelf('721')));

const productsBySku = new Map(
  allProducts.flatMap(product => [product, ...(product.powers ?? [])]).map(product => [product.sku, product]),
);

/** Finds a product, or one power of a contact lens. */
export const getProductBySku = (sku = '') => productsBySku.get(sku);
