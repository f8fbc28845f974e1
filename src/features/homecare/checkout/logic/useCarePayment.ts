import { useRef, useState } from 'react';
import { useKept } from '@/base/navigation/useKept';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { chosenWay } from '@/features/payment/shared/chosenWay';
import { tellHere } from '@/features/payment/shared/tellHere';
import { useBuying } from '@/features/payment/shared/useBuying';
import { useSavedCards } from '@/features/payment/shared/useSavedCards';
import { useAct } from '@/server/network/useAct';
import type { HomecareBooking } from '../../data/bookingRecord';
import { careFailureToast } from '../../logic/careErrors';
import { reportEnd, reportPay } from './careReports';
import { careVisits, type CareRequest } from './careVisits';
import { paymentWays } from './paymentWays';
import { readVisits, toVisits } from './readVisits';

interface Given {
  id: string;
  isHeld: boolean;
  /** Missing until it has been read: nobody pays before. */
  booking?: HomecareBooking;
  /** What is told with it, if there is anything. */
  told?: CareRequest['told'];
}

/** Pays for visits at home, whether their times are only kept or they are booked already. */
export function useCarePayment({ id, isHeld, booking, told }: Given) {
  const savedCards = useSavedCards();
  const [chosen, choose] = useKept<string>('way to pay');
  const [notice, setNotice] = useState<'payment failed' | 'page broken' | 'lost'>();
  const buying = useBuying(careVisits);
  const shown = buying.held ?? (booking && toVisits(id, isHeld, booking));
  const hasApplePay = canPayWithApple(false);
  const options = paymentWays({ hasSavedCards: savedCards.cards.length > 0, hasApplePay, isHeld });
  const method = options.find(({ key }) => key === chosen)?.key ?? options[0]!.key;

  const lastTold = useRef<string>(undefined);
  const act = useAct(async () => {
    if (isHeld) reportPay();
    // Whoever has been back on the page may have something else to tell.
    if (lastTold.current !== JSON.stringify(told)) buying.hold();
    lastTold.current = JSON.stringify(told);
    try {
      const end = await buying.buy({
        request: () => ({ id, isHeld, told }),
        shown: shown?.amount,
        way: chosenWay(method, savedCards.selected),
      });
      if (!end) return;
      reportEnd(end, booking!, method, isHeld);
      void tellHere(end, method, {
        setNotice,
        onLost: () => setNotice('lost'),
        failedApplePay: 'HomecareCheckout.failedApplePay',
      });
    } catch (error) {
      // Other times may be held by now, in another window or on another phone, which lets these go.
      const seen = await readVisits({ id, isHeld }).catch(() => undefined);
      if (seen?.isCancelled) setNotice('lost');
      else careFailureToast(error);
    }
  });
  return {
    savedCards,
    options,
    method,
    choose,
    amount: shown?.amount,
    canPay: shown?.amount !== undefined && !act.isActing,
    /** From the press to the end, with the payment's page in between. */
    isPaying: act.isActing,
    isWorking: buying.isWorking,
    pay: () => void act.run(),
    notice,
    closeNotice: () => setNotice(undefined),
  };
}
