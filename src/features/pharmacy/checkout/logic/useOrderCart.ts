import { useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { getLocalizedText } from '@/base/texts/text';
import { useZone } from '@/features/places/shared/useZone';
import { useQuery } from '@/server/network/useQuery';
import { informationToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { getCartToOrder } from '../../data/cart';
import { inTurn } from '../../data/cartTurns';
import { wholeCartShimmer } from '../../data/localCart';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { readAfterMove } from '../../logic/readAfterMove';
import { readPriced } from '../../logic/readPriced';
import { withCustomer } from '../../shared/cart';
import { comesLater } from './comesLater';
import { featureLogging } from './featureLogging';
import type { CheckoutParams } from './order';

/** What a cart was when it was last read counts for so long. */
const FRESH_MS = 60_000;

/**
 * Reads the cart to be ordered, for the delivery zone. `isMerged` joins all deliveries. `usesLatest` reads the current
 * everyday cart instead of the one that this phone knows. What comes on a later day than before is said.
 */
export function useOrderCart(
  { cartId, cartType = 'AE' }: CheckoutParams,
  { isMerged, usesLatest }: { isMerged: boolean; usesLatest: boolean },
) {
  const own = useSelector((state: RootState) => state.epharmacyReducer.cartReducer.cartId);
  const isMoving = useSelector(wholeCartShimmer);
  const readAt = useRef(0);
  const wish = { id: cartId ?? (usesLatest ? '' : own), cartType, isMerged, zone: useZone() };

  async function look({ id }: typeof wish, last?: PharmacyCart) {
    const wanted = {
      cartId: id,
      cart_type: cartType,
      page: 'CHECKOUT',
      atpCheck: true,
      ...(isMerged && { merge_shipment: true }),
    };
    const ofShop = () => sendRequest(getCartToOrder, { params: withCustomer(wanted, false) });
    try {
      const cart = await readAfterMove(() => inTurn(() => readPriced(ofShop)));
      readAt.current = Date.now();
      if (last && comesLater(last, cart)) informationToast(getLocalizedText('ShopCheckout.comesLater'));
      return cart;
    } catch (error) {
      featureLogging('CHECKOUT_CART_INFO_DETAILS', error, id);
      throw error;
    }
  }
  const read = useQuery(wish, look);
  return {
    // The address is being changed: its deliveries aren't known yet.
    ...(isMoving ? { ...read, data: undefined, isLoading: true } : read),
    isOld: () => Date.now() - readAt.current > FRESH_MS,
    /** Reads it anew and shows it. */
    async update() {
      const cart = await look(wish, read.data);
      read.setData(cart);
      return cart;
    },
  };
}
