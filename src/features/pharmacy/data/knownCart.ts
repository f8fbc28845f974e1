import { store } from '@/base/store/store';
import type { ApiError } from '@/server/network/send';
import { isCartError, isGuestCart } from './cart';
import { runInCartQueue } from './cartQueue';

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Reads the cart whose id is stored on this device. If the app was closed during the sign-in, that cart can still be
 * the guest's. Then it is merged into the user's own cart, which is read instead.
 */
export async function readKnownCart<Answer>(read: () => Promise<Answer>): Promise<Answer> {
  const requestedCartId = cartId();
  try {
    return await runInCartQueue(read);
  } catch (error) {
    if (!isCartError(error as ApiError) || !isGuestCart()) throw error;
    // A sign-in that is underway merges the carts by itself, so wait for it first.
    await runInCartQueue(async () => {});
    const { userId } = store.getState().userReducer.loggedInUser;
    if (cartId() === requestedCartId)
      await (await import('@/server/session/startSignInTasks')).callCartAPI(userId);
    return runInCartQueue(read);
  }
}
