import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { showResultOnCheckout } from '@/features/payment/shared/showResultOnCheckout';
import { errorMessageToast, informationToast } from '@/server/network/toasts';

/** What a checkout can't do without. */
export type Lacking = 'place' | 'time' | 'way to pay' | 'price';

/** What keeps a package from being bought, or paid. */
export function useSetbacks() {
  const [notice, setNotice] = useState<'payment failed' | 'page broken'>();
  const { scroll, getFieldProps, scrollToField } = useScrollToField<Lacking>();
  const [lacking, setLacking] = useState<Lacking>();
  return {
    notice,
    closeNotice: () => setNotice(undefined),
    /** Somebody wants to go on without it. */
    lacking,
    /** Leads to it. */
    lack(field: Lacking) {
      setLacking(field);
      scrollToField(field);
    },
    scroll,
    /** For the view in which it is chosen. */
    at: getFieldProps,
    /** Called when a way to pay is chosen. */
    clear: () => setLacking(undefined),
    tell(end: PaymentResult, method: string) {
      // Whoever closes the payment page may think that nothing is booked.
      if (end.end === 'left') informationToast(getLocalizedText('packageOrderConfirmation.notPaid'));
      void showResultOnCheckout(end, method, {
        setNotice,
        onLost: () => errorMessageToast(getLocalizedText('PackageCheckout.lost')),
      });
    },
  };
}
