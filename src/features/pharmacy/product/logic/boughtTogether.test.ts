/*
 * Checks which related products are preselected or blocked, given their stock, the cart and the
 * buyer's own choice, and how their prices are summed up. Each row of the table becomes one
 * product with the sku A, run through `getFbtEntries`.
 */
import { getFbtEntries, getSumOfFBT, type RelatedProduct } from './boughtTogether';

const product = (sku: string, fields: Partial<RelatedProduct> = {}) =>
  ({ sku, price: 10, ...fields }) as RelatedProduct;

// The columns are the name, the product's fields, the units in the cart, the buyer's choice and
// the expected flags. A stock of 25 is blocked at 10 units, while an unknown stock is still open
// at 9. In the sold-out row the limit wins over a choice of true.
test.each<
  [string, Partial<RelatedProduct>, number, boolean | undefined, [isSelected: boolean, isAtLimit: boolean]]
>([
  ["a product that isn't in the cart is selected", { quantity: 25 }, 0, undefined, [true, false]],
  ['a product with a remaining unit is selected', { quantity: 3 }, 2, undefined, [true, false]],
  [
    "a product whose whole stock is in the cart can't be selected",
    { quantity: 3 },
    3,
    undefined,
    [false, true],
  ],
  [
    "a product with the maximum quantity in the cart can't be selected",
    { quantity: 25 },
    10,
    undefined,
    [false, true],
  ],
  ['a product without a known stock is selected', {}, 9, undefined, [true, false]],
  ["a sold-out product can't be selected", { availableStock: 0 }, 0, true, [false, true]],
  ["a product that the buyer has deselected isn't selected", { quantity: 3 }, 0, false, [false, false]],
])('%s', (_, fields, inCart, selection, expected) => {
  // Zero units means no cart line at all, and an undefined choice means no key, so that the
  // defaults are tested too.
  const [entry] = getFbtEntries(
    [product('A', fields)],
    inCart ? [{ sku: 'A', quantity: inCart }] : [],
    selection === undefined ? {} : { A: selection },
  );
  expect([entry!.isSelected, entry!.isAtLimit]).toEqual(expected);
});

test('the total contains the current price of one unit of each product', () => {
  // Covers both spellings of the reduced price: 0.2 for A, 0.1 for B and the full 10 for C make
  // 10.3.
  const reduced = product('B', { price: 20, specialPrice: 0.1 });
  expect(getSumOfFBT([product('A', { special_price: 0.2 }), reduced, product('C')])).toBe(10.3);
});
