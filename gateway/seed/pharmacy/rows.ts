/*
 * Turns lines of the text tables into products. splitRow cuts a line into cells; the caller takes
 * off the brand, and toProducts expands the remaining cells into one product per size. These
 * products share the group, texts and marks, and differ in sku, size and price.
 */
import type { Brand } from './brands.ts';
import type { Collection, Form, Category, Product } from './product.ts';
import { getSizeLabel } from './sizes.ts';

/**
 * Fixes the order of a product's collections, whatever the order of its marks. Marks that aren't
 * listed here never become collections.
 */
const collections: Collection[] = ['best', 'essential', 'trend', 'new'];

/**
 * An empty cell stays as an empty string, so the later cells keep their positions.
 */
export const splitRow = (row: string) => row.split('|').map(part => part.trim());

/**
 * Creates a product for each size in a row: "English | Arabic | size price, size price | purpose in English | in
 * Arabic | marks". All prices are multiplied by `priceFactor`.
 */
export function toProducts(
  row: string[],
  variantGroupId: string,
  brand: Brand,
  category: Category,
  priceFactor = 1,
): Product[] {
  // Cells missing at the end become empty strings, so a row without marks is fine: it has no
  // discount, plentiful supply and the category's usual form. Cells after the sixth are ignored.
  const [en = '', ar = '', sizes = '', purpose = '', purposeInArabic = '', marks = ''] = row;
  const markList = marks.split(' ');
  return sizes.split(', ').map((text, index) => {
    // The price is the number after the last space: "60 capsules 35" gives "60 capsules" and 35.
    // An entry without a price doesn't match, and the destructuring throws. With a `priceFactor`,
    // prices are rounded to halves: 59 times 1.1 is 64.9 and becomes 65.
    const [, size = '', price = ''] = /^(.*) ([\d.]+)$/.exec(text)!;
    return {
      sku: `${variantGroupId}${index + 1}`,
      variantGroupId,
      brand,
      title: { en, ar },
      purpose: { en: purpose, ar: purposeInArabic },
      size: getSizeLabel(size),
      price: priceFactor === 1 ? Number(price) : Math.round(Number(price) * priceFactor * 2) / 2,
      reduction: -Number(markList.find(mark => /^-\d+$/.test(mark)) ?? 0),
      isBundled: markList.includes('bundle'),
      needsPrescription: markList.includes('rx'),
      isPrescribedByVideo: markList.includes('video'),
      supply: markList.includes('out') ? 'out' : markList.includes('low') ? 'low' : 'plenty',
      collections: collections.filter(name => markList.includes(name)),
      form: (markList.find(mark => mark.startsWith('as:'))?.slice(3) as Form) ?? category.form ?? 'carton',
      category,
    };
  });
}
