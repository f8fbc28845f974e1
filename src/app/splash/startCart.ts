import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { sendRequest } from '@/server/network/wrapper';

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/** The cart may have changed on another device since the last run. Somebody without a cart isn't given one. */
export async function startCart() {
  if (!store.getState().userReducer.loggedInUser.userId && !cartId()) return;
  const [{ getCartDetails }, { readKnownCart }] = await Promise.all([
    import('@/features/pharmacy/data/cart'),
    import('@/features/pharmacy/data/knownCart'),
  ]);
  await readKnownCart(() => {
    const wanted = { cartId: cartId(), cart_type: 'AE', page: 'CART' };
    return sendRequest(getCartDetails, { params: userZoneValueSendToAPIs(wanted, false, true, true) });
  });
}
