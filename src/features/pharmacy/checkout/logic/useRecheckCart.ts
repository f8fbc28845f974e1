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
import { optionFee } from './due';
import { isDeliveredLater } from './isDeliveredLater';
import { paymentOptionKey } from './paymentModes';
import type { useOrderCart } from './useOrderCart';

/** The conditions to which the buyer agrees with an order, except the delivery days. */
function orderConditions(cart: PharmacyCart, selectedOption: PaymentOption) {
  const { soldOut, scarce } = cartView(cart);
  const currentOption = cart.payment_options?.options?.find(
    option => paymentOptionKey(option) === paymentOptionKey(selectedOption),
  );
  return JSON.stringify([
    cartTotal(cart),
    cart.checkout_enabled,
    quantitiesIn(cartItemsOf(cart)),
    [...soldOut, ...scarce].map(({ sku, qty }) => [sku, qty]),
    currentOption && optionFee(currentOption),
  ]);
}

/** Checks before an order whether the cart is still as the buyer sees it, if it was read a while ago. */
export function useRecheckCart(cart: ReturnType<typeof useOrderCart>) {
  const [isChecking, setIsChecking] = useState(false);
  return {
    isChecking,
    /** If the cart has changed, the screen shows the new cart and a message. The buyer has to press again to order. */
    async isUnchanged(shownCart: PharmacyCart, option: PaymentOption) {
      if (!cart.isStale()) return true;
      setIsChecking(true);
      try {
        const currentCart = await cart.update();
        if (isDeliveredLater(shownCart, currentCart)) return false;
        const isSame = orderConditions(shownCart, option) === orderConditions(currentCart, option);
        if (!isSame) informationToast(getLocalizedText('ShopCheckout.changed'));
        return isSame;
      } catch (error) {
        errorToast(error);
        cart.refetch();
        return false;
      } finally {
        setIsChecking(false);
      }
    },
  };
}
