import { useState } from 'react';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { errorMessageToast, informationToast } from '@/server/network/toasts';

/** What keeps a package from being bought, or paid. */
export function useSetbacks() {
  const [notice, setNotice] = useState<'payment failed' | 'page broken'>();
  const [lacking, setLacking] = useState<'choice'>();
  return {
    notice,
    closeNotice: () => setNotice(undefined),
    lacking,
    lack: () => setLacking('choice'),
    /** Somebody tries anew. */
    clear: () => setLacking(undefined),
    /** What one reads on the checkout itself. All other ends lead on. */
    tell(outcome: PaymentEnd, method: string) {
      switch (outcome.end) {
        case 'dearer':
          return informationToast(getLocalizedText('Checkout.priceChanged'));
        case 'broken':
          if (method !== PAYMENT_OPTIONS.APPLE_PAY.key) return setNotice('page broken');
          return errorMessageToast(getLocalizedText('MyCart.failedApplePay'));
        case 'lost':
          return errorMessageToast(getLocalizedText('PackageCheckout.lost'));
        case 'failed':
          return outcome.isCalledOff ? setNotice('payment failed') : undefined;
      }
    },
  };
}
