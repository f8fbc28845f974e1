import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { ask } from '@/server/network/wrapper';

/** What is in the cart may have changed elsewhere since the last run. Whoever has none isn't given one. */
export async function startCart() {
  const { userReducer, epharmacyReducer } = store.getState();
  const { cartId } = epharmacyReducer.cartReducer;
  if (!userReducer.loggedInUser.userId && !cartId) return;
  const [{ getCartDetails }, { inTurn }] = await Promise.all([
    import('@/features/pharmacy/data/cart'),
    import('@/features/pharmacy/data/cartTurns'),
  ]);
  const wanted = userZoneValueSendToAPIs({ cartId, cart_type: 'AE', page: 'CART' }, false, true, true);
  await inTurn(() => ask(getCartDetails, { params: wanted }));
}
