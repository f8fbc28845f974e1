import { assortment } from './assortment.ts';
import { makers } from './brands.ts';
import { lenses } from './lenses.ts';
import { signIn } from '../pages/pictures.ts';
import { cells, sizesOf } from './rows.ts';
import { beauty } from './shelves/beauty.ts';
import { family } from './shelves/family.ts';
import { health } from './shelves/health.ts';
import { medicines } from './shelves/medicines.ts';
import { vitamins } from './shelves/vitamins.ts';
import { trials } from './trials.ts';
import type { Form, Shelf, Ware } from './ware.ts';

export const shelves: Shelf[] = [];
export const wares: Ware[] = [];

/**
 * Reads "## English | Arabic | sign", with a "#" for each level. On the lowest level the form of the packs stands in
 * place of the sign, and what else people call these things may follow.
 */
function addShelf(heading: string, above: Shelf[]) {
  const level = heading.indexOf(' ');
  const [en = '', ar = '', icon = '', also = ''] = cells(heading.slice(level));
  const parent = above[level - 2];
  const beside = level === 1 ? shelves.filter(shelf => !shelf.parent) : parent!.below;
  const shelf: Shelf = {
    id: `${parent?.id ?? ''}${beside.length + 1}`,
    name: { en, ar },
    also,
    level,
    icon: parent?.icon ?? signIn(icon),
    parent,
    below: [],
    form: level === 3 ? (icon as Form) : undefined,
  };
  parent?.below.push(shelf);
  shelves.push(shelf);
  return [...above.slice(0, level - 1), shelf];
}

/** "Maker | English | Arabic | size price, size price | purpose in English | in Arabic | marks" */
function addWares(row: string, shelf: Shelf, place: number) {
  const [maker, ...rest] = cells(row);
  const by = makers.find(({ name }) => name.en === maker)!;
  wares.push(...sizesOf(rest, `${shelf.id}${place}`, by, shelf));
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
wares.push(...assortment(shelfCalled), ...lenses(shelfCalled('622')), ...trials(shelfCalled('721')));

const known = new Map(wares.flatMap(ware => [ware, ...(ware.powers ?? [])]).map(ware => [ware.sku, ware]));

/** One thing, or one power of a lens. */
export const wareCalled = (sku = '') => known.get(sku);
