import { useRef, useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { paymentChoiceFor } from '@/features/payment/shared/paymentChoiceFor';
import { showResultOnCheckout } from '@/features/payment/shared/showResultOnCheckout';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { useSavedCards } from '@/features/payment/shared/useSavedCards';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { HomecareBooking } from '../../data/bookingRecord';
import type { CareCartItem } from '../../data/cartRecord';
import type { HomecareItem } from '../../data/services';
import { careFailureToast } from '../../logic/careErrors';
import { readAnew, showBooked } from '../../logic/heldTimes';
import { toVisits } from '../../logic/readVisits';
import { reportEnd, reportPay } from './careReports';
import { careVisits, type CareRequest } from './careVisits';
import { paymentWays } from './paymentWays';

interface Given {
  id: string;
  isHeld: boolean;
  /** Undefined while it is being read. Until then nothing can be paid. */
  booking?: HomecareBooking;
  /** The notes for the nurse that are sent with the payment. */
  told?: CareRequest['told'];
  wish?: CareRequest['wish'];
  /** The cart when the checkout opened, for the reports: it may be empty at the end. */
  cart?: readonly CareCartItem[];
  /** What is booked, as the catalogue has it, for the same. */
  records?: readonly HomecareItem[];
}

/** Pays for visits at home, whether their times are only kept or they are booked already. */
export function useCarePayment({ id, isHeld, booking, told, wish, cart, records }: Given) {
  const savedCards = useSavedCards();
  const [chosen, choose] = useRestorableState<string>('way to pay');
  const [notice, setNotice] = useState<'payment failed' | 'page broken' | 'lost'>();
  const buying = usePurchase(careVisits);
  const shown = buying.orderedThing ?? (booking && toVisits(id, isHeld, booking));
  const hasApplePay = canPayWithApple(false);
  const options = paymentWays({ hasSavedCards: savedCards.cards.length > 0, hasApplePay, isHeld });
  const method = options.find(({ key }) => key === chosen)?.key ?? options[0]!.key;

  /** What has become of the times in another window or on another phone: booking others releases these. */
  async function lookAgain(error?: unknown) {
    const seen = shown && (await readAnew(shown).catch(() => undefined));
    if (isHeld && seen?.isBooked) showBooked({ thing: shown!, method }, seen);
    else if (error && !buying.isScreenFocused()) errorToast(error, getLocalizedText('HomecareCheckout.book'));
    else if (!error || seen?.isCancelled) setNotice('lost');
    else careFailureToast(error);
  }

  const lastTold = useRef<string>(undefined);
  const act = useMutation(async () => {
    if (isHeld) reportPay();
    // After a change of the notes the visits are placed again, which sends them.
    if (lastTold.current !== JSON.stringify(told)) buying.setOrderedThing();
    lastTold.current = JSON.stringify(told);
    try {
      const end = await buying.buy({
        request: () => ({ id, isHeld, told, wish }),
        shownAmount: shown?.amount,
        choice: paymentChoiceFor(method, savedCards.selected),
      });
      if (!end) return;
      reportEnd(end, booking!, method, cart, records);
      void showResultOnCheckout(end, method, {
        setNotice,
        onLost: () => setNotice('lost'),
        failedApplePay: 'HomecareCheckout.failedApplePay',
      });
    } catch (error) {
      await lookAgain(error);
    }
  });
  return {
    savedCards,
    options,
    method,
    choose,
    amount: shown?.amount,
    currency: shown?.currency,
    canPay: shown?.amount !== undefined && !act.isPending,
    /** True from the press until the payment has ended, also while its page is open. */
    isPaying: act.isPending,
    isWorking: buying.isWorking,
    pay: () => void act.mutate(),
    /** Called when the times aren't held any longer. */
    endHold: () => void lookAgain(),
    notice,
    closeNotice: () => setNotice(undefined),
  };
}
