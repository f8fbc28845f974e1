import { parseQuery } from '../doctors/find.ts';
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { search, type TextMatcher } from '../search.ts';
import { brands } from '../seed/pharmacy/brands.ts';
import { categories, allProducts } from '../seed/pharmacy/catalogue.ts';
import type { Product } from '../seed/pharmacy/product.ts';
import { isInCollection } from './collections.ts';
import { getBarCode, getCategoryKey, getCategoryPath, priceOf } from './records.ts';
import { isExpress, isFlash } from './zones.ts';

const inBothLanguages = ({ en, ar }: LocalizedText) => `${en} ${ar}`;
const namesOf = ({ name, searchTerms = '' }: { name: LocalizedText; searchTerms?: string }) =>
  `${inBothLanguages(name)} ${searchTerms}`;

/** How well a product matches the search text; 0 if it doesn't match. */
function scoreOf(matches: TextMatcher, { brand, title, purpose, size, category }: Product) {
  const name = `${inBothLanguages(brand.name)} ${inBothLanguages(title)} ${size ? inBothLanguages(size) : ''}`;
  const categoryNames = getCategoryPath(category).map(namesOf);
  if (matches(name)) return 3;
  if (matches(name, ...categoryNames)) return 2;
  return matches(name, inBothLanguages(purpose), ...categoryNames) ? 1 : 0;
}

/** The products that match a search text, the best matches first. */
export const findProducts = (text: string) =>
  search(text, matches =>
    allProducts
      .map(product => ({ product, points: scoreOf(matches, product) }))
      .filter(result => result.points > 0)
      .sort((a, b) => b.points - a.points)
      .map(({ product }) => product),
  );

const findByName = <Entry extends { name: LocalizedText }>(text: string, entries: readonly Entry[]) =>
  search(text, matches => entries.filter(entry => matches(namesOf(entry))));
export const findCategories = (text: string) => findByName(text, categories);
export const findBrands = (text: string) => findByName(text, brands);

/** The number of letters that have to change to turn one word into the other. */
function editDistance(a: string, b: string) {
  let row = Array.from({ length: b.length + 1 }, (_, index) => index);
  [...a].forEach((letter, rowIndex) => {
    const next = [rowIndex + 1];
    for (let index = 1; index <= b.length; index++)
      next[index] = Math.min(
        next[index - 1]! + 1,
        row[index]! + 1,
        row[index - 1]! + (letter === b[index - 1] ? 0 : 1),
      );
    row = next;
  });
  return row[b.length]!;
}

/** Names that are spelt almost like the search text. */
export function findSimilarNames(text: string, translate: (text: LocalizedText) => string) {
  const names = new Set(
    [...brands.map(({ name }) => name), ...allProducts.map(({ title }) => title)].map(translate),
  );
  const searchText = text.toLowerCase().trim();
  const maxDistance = searchText.length > 5 ? 2 : 1;
  return [...names]
    .map(name => ({
      name,
      // For a longer name, a match of its first word is enough.
      distance: Math.min(
        ...[name, name.split(' ')[0]!].map(part => editDistance(searchText, part.toLowerCase())),
      ),
    }))
    .filter(({ distance }) => distance <= maxDistance)
    .sort((a, b) => a.distance - b.distance)
    .slice(0, 3)
    .map(({ name }) => name);
}

/** Whether a product has the value of a filter. */
const filters: Record<string, (product: Product, value: string, call: VisitorCall) => boolean> = {
  categoryPath: ({ category }, value) => getCategoryKey(category).startsWith(value),
  brand: ({ brand }, value) => brand.id === value,
  price(product, value, call) {
    const [low = 0, high = Infinity] = value.split(',').map(Number);
    const price = priceOf(call, product);
    return price >= low && price <= high;
  },
  // Bar codes can be written with an additional zero at the beginning.
  barCode: (product, value) => getBarCode(product) === value.replace(/^0+/, ''),
  delivery: (product, value, call) => isExpress(call, product) === (value === 'express'),
  express_bool: (product, value, call) => isExpress(call, product) === (value === 'true'),
  isFlash: (product, value, call) => isFlash(call, product) === (value === 'true'),
  form: ({ form }, value) => form === value,
  offerType: (product, value) => isInCollection(value, product),
};

/** The selected values of each filter. A filter may be in the query once with all values, or once for each. */
export function getSelectedFilters({ query }: VisitorCall) {
  const selected = new Map<string, string[]>();
  for (const { key, values } of parseQuery(query.q))
    selected.set(key, [...(selected.get(key) ?? []), ...values]);
  return selected;
}

/** The products that match all selected filters, except for `ignoredFilter`. */
export const applyFilters = (products: Product[], call: VisitorCall, ignoredFilter?: string) =>
  [...getSelectedFilters(call)].reduce(
    (remaining, [key, values]) =>
      filters[key] && values.length && key !== ignoredFilter
        ? remaining.filter(product => values.some(value => filters[key]!(product, value, call)))
        : remaining,
    products,
  );

const comparators: Record<string, (call: VisitorCall) => (a: Product, b: Product) => number> = {
  cheapest: call => (a, b) => priceOf(call, a) - priceOf(call, b),
  dearest: call => (a, b) => priceOf(call, b) - priceOf(call, a),
  offers: () => (a, b) => b.reduction - a.reduction,
};

/** Sorts the products if the query contains an order. */
export function sortProducts(products: Product[], call: VisitorCall) {
  const sortKey = getSelectedFilters(call).get('sort')?.[0] ?? '';
  const comparator = Object.hasOwn(comparators, sortKey) && comparators[sortKey]!(call);
  return comparator ? [...products].sort(comparator) : products;
}
