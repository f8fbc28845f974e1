/*
 * Gives small, incomplete carts to cartView and checks what it derives from them: deliveries,
 * charges, coupon, scarce and sold out rows, and keys. The builders below put the same sku in
 * every row, so that deliveries and gifts compete for one product.
 */
import { isGift, keyOf, type PharmacyCart } from '../data/pharmacyCart';
import { cartView } from './cartView';

const delivery = (id: number, ...qty: number[]) => inStock(4, id, ...qty);
const inStock = (available_stock: number, id: number, ...qty: number[]) => ({
  delivery_type: 'STANDARD',
  items: qty.map(count => ({ sku: 'a', qty: count, available_stock, product: { shipmentGroupId: id } })),
});
const chargeFor = (shipmentGroupId: number | undefined, value: number, code = 'standardDeliveryCharge') => ({
  code,
  value,
  shipmentGroupId,
});

test('null instead of a list or an object counts as empty', () => {
  // The delivery without items is dropped before the kinds are compared. If it stayed, its
  // standard kind would make isRxOnly false.
  const groups = [
    { delivery_type: 'STANDARD', items: null },
    { delivery_type: 'rx', items: [{ sku: 'a', extension_attributes: null }] },
  ];
  const cart: unknown = { delivery_groups: groups, charges: null, discounts: null, coupon_code: null };
  const view = cartView(cart as PharmacyCart);
  expect(view).toMatchObject({ lines: [{ sku: 'a' }], isRxOnly: true, coupon: '', couponDiscount: 0 });
  expect(view.lines.map(isGift)).toEqual([false]);
  expect(cartView({ delivery_groups: null } as unknown as PharmacyCart).groups).toEqual([]);
});

test('a coupon is found in either place where a cart can have it', () => {
  const cart = { coupon_code: '', totalSegmentInCart: { coupon_code: 'SAVE10' } };
  expect(cartView(cart as PharmacyCart).coupon).toBe('SAVE10');
});

// In the second case the service fee comes first but is skipped, since its code doesn't end with
// “DeliveryCharge”. In the third, both deliveries show 8 while the sum stays 8, so adding up the
// deliveries would count it twice.
test.each([
  ['of its own', [chargeFor(1, 8), chargeFor(2, 12)], [8, 12], 20],
  ['of its own, and another is free', [chargeFor(1, 3, 'serviceFee'), chargeFor(1, 8)], [8, 0], 8],
  ['that all of its kind share', [chargeFor(undefined, 8)], [8, 8], 8],
])('a delivery has a charge %s', (_, charges, expected, sum) => {
  const view = cartView({
    charges,
    delivery_groups: [delivery(1, 1), delivery(2, 1)],
  } as unknown as PharmacyCart);
  expect([view.groups.map(({ charge }) => charge), view.charge('standardDeliveryCharge')]).toEqual([
    expected,
    sum,
  ]);
});

// Equal stocks count once, as 4 for the five packs. Different stocks are added: 3 + 2 is enough
// for five, 3 + 1 is not.
test.each([
  ['there are 4 in all', [4, 4], [{ sku: 'a', qty: 4 }]],
  ['there are 3 today and 2 tomorrow', [3, 2], []],
  ['there are 3 today and 1 tomorrow', [3, 1], [{ sku: 'a', qty: 4 }]],
])(
  'a buyer of five packs in two deliveries isn’t told to take fewer than are available: %s',
  (_, stocks, scarce) => {
    const cart = { delivery_groups: [inStock(stocks[0]!, 1, 3), inStock(stocks[1]!, 2, 2)] };
    expect(cartView(cart as unknown as PharmacyCart).scarce).toMatchObject(scarce);
  },
);

test('a sold out gift doesn’t prevent the order of its product', () => {
  const gift = { sku: 'a', qty: 1, extension_attributes: { is_gift: '1' } };
  const view = (...items: object[]) =>
    cartView({
      delivery_groups: [delivery(1, 1), { delivery_type: 'OOS', items }],
    } as unknown as PharmacyCart);
  // The gift is ignored only because “a” is also bought in the first delivery. Nobody buys “b”, so
  // that gift counts as sold out.
  expect(view(gift).soldOut).toEqual([]);
  expect(view({ ...gift, sku: 'b' }).soldOut).toMatchObject([{ sku: 'b' }]);
  expect(view({ ...gift, extension_attributes: { is_gift: '0' } }).soldOut).toMatchObject([{ sku: 'a' }]);
});

test('a pack can be sold out in a delivery whose other packs are available', () => {
  const [{ items }] = [delivery(1, 1, 2)];
  // Without a delivery type the kind is standard, so only the row's own flag can make it sold out.
  const cart = { delivery_groups: [{ items: [items[0], { ...items[1], out_of_stock: true }] }] };
  expect(cartView(cart as unknown as PharmacyCart).soldOut).toMatchObject([{ qty: 2 }]);
});

test('rows with the same id from the shop get different keys', () => {
  const cart = { delivery_groups: [delivery(1, 3, 1), delivery(2, 2)] } as unknown as PharmacyCart;
  // A repeated key gets the number of keys used so far as a suffix: k, then “k 1”, then “k 2”.
  expect(new Set(cartView(cart).lines.map(keyOf)).size).toBe(3);
});

test('a delivery without a type is a standard delivery', () => {
  const [{ items }] = [delivery(1, 2)];
  const cart = { delivery_groups: [{ delivery_type: null, items }] } as unknown as PharmacyCart;
  expect(cartView(cart).groups).toMatchObject([{ kind: 'standard' }]);
});
