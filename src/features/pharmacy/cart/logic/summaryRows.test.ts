import type { Lookup } from '@/base/texts/text';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import { summaryRows } from './summaryRows';

test.each([
  ['code', { code: 'standardDeliveryCharge', value: 8 }],
  ['name, as older carts do', { name: 'standardDeliveryCharge', charge: 8 }],
])('a charge stands among the others when the cart knows it by its %s', (_, charge) => {
  const cart = { sub_total: 20, total: 28, charges: [charge] } as unknown as PharmacyCart;
  const rows = summaryRows(((key: string) => key) as Lookup, cart, cartView(cart), false);
  expect(rows.map(({ label, value }) => [label, value])).toEqual([
    ['OrderSummary.products', 20],
    ['OrderSummary.standard', 8],
    ['Checkout.ToBePaid', 28],
  ]);
});
