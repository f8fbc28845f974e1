import { makers, type Maker } from './brands.ts';
import { stableRandom } from './stableRandom.ts';
import { kinds } from './kinds.ts';
import { splitRow, toProducts } from './rows.ts';
import type { Shelf } from './ware.ts';

const table = kinds
  .trim()
  .split('\n')
  .map(row => {
    const [, shelfId = '', rest = ''] = /^(\d+) (.*)$/.exec(row)!;
    const [en = '', ar = '', sizes = '', why = '', whyArabic = '', marks = '', sorts = ''] = splitRow(rest);
    const titles = sorts
      ? sorts.split(', ').map(sort => {
          const [name, arabic] = sort.split('=');
          return [`${en}, ${name}`, `${ar} ${arabic}`];
        })
      : [[en, ar]];
    return { shelfId, titles, rest: [sizes, why, whyArabic], marks };
  });

/** Marks for a product: some are reduced, come in packs or are running out. */
function marksFor(line: string) {
  const offer = stableRandom(line, 9) === 0 ? `-${10 + 5 * stableRandom(line, 4)}` : '';
  const pack = !offer && stableRandom(`pack ${line}`, 8) === 0 ? 'bundle' : '';
  const supply = ['out', 'low', 'low', 'low'][stableRandom(`supply ${line}`, 32)] ?? '';
  return `${offer} ${pack} ${supply}`;
}

const fillsArea = ({ standardRange }: Maker, shelfId: string) => standardRange?.shelfIds.split(' ').includes(shelfId[0]!);

/** What every maker of its kind has, so that lists are as long as in a real shop. */
export function assortment(shelfCalled: (id: string) => Shelf) {
  const places: Record<string, number> = {};
  return table.flatMap(({ shelfId, titles, rest, marks }) =>
    makers
      .filter(maker => fillsArea(maker, shelfId))
      .flatMap(maker =>
        titles.flatMap(title => {
          places[shelfId] = (places[shelfId] ?? 99) + 1;
          const line = shelfId + places[shelfId];
          const row = [...title, ...rest, `${marks} ${marksFor(line)}`] as string[];
          return toProducts(row, line, maker, shelfCalled(shelfId), maker.standardRange!.priceFactor);
        }),
      ),
  );
}
