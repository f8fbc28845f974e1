/*
 * Checks the labels and values of the rows that explain a cart's price, with the real cartView in
 * between. The text function returns its key, so the expected labels are keys and don't depend on
 * a language.
 */
import type { GetText } from '@/base/texts/text';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import { summaryRows } from './summaryRows';

const rowsOf = (cart: object) =>
  summaryRows(
    ((key: string) => key) as GetText,
    cart as PharmacyCart,
    cartView(cart as PharmacyCart),
    false,
  ).map(({ label, value }) => [label, value]);

test.each([
  ['code', { code: 'standardDeliveryCharge', value: 8 }],
  ['name, as in older carts', { name: 'standardDeliveryCharge', charge: 8 }],
])('the summary contains a charge that the cart identifies by its %s', (_, charge) => {
  expect(rowsOf({ sub_total: 20, total: 28, charges: [charge] })).toEqual([
    ['OrderSummary.products', 20],
    ['OrderSummary.standard', 8],
    ['Checkout.ToBePaid', 28],
  ]);
});

// A missing, null or empty total has to stay undefined, since 0 would look like a cart that costs
// nothing.
test.each([{}, { total: null }, { total: '' }])('a cart with %j shows no amount to pay', cart =>
  expect(rowsOf(cart)).toEqual([
    ['OrderSummary.products', undefined],
    ['Checkout.ToBePaid', undefined],
  ]),
);
