import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { errorMessageToast, informationToast } from '@/server/network/toasts';
import type { PaymentEnd } from './purchase';

interface Checkout {
  /** Takes its place, until one tries again. */
  setNotice: (notice: 'payment failed' | 'page broken') => void;
  /** What was to be paid is gone. */
  onLost: () => unknown;
  failedApplePay?: TextKey;
}

/** Says on a checkout how its payment has ended, where one stays there. All other ends lead on. */
export function tellHere(end: PaymentEnd, method: string, checkout: Checkout) {
  switch (end.end) {
    case 'dearer':
      return informationToast(getLocalizedText('Checkout.priceChanged'));
    case 'broken':
      if (method !== PAYMENT_OPTIONS.APPLE_PAY.key) return checkout.setNotice('page broken');
      return errorMessageToast(getLocalizedText(checkout.failedApplePay ?? 'MyCart.failedApplePay'));
    case 'lost':
      return checkout.onLost();
    case 'failed':
      return end.isCalledOff ? checkout.setNotice('payment failed') : undefined;
  }
}
