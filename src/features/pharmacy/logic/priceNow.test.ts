/*
 * Checks which field sets the price: a special price other than 0 comes first, then the number in
 * `price_str`, then `price`.
 */
import { priceNow } from './priceNow';

test.each<[Parameters<typeof priceNow>[0], number | undefined]>([
  [{ specialPrice: 9, price_str: '12.00', price: 12 }, 9],
  [{ special_price: 9, price: 12 }, 9],
  [{ specialPrice: 0, price: 12 }, 12],
  [{ price_str: 'AED 1,299.50', price: 7 }, 1299.5],
  [{ price: 0 }, 0],
  [{ price_str: '' }, undefined],
  [{}, undefined],
])('of %j the price is %s', (product, price) => expect(priceNow(product)).toBe(price));
