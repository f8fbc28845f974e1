import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, informationToast } from '@/server/network/toasts';
import {
  cartItemsOf,
  cartTotal,
  quantitiesIn,
  type PaymentOption,
  type PharmacyCart,
} from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import { comesLater } from './comesLater';
import { optionFee } from './due';
import { wayKey } from './paymentModes';
import type { useOrderCart } from './useOrderCart';

/** What somebody agrees to who orders a cart and pays in this way, apart from the days on which it comes. */
function agreedTo(cart: PharmacyCart, way: PaymentOption) {
  const { soldOut, scarce } = cartView(cart);
  const offered = cart.payment_options?.options?.find(option => wayKey(option) === wayKey(way));
  return JSON.stringify([
    cartTotal(cart),
    cart.checkout_enabled,
    quantitiesIn(cartItemsOf(cart)),
    [...soldOut, ...scarce].map(({ sku, qty }) => [sku, qty]),
    offered && optionFee(offered),
  ]);
}

/** Before an order: whether its cart is still what the buyer has seen, if the page has stood there for a while. */
export function useLastLook(cart: ReturnType<typeof useOrderCart>) {
  const [isLooking, setIsLooking] = useState(false);
  return {
    isLooking,
    /** If not, the page shows the cart as it is now, and says so. Only the next press orders. */
    async isAsSeen(seen: PharmacyCart, way: PaymentOption) {
      if (!cart.isOld()) return true;
      setIsLooking(true);
      try {
        const now = await cart.update();
        if (comesLater(seen, now)) return false;
        const isSame = agreedTo(seen, way) === agreedTo(now, way);
        if (!isSame) informationToast(getLocalizedText('ShopCheckout.changed'));
        return isSame;
      } catch (error) {
        errorToast(error);
        cart.refetch();
        return false;
      } finally {
        setIsLooking(false);
      }
    },
  };
}
