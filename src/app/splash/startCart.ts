import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import type { ApiError } from '@/server/network/send';
import { ask } from '@/server/network/wrapper';

/** What is in the cart may have changed elsewhere since the last run. Whoever has none isn't given one. */
export async function startCart() {
  const { userReducer, epharmacyReducer } = store.getState();
  const { cartId } = epharmacyReducer.cartReducer;
  const { userId } = userReducer.loggedInUser;
  if (!userId && !cartId) return;
  const [{ getCartDetails }, { inTurn }] = await Promise.all([
    import('@/features/pharmacy/data/cart'),
    import('@/features/pharmacy/data/cartTurns'),
  ]);
  const wanted = userZoneValueSendToAPIs({ cartId, cart_type: 'AE', page: 'CART' }, false, true, true);
  try {
    await inTurn(() => ask(getCartDetails, { params: wanted }));
  } catch (error) {
    if (!userId || (error as ApiError).errorCode !== 404) throw error;
    // The last run ended right after the sign-in: the phone still has the guest's cart, which opens to nobody.
    const { callCartAPI } = await import('@/server/session/welcome');
    await callCartAPI(userId);
  }
}
