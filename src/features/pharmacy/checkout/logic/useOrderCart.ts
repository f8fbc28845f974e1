import { useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { getLocalizedText } from '@/base/texts/text';
import { useZone } from '@/features/places/shared/useZone';
import { sendRequest } from '@/server/network/sendRequest';
import { informationToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { getCartToOrder } from '../../data/cart';
import { runInCartQueue } from '../../data/cartQueue';
import { wholeCartShimmer } from '../../data/localCart';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { readCartWithZone } from '../../logic/readCartWithZone';
import { readPricedCart } from '../../logic/readPricedCart';
import { withCustomerAndZone } from '../../shared/cart';
import { featureLogging } from './featureLogging';
import { isDeliveredLater } from './isDeliveredLater';
import type { CheckoutParams } from './order';

/** How long a cart is up to date after it was read. */
const FRESH_MS = 60_000;

/**
 * Reads the cart to be ordered, for the delivery zone. `isMerged` merges all deliveries. `usesLatest` reads the current
 * everyday cart instead of the one whose id is stored on this device. If products arrive on a later day than before, a
 * message says so.
 */
export function useOrderCart(
  { cartId, cartType = 'AE' }: CheckoutParams,
  { isMerged, usesLatest }: { isMerged: boolean; usesLatest: boolean },
) {
  const storedCartId = useSelector((state: RootState) => state.epharmacyReducer.cartReducer.cartId);
  const isMoving = useSelector(wholeCartShimmer);
  const readAt = useRef(0);
  const request = { id: cartId ?? (usesLatest ? '' : storedCartId), cartType, isMerged, zone: useZone() };

  async function readCart({ id }: typeof request, previousCart?: PharmacyCart) {
    const params = {
      cartId: id,
      cart_type: cartType,
      page: 'CHECKOUT',
      atpCheck: true,
      ...(isMerged && { merge_shipment: true }),
    };
    const readFromShop = () => sendRequest(getCartToOrder, { params: withCustomerAndZone(params, false) });
    try {
      const cart = await readCartWithZone(() => runInCartQueue(() => readPricedCart(readFromShop)));
      readAt.current = Date.now();
      if (previousCart && isDeliveredLater(previousCart, cart))
        informationToast(getLocalizedText('ShopCheckout.comesLater'));
      return cart;
    } catch (error) {
      featureLogging('CHECKOUT_CART_INFO_DETAILS', error, id);
      throw error;
    }
  }
  const query = useQuery(request, readCart);
  return {
    // The address is being changed, so its deliveries aren't known yet.
    ...(isMoving ? { ...query, data: undefined, isFetching: true } : query),
    isStale: () => Date.now() - readAt.current > FRESH_MS,
    /** Reads the cart again and shows it. */
    async update() {
      const cart = await readCart(request, query.data);
      query.setData(cart);
      return cart;
    },
  };
}
