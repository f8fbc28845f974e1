import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { getCartInfoAPI } from '../shared/cart';

/**
 * Says why something hasn't come into the cart, and reads it again: the phone may have had another idea of it than the
 * server. Where only some of it was left out, the rest is there.
 */
export function tellRefusal(error: unknown) {
  errorToast(error);
  void getCartInfoAPI().catch(() => {});
  return (error as ApiError).errorCode === 'failed_skus' ? 'leftOut' : 'failed';
}
