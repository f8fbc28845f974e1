import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { useZone } from '@/features/places/shared/useZone';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCartToOrder } from '../../data/cart';
import { inTurn } from '../../data/cartTurns';
import { wholeCartShimmer } from '../../data/localCart';
import { acceptedCart } from '../../data/pharmacyCart';
import { withCustomer } from '../../shared/cart';
import { featureLogging } from './featureLogging';
import type { CheckoutParams } from './order';

/** The cart as it would be ordered now, for where it goes. `isMerged`: everything is to come together. */
export function useOrderCart({ cartId, cartType = 'AE' }: CheckoutParams, isMerged: boolean) {
  const own = useSelector((state: RootState) => state.epharmacyReducer.cartReducer.cartId);
  const isMoving = useSelector(wholeCartShimmer);
  const zone = useZone();
  const read = useRead({ id: cartId ?? own, cartType, isMerged, zone }, ({ id }) => {
    // One that was asked for before things are to go elsewhere says nothing about that.
    const isForMove = wholeCartShimmer(store.getState());
    return inTurn(async () => {
      const wanted = {
        cartId: id,
        cart_type: cartType,
        page: 'CHECKOUT',
        atpCheck: true,
        ...(isMerged && { merge_shipment: true }),
      };
      try {
        return acceptedCart(await ask(getCartToOrder, { params: withCustomer(wanted, false) }));
      } catch (error) {
        featureLogging('CHECKOUT_CART_INFO_DETAILS', error, id);
        throw error;
      } finally {
        if (isForMove) store.dispatch(setWholeCartShimmer(false));
      }
    });
  });
  // Until the zone of another address is known, nobody can say what can be brought there.
  return isMoving ? { ...read, data: undefined, isLoading: true } : read;
}
