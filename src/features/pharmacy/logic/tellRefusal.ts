import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { getCartInfoAPI } from '../shared/cart';

/**
 * Says why products couldn't be added to the cart, and reads the cart, since this phone may have an old one. Returns
 * 'leftOut' if the other products were added.
 */
export function tellRefusal(error: unknown) {
  errorToast(error);
  void getCartInfoAPI().catch(() => {});
  return (error as ApiError).errorCode === 'failed_skus' ? 'leftOut' : 'failed';
}
