import type { PharmacyCart } from '../data/pharmacyCart';
import { cartView, isGift } from './cartView';

test('null in place of a list or a record counts as empty', () => {
  const groups = [
    { delivery_type: 'STANDARD', items: null },
    { delivery_type: 'rx', items: [{ sku: 'a', extension_attributes: null }] },
  ];
  const told: unknown = { delivery_groups: groups, charges: null, discounts: null, coupon_code: null };
  const view = cartView(told as PharmacyCart);
  expect(view).toMatchObject({ lines: [{ sku: 'a' }], isRxOnly: true, coupon: '', couponDiscount: 0 });
  expect(view.lines.map(isGift)).toEqual([false]);
  expect(cartView({ delivery_groups: null } as unknown as PharmacyCart).groups).toEqual([]);
});
