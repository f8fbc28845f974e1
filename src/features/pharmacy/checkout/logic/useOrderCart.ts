import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useZone } from '@/features/places/shared/useZone';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCartToOrder } from '../../data/cart';
import { inTurn } from '../../data/cartTurns';
import { wholeCartShimmer } from '../../data/localCart';
import { acceptedCart } from '../../data/pharmacyCart';
import { forMove } from '../../logic/forMove';
import { withCustomer } from '../../shared/cart';
import { featureLogging } from './featureLogging';
import type { CheckoutParams } from './order';

/**
 * The cart as it would be ordered now, for where it goes. `isMerged`: everything is to come together. `isAnew`: the everyday
 * cart is whichever there is by now.
 */
export function useOrderCart(
  { cartId, cartType = 'AE' }: CheckoutParams,
  { isMerged, isAnew }: { isMerged: boolean; isAnew: boolean },
) {
  const own = useSelector((state: RootState) => state.epharmacyReducer.cartReducer.cartId);
  const isMoving = useSelector(wholeCartShimmer);
  const zone = useZone();
  const read = useRead({ id: cartId ?? (isAnew ? '' : own), cartType, isMerged, zone }, ({ id }) =>
    forMove(() =>
      inTurn(async () => {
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
        }
      }),
    ),
  );
  // Until the zone of another address is known, nobody can say what can be brought there.
  return isMoving ? { ...read, data: undefined, isLoading: true } : read;
}
