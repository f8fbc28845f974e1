import { store } from '@/base/store/handle';
import type { ApiError } from '@/server/network/send';
import { inTurn } from './cartTurns';

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Reads the cart that this phone knows. For who has signed in it can be gone: the last run ended right after the sign-in,
 * and it is a guest's still, or the server has let it go. What was in it comes to their own then, which takes its place.
 */
export async function readKnownCart<Answer>(read: () => Promise<Answer>): Promise<Answer> {
  const known = cartId();
  try {
    return await inTurn(read);
  } catch (error) {
    const { userId } = store.getState().userReducer.loggedInUser;
    if (!userId || (error as ApiError).errorCode !== 404) throw error;
    // Whoever signs in this very moment gets their own cart anyway, and is asked what to keep.
    await inTurn(async () => {});
    if (cartId() === known) await (await import('@/server/session/welcome')).callCartAPI(userId);
    return inTurn(read);
  }
}
