import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { useWayToField } from '@/components/fields/useWayToField';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { tellHere } from '@/features/payment/shared/tellHere';
import { errorMessageToast, informationToast } from '@/server/network/toasts';

/** What a checkout can't do without. */
export type Lacking = 'place' | 'time' | 'way to pay' | 'price';

/** What keeps a package from being bought, or paid. */
export function useSetbacks() {
  const [notice, setNotice] = useState<'payment failed' | 'page broken'>();
  const { scroll, at, leadTo } = useWayToField<Lacking>();
  const [lacking, setLacking] = useState<Lacking>();
  return {
    notice,
    closeNotice: () => setNotice(undefined),
    /** Somebody wants to go on without it. */
    lacking,
    /** Leads to it. */
    lack(field: Lacking) {
      setLacking(field);
      leadTo(field);
    },
    scroll,
    /** For the view in which it is chosen. */
    at,
    /** Called when a way to pay is chosen. */
    clear: () => setLacking(undefined),
    tell(end: PaymentEnd, method: string) {
      // Whoever closes the payment page may think that nothing is booked.
      if (end.end === 'left') informationToast(getLocalizedText('packageOrderConfirmation.notPaid'));
      void tellHere(end, method, {
        setNotice,
        onLost: () => errorMessageToast(getLocalizedText('PackageCheckout.lost')),
      });
    },
  };
}
