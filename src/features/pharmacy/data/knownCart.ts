import { store } from '@/base/store/handle';
import type { ApiError } from '@/server/network/send';
import { inTurn } from './cartTurns';

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Reads the cart whose id this phone knows. For somebody who has signed in it may be gone: it expired, or it is still a
 * guest's, since the application was closed during the sign-in. Then it is merged into their own cart, and that is
 * read.
 */
export async function readKnownCart<Answer>(read: () => Promise<Answer>): Promise<Answer> {
  const known = cartId();
  try {
    return await inTurn(read);
  } catch (error) {
    const { userId } = store.getState().userReducer.loggedInUser;
    if (!userId || (error as ApiError).errorCode !== 404) throw error;
    // A sign-in that is underway merges the carts by itself, so this waits for it first.
    await inTurn(async () => {});
    if (cartId() === known) await (await import('@/server/session/welcome')).callCartAPI(userId);
    return inTurn(read);
  }
}
