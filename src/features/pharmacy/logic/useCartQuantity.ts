import { useSelector } from 'react-redux';
import { analyticsAddToCart, analyticsRemoveFromCart } from '@/base/analytics/events/pharmacyCart';
import { failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { quantityInCart } from '../data/localCart';
import type { Product } from '../data/types';
import { addToCart, MAX_QUANTITY_SELECTABLE, readCart, setQuantity } from '../shared/cart';
import type { Surroundings } from '../shared/surroundings';

/** How many of a product are in the cart, and how to change that. */
export function useCartQuantity(product: Product, { section, page }: Surroundings) {
  const { sku, availableStock } = product;
  const quantity = useSelector(quantityInCart(sku));
  const most = Math.min(availableStock, MAX_QUANTITY_SELECTABLE);

  const change = useAct(async (wanted: number) => {
    try {
      await (quantity ? setQuantity(sku, wanted) : addToCart(sku, wanted));
      if (wanted > quantity) analyticsAddToCart(section, product, page, wanted - quantity);
      else analyticsRemoveFromCart(section, [product], page);
    } catch (error) {
      failureToast(error);
      // The phone may have had another idea of the cart than the server.
      void readCart().catch(() => {});
    }
  });
  return { quantity, most, isChanging: change.isActing, change: change.run };
}
export type CartQuantity = ReturnType<typeof useCartQuantity>;
