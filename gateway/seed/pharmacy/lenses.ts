/*
 * Builds the contact lenses of a category from a small text table. Each row is split, its brand is
 * looked up, and toProducts makes one product per size; withPowers then hangs the list of powers
 * on each of these. Nothing is built until a caller passes the category, whose id begins every
 * sku.
 */
import { brands } from './brands.ts';
import type { Category, Product } from './product.ts';
import { splitRow, toProducts } from './rows.ts';
import { stableRandom } from './stableRandom.ts';

/** Brand | English | Arabic | size price | purpose in English | in Arabic */
const rows = `
Okulia | Daily contact lenses | عدسات لاصقة يومية | 30 lenses 95, 90 lenses 249 | A fresh pair every morning | عدستان جديدتان كل صباح
Okulia | Monthly contact lenses | عدسات لاصقة شهرية | 6 lenses 129 | One pair for a month | عدستان تكفيان شهرًا
Marjanel | Contact lenses, hazel | عدسات لاصقة عسلية | 2 lenses 89 | Another look, with or without a power | إطلالة أخرى، مع تصحيح النظر أو بدونه
Safirio | Contact lenses for astigmatism | عدسات لاصقة للاستجماتيزم | 6 lenses 189 | Stay in place and keep the edges sharp | تثبت في مكانها وتوضّح الرؤية`;

/**
 * The position in this list becomes part of the sku, so add new powers at the end: one inserted
 * earlier would shift the skus, and with them the supply, of those after it.
 */
const powers = ['0.00', '-1.00', '-1.50', '-2.00', '-2.50', '-3.00', '-4.00', '-5.50', '+1.00', '+2.00'];

/** Adds all powers of a lens. Each power has its own sku, and some are out of stock. */
const withPowers = (lens: Product): Product => ({
  ...lens,
  powers: powers.map((power, index) => {
    // Two digits keep these skus equally long: the power at index 3 adds "03" to the sku of the
    // lens. The supply depends on this full sku, so powers of one lens can differ.
    const sku = `${lens.sku}${String(index).padStart(2, '0')}`;
    return { ...lens, sku, power, supply: stableRandom(sku, 7) ? 'plenty' : 'out' };
  }),
});

export const lenses = (category: Category) =>
  rows
    .trim()
    .split('\n')
    .flatMap((row, index) => {
      const [brandName, ...rest] = splitRow(row);
      // The name in the row must match the brand's English name exactly, as the result is used
      // without a check.
      const brand = brands.find(({ name }) => name.en === brandName)!;
      // The rows have five cells after the brand, so the added mark lands in the sixth, where
      // toProducts reads marks. Groups count from 90: in a category "12", the first row gets the
      // group 1290 and its two sizes the skus 12901 and 12902.
      return toProducts([...rest, 'as:carton'], `${category.id}${90 + index}`, brand, category).map(
        withPowers,
      );
    });
