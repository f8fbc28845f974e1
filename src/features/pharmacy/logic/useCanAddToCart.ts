import { useSelector } from 'react-redux';
import { cartInfoSelector } from '../data/localCart';
import type { PharmacyProduct } from '../data/types';

/** Returns a function that tells whether a product is in stock and not in the cart yet. */
export function useCanAddToCart() {
  const cart = useSelector(cartInfoSelector);
  return ({ sku, inStock }: PharmacyProduct) => inStock && !cart.some(line => line.sku === sku);
}
