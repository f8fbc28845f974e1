import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/** Reads the cart again, which may have changed on another device. A guest without a cart doesn't get one. */
export async function refreshCart() {
  if (!store.getState().userReducer.loggedInUser.userId && !cartId()) return;
  const [{ getCartDetails }, { readKnownCart }] = await Promise.all([
    import('@/features/pharmacy/data/cart'),
    import('@/features/pharmacy/data/knownCart'),
  ]);
  await readKnownCart(() => {
    const params = { cartId: cartId(), cart_type: 'AE', page: 'CART' };
    return sendRequest(getCartDetails, { params: userZoneValueSendToAPIs(params, false, true, true) });
  });
}
