import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { showResultOnCheckout } from '@/features/payment/shared/showResultOnCheckout';
import { errorMessageToast, informationToast } from '@/server/network/toasts';

/** What the buyer has to choose, or the app has to know, before the purchase can begin. */
export type MissingChoice = 'place' | 'time' | 'way to pay' | 'price';

/** Shows why a package can't be bought or paid yet: a missing choice, or a failed payment. */
export function useCheckoutProblems() {
  const [notice, setNotice] = useState<'payment failed' | 'page failed'>();
  const { scroll, getFieldProps, scrollToField } = useScrollToField<MissingChoice>();
  const [missingChoice, setMissingChoice] = useState<MissingChoice>();
  return {
    notice,
    closeNotice: () => setNotice(undefined),
    /** The choice that was missing when the buyer pressed the button. */
    missingChoice,
    /** Scrolls to the missing choice. */
    showMissingChoice(field: MissingChoice) {
      setMissingChoice(field);
      scrollToField(field);
    },
    scroll,
    /** Props for the view that contains the choice. */
    getFieldProps,
    /** Call this when the buyer chooses a way to pay. */
    clearMissingChoice: () => setMissingChoice(undefined),
    showResult(result: PaymentResult, method: string) {
      // A buyer who closes the payment page may think that nothing is booked.
      if (result.end === 'left') informationToast(getLocalizedText('packageOrderConfirmation.notPaid'));
      void showResultOnCheckout(result, method, {
        setNotice,
        onLost: () => errorMessageToast(getLocalizedText('PackageCheckout.lost')),
      });
    },
  };
}
