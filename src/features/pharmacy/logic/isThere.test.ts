/*
 * Checks which stock field decides: the first that is neither null nor undefined, otherwise
 * available.
 */
import { isThere } from './isThere';

test.each([
  [{ inStock: false }, false],
  [{ inStock: null as never, outOfStock: true }, false],
  [{ out_of_stock: true }, false],
  [{ outOfStock: false, out_of_stock: true }, true],
  [{}, true],
])('%j can be had: %j', (product, expected) => expect(isThere(product)).toBe(expected));
