import { useRef, useState } from 'react';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import { chargedAmount } from '../data/charges';
import { removeUnreadResults, mainPaymentFor } from '../data/openPayments';
import { claimForScreen } from '../logic/claimedPayments';
import { followPayments, announceOrIgnore } from '../logic/follow';
import { waitForNextPoll } from '../logic/waitForNextPoll';
import type { PaymentResult, PurchaseAdapter } from './purchaseAdapter';
import { resolveLatest } from './resolvePayment';
import { registerOpenPage } from './openPages';

const BETWEEN_MS = 5000;

const isUndecided = (end?: PaymentResult['end']) => end === 'unknown' || end === 'open';

/**
 * For the screen with the result of a payment: asks again and again until the result is known and the thing is
 * confirmed. Then it calls `onEnd`. While another screen is in front, the payment is followed in the background.
 */
export function usePaymentResult(
  row: PurchaseAdapter,
  id: string | undefined,
  first: PaymentResult['end'] | undefined,
  onEnd: () => void,
) {
  const [end, setEnd] = useState(first);
  const wasFollowed = useRef(false);
  useWhileFocused(() => {
    if (!id) return;
    const leavePlace = registerOpenPage({ kind: row.kind, id: () => id });
    const payment = mainPaymentFor(row.kind, id);
    const isOpen = (known?: PaymentResult['end']) =>
      isUndecided(known) || mainPaymentFor(row.kind, id)?.state === 'paid';
    if (!payment || !isOpen(end)) {
      // It has ended behind another screen.
      if (wasFollowed.current && isUndecided(end)) {
        const isPaid = !!chargedAmount(store.getState(), row.kind, id);
        if (isPaid) removeUnreadResults(row.kind, id);
        setEnd(isPaid ? 'paid' : undefined);
        onEnd();
      }
      return leavePlace;
    }
    wasFollowed.current = true;
    const leave = claimForScreen(payment);
    let isWanted = true;
    async function follow() {
      let { payment: now, found } = await resolveLatest(row, payment!);
      while (isOpen(found.end) && isWanted) {
        setEnd(found.end);
        await waitForNextPoll(BETWEEN_MS);
        ({ payment: now, found } = await resolveLatest(row, now));
      }
      if (!isWanted) return announceOrIgnore(row, now, found);
      setEnd(found.end);
      if (found.end === 'unseen') informationToast(getLocalizedText('Payment.unseen'));
      onEnd();
      // Refunds and lost things have a screen of their own. A thing with a new id needs the screen opened again.
      const renamed = found.end === 'paid' ? found.thing : undefined;
      if (renamed || ['gone', 'returned', 'owed'].includes(found.end))
        row.showResult(found, { ...now, thing: renamed ?? now.thing });
      // The thing may not be confirmed yet, so go on in the background.
      leave();
      followPayments();
    }
    void follow();
    return () => {
      isWanted = false;
      leave();
      leavePlace();
      followPayments();
    };
  }, id);
  return end;
}
