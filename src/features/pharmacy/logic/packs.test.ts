import type { PriceTier } from '../data/types';
import { packsOf } from './packs';

const pack = (quantity: number): PriceTier => ({
  quantity,
  price: 9 * quantity,
  discountPercentage: 10,
  amountSaved: quantity,
});
const zinc = {
  sku: '1',
  name: 'Zinc',
  price: 10,
  currency: 'AED',
  small_image: '',
  tierPrices: [pack(2), pack(3)],
};

test.each([
  ['all of them', { availableStock: 9 }, 0, [2, 3]],
  ['what there is enough for', { availableStock: 2 }, 0, [2]],
  ['what there is enough for beside the cart', { availableStock: 4 }, 2, [2]],
  ['none of what is sold out', { availableStock: 9, inStock: false }, 0, []],
  ['no medicine on prescription', { isRxProduct: true }, 0, []],
])('packs are offered: %s', (_, told, inCart, offered) =>
  expect(packsOf({ ...zinc, ...told }, inCart).map(({ quantity }) => quantity)).toEqual(offered),
);
