import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { errorMessageToast, errorToast, informationToast } from '@/server/network/toasts';
import type { PaymentResult } from './purchaseAdapter';

interface Checkout {
  /** Shows a notice in place of the checkout, until the buyer tries again. */
  setNotice: (notice: 'payment failed' | 'page failed') => void;
  /** Called if the order that was to be paid no longer exists. */
  onLost: () => unknown;
  failedApplePay?: TextKey;
}

/** Shows the result of a payment on the checkout itself. All other results open another screen. */
export function showResultOnCheckout(result: PaymentResult, method: string, checkout: Checkout) {
  switch (result.end) {
    case 'priceChanged':
      return informationToast(getLocalizedText('Checkout.priceChanged'));
    case 'pageFailed':
      // The checkout stays, so that another card can be chosen.
      if (result.refusal) return errorToast(result.refusal);
      if (method !== PAYMENT_OPTIONS.APPLE_PAY.key) return checkout.setNotice('page failed');
      return errorMessageToast(getLocalizedText(checkout.failedApplePay ?? 'MyCart.failedApplePay'));
    case 'unpaidOrderGone':
      return checkout.onLost();
    case 'failed':
      return result.isOrderCancelled ? checkout.setNotice('payment failed') : undefined;
  }
}
