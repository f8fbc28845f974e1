/*
 * Checks which discounted packs `packsOf` offers, depending on stock, cart and prescription.
 */
import type { PriceTier } from '../data/types';
import { packsOf } from './packs';

/**
 * Fits a unit price of 10: a pack of 2 costs 18 instead of 20, which saves 2.
 */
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

// With 4 in stock and 2 in the cart, 2 more fit exactly, but 3 would make 5.
test.each([
  ['all packs', { availableStock: 9 }, 0, [2, 3]],
  ['only packs for which the stock is sufficient', { availableStock: 2 }, 0, [2]],
  ['only packs for which the stock is sufficient in addition to the cart', { availableStock: 4 }, 2, [2]],
  ['no packs of a sold-out product', { availableStock: 9, inStock: false }, 0, []],
  ['no packs of a prescription medicine', { isRxProduct: true }, 0, []],
])('a buyer is offered %s', (_, changes, inCart, quantities) =>
  expect(packsOf({ ...zinc, ...changes }, inCart).map(({ quantity }) => quantity)).toEqual(quantities),
);
