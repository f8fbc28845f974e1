import { errorToast } from '@/server/network/toasts';
import { getCartInfoAPI, type UnavailableProductsError } from '../shared/cart';

/**
 * Says why products couldn't be added to the cart, and reads the cart, since this phone may have an old one. Returns
 * what was left out if the other products were added.
 */
export function tellRefusal(error: unknown) {
  errorToast(error);
  void getCartInfoAPI().catch(() => {});
  return 'unavailableSkus' in (error as object) ? (error as UnavailableProductsError) : undefined;
}
