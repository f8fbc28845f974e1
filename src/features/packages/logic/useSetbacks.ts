import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { tellHere } from '@/features/payment/shared/tellHere';
import { errorMessageToast } from '@/server/network/toasts';

/** What keeps a package from being bought, or paid. */
export function useSetbacks() {
  const [notice, setNotice] = useState<'payment failed' | 'page broken'>();
  const [lacking, setLacking] = useState<'choice'>();
  return {
    notice,
    closeNotice: () => setNotice(undefined),
    lacking,
    lack: () => setLacking('choice'),
    /** Called when a way to pay is chosen. */
    clear: () => setLacking(undefined),
    tell: (end: PaymentEnd, method: string) =>
      void tellHere(end, method, {
        setNotice,
        onLost: () => errorMessageToast(getLocalizedText('PackageCheckout.lost')),
      }),
  };
}
