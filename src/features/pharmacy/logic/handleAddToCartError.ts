import { errorToast } from '@/server/network/toasts';
import { getCartInfoAPI, type UnavailableProductsError } from '../shared/cart';

/**
 * Shows why products couldn't be added to the cart, and reads the cart, since the one on this device may be outdated.
 * If the other products were added, returns the error with those that were left out.
 */
export function handleAddToCartError(error: unknown) {
  errorToast(error);
  void getCartInfoAPI().catch(() => {});
  return 'unavailableSkus' in (error as object) ? (error as UnavailableProductsError) : undefined;
}
