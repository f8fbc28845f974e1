import { useSelector } from 'react-redux';
import { cartInfoSelector } from '../data/localCart';
import type { Product } from '../data/types';

/** Whether a product can be had, and isn't in the cart yet. */
export function useIsNew() {
  const cart = useSelector(cartInfoSelector);
  return ({ sku, inStock }: Product) => inStock && !cart.some(line => line.sku === sku);
}
