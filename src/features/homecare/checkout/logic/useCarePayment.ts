import { useRef, useState } from 'react';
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
import { careErrorToast } from '../../logic/careErrors';
import { fetchVisitsStatus, showFoundBooking } from '../../logic/heldTimes';
import { toVisits } from '../../logic/readVisits';
import { reportPaymentResult, reportPayPress } from './careReports';
import { careVisits, type CareRequest } from './careVisits';
import { getPaymentOptions } from './getPaymentOptions';

interface Options {
  id: string;
  isHeld: boolean;
  /** Undefined while the booking is being read. Until then nothing can be paid. */
  booking?: HomecareBooking;
  selectedMethod?: string;
  choose: (method: string) => void;
  /** The notes for the nurse that are sent with the payment. */
  notes?: CareRequest['notes'];
  requestDigest?: CareRequest['requestDigest'];
  /** The cart when the checkout opened, for analytics: it may be empty after the payment. */
  cart?: readonly CareCartItem[];
  /** The booked services as the catalogue describes them, for analytics. */
  records?: readonly HomecareItem[];
}

/** Pays for visits at home, whether their times are only held or already booked. */
export function useCarePayment({
  id,
  isHeld,
  booking,
  notes,
  requestDigest,
  cart,
  records,
  selectedMethod,
  choose,
}: Options) {
  const savedCards = useSavedCards();
  const [notice, setNotice] = useState<'payment failed' | 'page failed' | 'unpaidOrderGone'>();
  const purchase = usePurchase(careVisits);
  const visits = purchase.placedOrder ?? (booking && toVisits(id, isHeld, booking));
  const hasApplePay = canPayWithApple(false);
  const options = getPaymentOptions({ hasSavedCards: savedCards.cards.length > 0, hasApplePay, isHeld });
  const method = options.find(({ key }) => key === selectedMethod)?.key ?? options[0]!.key;

  /**
   * Finds out what has happened to the times in another window or on another phone: holding other times releases these.
   */
  async function checkVisits(error?: unknown) {
    const status = visits && (await fetchVisitsStatus(visits).catch(() => undefined));
    if (isHeld && status?.isBooked) showFoundBooking({ order: visits!, method }, status);
    else if (error && !purchase.isScreenFocused())
      errorToast(error, getLocalizedText('HomecareCheckout.book'));
    else if (!error || status?.isCancelled) setNotice('unpaidOrderGone');
    else careErrorToast(error);
  }

  const lastNotes = useRef<string>(undefined);
  const payment = useMutation(async () => {
    if (isHeld) reportPayPress();
    // After a change of the notes the order is placed again, which sends them.
    if (lastNotes.current !== JSON.stringify(notes)) purchase.setPlacedOrder();
    lastNotes.current = JSON.stringify(notes);
    try {
      const result = await purchase.buy({
        request: () => ({ id, isHeld, notes, requestDigest }),
        shownAmount: visits?.amount,
        choice: paymentChoiceFor(method, savedCards.selected),
      });
      if (!result) return;
      reportPaymentResult(result, booking!, method, cart, records);
      void showResultOnCheckout(result, method, {
        setNotice,
        onLost: () => setNotice('unpaidOrderGone'),
        failedApplePay: 'HomecareCheckout.failedApplePay',
      });
    } catch (error) {
      await checkVisits(error);
    }
  });
  return {
    savedCards,
    options,
    method,
    choose,
    amount: visits?.amount,
    currency: visits?.currency,
    canPay: visits?.amount !== undefined && !payment.isPending,
    /** True from the press until the payment has ended, also while the payment page is open. */
    isPaying: payment.isPending,
    isWorking: purchase.isWorking,
    pay: () => void payment.mutateAsync(),
    /** Called when the times are no longer held. */
    endHold: () => void checkVisits(),
    notice,
    closeNotice: () => setNotice(undefined),
  };
}
