import { makers, type Maker } from './brands.ts';
import type { Shelf } from './product.ts';
import { splitRow, toProducts } from './rows.ts';
import { stableRandom } from './stableRandom.ts';
import { standardProducts } from './standardProducts.ts';

const productTypes = standardProducts
  .trim()
  .split('\n')
  .map(row => {
    const [, shelfId = '', rest = ''] = /^(\d+) (.*)$/.exec(row)!;
    const [en = '', ar = '', sizes = '', purpose = '', purposeInArabic = '', marks = '', variants = ''] =
      splitRow(rest);
    const titles = variants
      ? variants.split(', ').map(variant => {
          const [name, arabic] = variant.split('=');
          return [`${en}, ${name}`, `${ar} ${arabic}`];
        })
      : [[en, ar]];
    return { shelfId, titles, rest: [sizes, purpose, purposeInArabic], marks };
  });

/** Marks that make some products reduced, sold in bundles, or nearly out of stock. */
function getMarks(variantGroupId: string) {
  const discount =
    stableRandom(variantGroupId, 9) === 0 ? `-${10 + 5 * stableRandom(variantGroupId, 4)}` : '';
  const bundle = !discount && stableRandom(`pack ${variantGroupId}`, 8) === 0 ? 'bundle' : '';
  const supply = ['out', 'low', 'low', 'low'][stableRandom(`supply ${variantGroupId}`, 32)] ?? '';
  return `${discount} ${bundle} ${supply}`;
}

const sellsOnShelf = ({ standardRange }: Maker, shelfId: string) =>
  standardRange?.shelfIds.split(' ').includes(shelfId[0]!);

/** The usual products of each maker, so that lists are as long as in a real shop. */
export function assortment(getShelf: (id: string) => Shelf) {
  const lineNumbers: Record<string, number> = {};
  return productTypes.flatMap(({ shelfId, titles, rest, marks }) =>
    makers
      .filter(maker => sellsOnShelf(maker, shelfId))
      .flatMap(maker =>
        titles.flatMap(title => {
          lineNumbers[shelfId] = (lineNumbers[shelfId] ?? 99) + 1;
          const variantGroupId = shelfId + lineNumbers[shelfId];
          const row = [...title, ...rest, `${marks} ${getMarks(variantGroupId)}`] as string[];
          return toProducts(row, variantGroupId, maker, getShelf(shelfId), maker.standardRange!.priceFactor);
        }),
      ),
  );
}
