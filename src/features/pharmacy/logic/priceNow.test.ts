import { priceNow } from './priceNow';

test.each([
  [{ price: 20, specialPrice: 12.5 }, 12.5],
  [{ price: 20, special_price: 15 }, 15],
  [{ price: 20, specialPrice: 0, special_price: 0 }, 20],
  [{ price: '20' as never, specialPrice: null as never }, 20],
])('%j costs %d', (product, price) => expect(priceNow(product)).toBe(price));
