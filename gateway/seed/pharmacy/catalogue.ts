import { toIconName } from '../pages/pictures.ts';
import { assortment } from './assortment.ts';
import { brands } from './brands.ts';
import { beauty } from './categories/beauty.ts';
import { family } from './categories/family.ts';
import { health } from './categories/health.ts';
import { medicines } from './categories/medicines.ts';
import { vitamins } from './categories/vitamins.ts';
import { lenses } from './lenses.ts';
import type { Form, Category, Product } from './product.ts';
import { splitRow, toProducts } from './rows.ts';
import { testProducts } from './testProducts.ts';

export const categories: Category[] = [];
export const allProducts: Product[] = [];

/**
 * Adds a category from a heading such as "## English | Arabic | icon". The number of "#" is the level. On the third and
 * lowest level, the form of the packs replaces the icon, and search terms can follow.
 */
function addCategory(heading: string, parents: Category[]) {
  const level = heading.indexOf(' ');
  const [en = '', ar = '', icon = '', searchTerms = ''] = splitRow(heading.slice(level));
  const parent = parents[level - 2];
  const siblings = level === 1 ? categories.filter(category => !category.parent) : parent!.children;
  const category: Category = {
    id: `${parent?.id ?? ''}${siblings.length + 1}`,
    name: { en, ar },
    searchTerms,
    level,
    icon: parent?.icon ?? toIconName(icon),
    parent,
    children: [],
    form: level === 3 ? (icon as Form) : undefined,
  };
  parent?.children.push(category);
  categories.push(category);
  return [...parents.slice(0, level - 1), category];
}

/**
 * Adds the products in a row: "Brand | English | Arabic | size price, size price | purpose in English | in Arabic |
 * marks".
 */
function addProducts(row: string, category: Category, index: number) {
  const [brandName, ...rest] = splitRow(row);
  const brand = brands.find(({ name }) => name.en === brandName)!;
  allProducts.push(...toProducts(rest, `${category.id}${index}`, brand, category));
}

let currentCategories: Category[] = [];
let productIndex = 0;
for (const row of [medicines, vitamins, beauty, family, health].join('').split('\n').filter(Boolean)) {
  if (row.startsWith('#')) {
    currentCategories = addCategory(row, currentCategories);
    productIndex = 0;
  } else addProducts(row, currentCategories.at(-1)!, ++productIndex);
}
const getCategory = (id: string) => categories.find(category => category.id === id)!;
allProducts.push(
  ...assortment(getCategory),
  ...lenses(getCategory('622')),
  ...testProducts(getCategory('721')),
);

const productsBySku = new Map(
  allProducts.flatMap(product => [product, ...(product.powers ?? [])]).map(product => [product.sku, product]),
);

/** Finds a product, or one power of a contact lens. */
export const getProductBySku = (sku = '') => productsBySku.get(sku);
