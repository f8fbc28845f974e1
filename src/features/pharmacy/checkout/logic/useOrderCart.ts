import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useZone } from '@/features/places/shared/useZone';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCartToOrder } from '../../data/cart';
import { inTurn } from '../../data/cartTurns';
import { wholeCartShimmer } from '../../data/localCart';
import { readAfterMove } from '../../logic/readAfterMove';
import { withCustomer } from '../../shared/cart';
import { featureLogging } from './featureLogging';
import type { CheckoutParams } from './order';

/**
 * Reads the cart to be ordered, for the delivery zone. `isMerged` joins all deliveries. `usesLatest` reads the current
 * everyday cart instead of the one that this phone knows.
 */
export function useOrderCart(
  { cartId, cartType = 'AE' }: CheckoutParams,
  { isMerged, usesLatest }: { isMerged: boolean; usesLatest: boolean },
) {
  const own = useSelector((state: RootState) => state.epharmacyReducer.cartReducer.cartId);
  const isMoving = useSelector(wholeCartShimmer);
  const zone = useZone();
  const read = useRead({ id: cartId ?? (usesLatest ? '' : own), cartType, isMerged, zone }, ({ id }) =>
    readAfterMove(() =>
      inTurn(async () => {
        const wanted = {
          cartId: id,
          cart_type: cartType,
          page: 'CHECKOUT',
          atpCheck: true,
          ...(isMerged && { merge_shipment: true }),
        };
        try {
          return await ask(getCartToOrder, { params: withCustomer(wanted, false) });
        } catch (error) {
          featureLogging('CHECKOUT_CART_INFO_DETAILS', error, id);
          throw error;
        }
      }),
    ),
  );
  // The address is being changed: its deliveries aren't known yet.
  return isMoving ? { ...read, data: undefined, isLoading: true } : read;
}
