import { store } from '@/base/store/handle';
import type { ApiError } from '@/server/network/send';
import { isAboutCart, isGuestsCart } from './cart';
import { inTurn } from './cartTurns';

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Reads the cart whose id this phone knows. For somebody who has signed in it can still be a guest's, since the
 * application was closed during the sign-in. Then it is merged into their own cart, and that is read.
 */
export async function readKnownCart<Answer>(read: () => Promise<Answer>): Promise<Answer> {
  const known = cartId();
  try {
    return await inTurn(read);
  } catch (error) {
    if (!isAboutCart(error as ApiError) || !isGuestsCart()) throw error;
    // A sign-in that is underway merges the carts by itself, so this waits for it first.
    await inTurn(async () => {});
    const { userId } = store.getState().userReducer.loggedInUser;
    if (cartId() === known) await (await import('@/server/session/welcome')).callCartAPI(userId);
    return inTurn(read);
  }
}
