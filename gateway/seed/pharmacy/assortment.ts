/*
 * Multiplies a list of brandless product types by the brands whose range covers their top
 * category, and passes a finished row for each combination to toProducts. The types are parsed
 * once on import; assortment then numbers the combinations within each category, and that number
 * also seeds the marks. The order of types, brands and variants therefore decides ids and marks:
 * an insertion shifts the later ones in its category.
 */
import { brands, type Brand } from './brands.ts';
import type { Category } from './product.ts';
import { splitRow, toProducts } from './rows.ts';
import { stableRandom } from './stableRandom.ts';
import { standardProducts } from './standardProducts.ts';

const productTypes = standardProducts
  .trim()
  .split('\n')
  .map(row => {
    const [, categoryId = '', rest = ''] = /^(\d+) (.*)$/.exec(row)!;
    const [en = '', ar = '', sizes = '', purpose = '', purposeInArabic = '', marks = '', variants = ''] =
      splitRow(rest);
    // Variants are written "English=Arabic", separated by ", ". A type "Soap" with "Rose=ورد" gets
    // the English title "Soap, Rose", while the Arabic word follows its title after a space.
    const titles = variants
      ? variants.split(', ').map(variant => {
          const [name, arabic] = variant.split('=');
          return [`${en}, ${name}`, `${ar} ${arabic}`];
        })
      : [[en, ar]];
    return { categoryId, titles, rest: [sizes, purpose, purposeInArabic], marks };
  });

/** Marks that make some products reduced, sold in bundles, or nearly out of stock. */
function getMarks(variantGroupId: string) {
  const discount =
    stableRandom(variantGroupId, 9) === 0 ? `-${10 + 5 * stableRandom(variantGroupId, 4)}` : '';
  const bundle = !discount && stableRandom(`pack ${variantGroupId}`, 8) === 0 ? 'bundle' : '';
  // Results 0 to 3 pick an entry, so 0 means "out" and 1 to 3 mean "low"; a higher result finds
  // nothing and leaves the mark empty.
  const supply = ['out', 'low', 'low', 'low'][stableRandom(`supply ${variantGroupId}`, 32)] ?? '';
  return `${discount} ${bundle} ${supply}`;
}

/**
 * Compares just the first digit: "3 4" covers category 311 but not 511. Top categories must keep
 * ids of one digit. A brand without a range yields undefined, which the filter drops.
 */
const sellsInCategory = ({ standardRange }: Brand, categoryId: string) =>
  standardRange?.categoryIds.split(' ').includes(categoryId[0]!);

/** The usual products of each brand, so that lists are as long as in a real shop. */
export function assortment(getCategory: (id: string) => Category) {
  const lineNumbers: Record<string, number> = {};
  return productTypes.flatMap(({ categoryId, titles, rest, marks }) =>
    brands
      .filter(brand => sellsInCategory(brand, categoryId))
      .flatMap(brand =>
        titles.flatMap(title => {
          // Counting starts at 100, so the first line in category 311 becomes 311100 and stays
          // clear of the handwritten rows, which count from 1.
          lineNumbers[categoryId] = (lineNumbers[categoryId] ?? 99) + 1;
          const variantGroupId = categoryId + lineNumbers[categoryId];
          const row = [...title, ...rest, `${marks} ${getMarks(variantGroupId)}`] as string[];
          return toProducts(
            row,
            variantGroupId,
            brand,
            getCategory(categoryId),
            brand.standardRange!.priceFactor,
          );
        }),
      ),
  );
}
