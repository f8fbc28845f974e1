/*
 * Checks how the powers chosen for the eyes become cart lines, using a product with two lenses, A
 * for -2.00 and B for -1.50. The quantity applies to each eye.
 */
import { toCartLines, getPowers } from './lenses';

/**
 * The power is found in the custom attributes, so only these are filled in.
 */
const lens = (sku: string, power: string) => ({
  sku,
  productId: sku,
  productData: { customAttribute: [{ attributeCode: 'power', value: power }] } as never,
});
const lenses = {
  extensionAttributes: {
    groups: [
      {
        code: 'power',
        options: [
          { id: 0, value: '-2.00' },
          { id: 1, value: '-1.50' },
        ],
      },
    ],
    variantData: [{ variants: [lens('A', '-2.00'), lens('B', '-1.50')] }],
  },
};

// Equal powers are merged into one line: -2.00 twice with a quantity of 1 gives 2 of A. Different
// powers stay separate, so a quantity of 3 gives 3 of A and 3 of B.
test.each([
  ['one power for both eyes', ['-2.00'], 1, [{ sku: 'A', quantity: 1 }]],
  ['the same power for each eye', ['-2.00', '-2.00'], 1, [{ sku: 'A', quantity: 2 }]],
  [
    'a pack for each eye',
    ['-2.00', '-1.50'],
    3,
    [
      { sku: 'A', quantity: 3 },
      { sku: 'B', quantity: 3 },
    ],
  ],
  // The cart refuses a line without a sku, and then also the line for the other eye.
  [
    "an empty sku for a power that isn't available",
    ['-2.00', '-9.00'],
    1,
    [
      { sku: 'A', quantity: 1 },
      { sku: '', quantity: 1 },
    ],
  ],
])('the cart receives %s', (_, powers, quantity, lines) => {
  expect(toCartLines(lenses, powers, quantity)).toEqual(lines);
});

test('other products have no powers', () => expect(getPowers({})).toEqual([]));
