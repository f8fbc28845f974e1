import { readQuery } from '../doctors/find.ts';
import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import { search, type Fits } from '../search.ts';
import { makers } from '../seed/pharmacy/brands.ts';
import { shelves, wares } from '../seed/pharmacy/catalogue.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';
import { isIn } from './collections.ts';
import { barCodeOf, keyOf, pathTo, priceOf } from './records.ts';
import { isExpress, isFlash } from './zones.ts';

const both = ({ en, ar }: Words) => `${en} ${ar}`;
const calledIn = ({ name, also = '' }: { name: Words; also?: string }) => `${both(name)} ${also}`;

/** How well a thing fits what is typed; 0 if not at all. */
function points(fits: Fits, { maker, title, purpose, size, shelf }: Ware) {
  const name = `${both(maker.name)} ${both(title)} ${size ? both(size) : ''}`;
  const places = pathTo(shelf).map(calledIn);
  if (fits(name)) return 3;
  if (fits(name, ...places)) return 2;
  return fits(name, both(purpose), ...places) ? 1 : 0;
}

/** What somebody finds who types this, the best first. */
export const findWares = (text: string) =>
  search(text, fits =>
    wares
      .map(ware => ({ ware, points: points(fits, ware) }))
      .filter(found => found.points > 0)
      .sort((a, b) => b.points - a.points)
      .map(({ ware }) => ware),
  );

const named = <Named extends { name: Words }>(text: string, among: readonly Named[]) =>
  search(text, fits => among.filter(one => fits(calledIn(one))));
export const findShelves = (text: string) => named(text, shelves);
export const findMakers = (text: string) => named(text, makers);

/** How many letters have to be changed to make one word of the other. */
function distance(a: string, b: string) {
  let row = Array.from({ length: b.length + 1 }, (_, place) => place);
  [...a].forEach((letter, line) => {
    const next = [line + 1];
    for (let place = 1; place <= b.length; place++)
      next[place] = Math.min(
        next[place - 1]! + 1,
        row[place]! + 1,
        row[place - 1]! + (letter === b[place - 1] ? 0 : 1),
      );
    row = next;
  });
  return row[b.length]!;
}

/** Names that are written nearly as what was typed. */
export function nearlyCalled(text: string, say: (words: Words) => string) {
  const names = new Set([...makers.map(({ name }) => name), ...wares.map(({ title }) => title)].map(say));
  const typed = text.toLowerCase().trim();
  const furthest = typed.length > 5 ? 2 : 1;
  return [...names]
    .map(name => ({
      name,
      // Of a longer name its first word is enough.
      far: Math.min(...[name, name.split(' ')[0]!].map(part => distance(typed, part.toLowerCase()))),
    }))
    .filter(({ far }) => far <= furthest)
    .sort((a, b) => a.far - b.far)
    .slice(0, 3)
    .map(({ name }) => name);
}

/** What the terms of a query ask of a thing. */
const terms: Record<string, (ware: Ware, wanted: string, call: VisitorCall) => boolean> = {
  categoryPath: ({ shelf }, wanted) => keyOf(shelf).startsWith(wanted),
  brand: ({ maker }, wanted) => maker.id === wanted,
  price(ware, wanted, call) {
    const [low = 0, high = Infinity] = wanted.split(',').map(Number);
    const price = priceOf(call, ware);
    return price >= low && price <= high;
  },
  // Codes of 12 and of 14 digits are the same with a nought less or more.
  barCode: (ware, wanted) => barCodeOf(ware) === wanted.replace(/^0+/, ''),
  delivery: (ware, wanted, call) => isExpress(call, ware) === (wanted === 'express'),
  express_bool: (ware, wanted, call) => isExpress(call, ware) === (wanted === 'true'),
  isFlash: (ware, wanted, call) => isFlash(call, ware) === (wanted === 'true'),
  form: ({ form }, wanted) => form === wanted,
  offerType: (ware, wanted) => isIn(wanted, ware),
};

/** What the query asks for, by key. A key may come once with several values, or once for each. */
export function chosenIn({ query }: VisitorCall) {
  const chosen = new Map<string, string[]>();
  for (const { key, values } of readQuery(query.q)) chosen.set(key, [...(chosen.get(key) ?? []), ...values]);
  return chosen;
}

/** Keeps the products that have one of the wanted values for each key, leaving out the key `except`. */
export const narrow = (among: Ware[], call: VisitorCall, except?: string) =>
  [...chosenIn(call)].reduce(
    (left, [key, values]) =>
      terms[key] && values.length && key !== except
        ? left.filter(ware => values.some(wanted => terms[key]!(ware, wanted, call)))
        : left,
    among,
  );

const orders: Record<string, (call: VisitorCall) => (a: Ware, b: Ware) => number> = {
  cheapest: call => (a, b) => priceOf(call, a) - priceOf(call, b),
  dearest: call => (a, b) => priceOf(call, b) - priceOf(call, a),
  offers: () => (a, b) => b.reduction - a.reduction,
};

/** Sorts the products if the query says how. */
export function sorted(among: Ware[], call: VisitorCall) {
  const wanted = chosenIn(call).get('sort')?.[0] ?? '';
  const order = Object.hasOwn(orders, wanted) && orders[wanted]!(call);
  return order ? [...among].sort(order) : among;
}
