/*
 * Checks the order of the stock fields: null falls through to the next, false doesn't.
 */
import { isInStock } from './isInStock';

test.each([
  [{ inStock: false }, false],
  [{ inStock: null as never, outOfStock: true }, false],
  [{ out_of_stock: true }, false],
  [{ outOfStock: false, out_of_stock: true }, true],
  [{}, true],
])('%j is in stock: %j', (product, expected) => expect(isInStock(product)).toBe(expected));
