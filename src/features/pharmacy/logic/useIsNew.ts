import { useSelector } from 'react-redux';
import { cartInfoSelector } from '../data/localCart';
import type { PharmacyProduct } from '../data/types';

/** Whether a product can be had, and isn't in the cart yet. */
export function useIsNew() {
  const cart = useSelector(cartInfoSelector);
  return ({ sku, inStock }: PharmacyProduct) => inStock && !cart.some(line => line.sku === sku);
}
