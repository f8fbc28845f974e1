import { useRef, useState } from 'react';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import { chargedAmount } from '../data/charges';
import { mainPaymentFor, removeUnreadResults, storedVersionOf } from '../data/openPayments';
import { claimForScreen } from '../logic/claimedPayments';
import { followPayments, announceOrIgnore } from '../logic/followPayments';
import { waitForNextPoll } from '../logic/waitForNextPoll';
import { registerOpenPage } from './openPages';
import type { PaymentResult, PurchaseAdapter } from './purchaseAdapter';
import { resolveLatest } from './resolvePayment';

const MIN_POLL_INTERVAL_MS = 5000;

const isUndecided = (end?: PaymentResult['end']) => end === 'unknown' || end === 'atBank';

/**
 * For the screen with the result of a payment: checks the payment until its result is known and the order is confirmed,
 * and then calls `onEnd`. While another screen is in front, the payment is checked in the background.
 */
export function usePaymentResult(
  adapter: PurchaseAdapter,
  id: string | undefined,
  initialEnd: PaymentResult['end'] | undefined,
  onEnd: () => void,
) {
  const [end, setEnd] = useState(initialEnd);
  const wasChecking = useRef(false);
  useWhileFocused(() => {
    if (!id) return;
    const unregisterPage = registerOpenPage({ kind: adapter.kind, id: () => id });
    const payment = mainPaymentFor(adapter.kind, id);
    const needsChecking = (currentEnd?: PaymentResult['end']) =>
      isUndecided(currentEnd) || mainPaymentFor(adapter.kind, id)?.state === 'paid';
    if (!payment || !needsChecking(end)) {
      // The payment has ended while another screen was in front.
      if (wasChecking.current && isUndecided(end)) {
        const isPaid = !!chargedAmount(store.getState(), adapter.kind, id);
        if (isPaid) removeUnreadResults(adapter.kind, id);
        setEnd(isPaid ? 'paid' : undefined);
        onEnd();
      }
      return unregisterPage;
    }
    wasChecking.current = true;
    const release = claimForScreen(payment);
    let isActive = true;
    const startedAt = Date.now();
    async function checkUntilDone() {
      let { payment: latestPayment, result } = await resolveLatest(adapter, payment!);
      while (needsChecking(result.end) && isActive) {
        setEnd(result.end);
        // A bank may need hours, so the pauses grow.
        await waitForNextPoll(Math.max(MIN_POLL_INTERVAL_MS, (Date.now() - startedAt) / 10));
        // The buyer has left the screen, and has already read the result on another one.
        if (!isActive && !storedVersionOf(latestPayment)) return;
        ({ payment: latestPayment, result } = await resolveLatest(adapter, latestPayment));
      }
      if (!isActive) return announceOrIgnore(adapter, latestPayment, result);
      setEnd(result.end);
      if (result.end === 'notFound') informationToast(getLocalizedText('Payment.unseen'));
      onEnd();
      // Refunds and lost orders have a screen of their own. If the order has a new id, the screen has to open again.
      const orderWithNewId = result.end === 'paid' ? result.order : undefined;
      if (orderWithNewId || ['paidOrderGone', 'refunded', 'refundDue'].includes(result.end))
        adapter.showResult(result, { ...latestPayment, order: orderWithNewId ?? latestPayment.order });
      // The order may not be confirmed yet, so continue in the background.
      release();
      followPayments();
    }
    void checkUntilDone();
    return () => {
      isActive = false;
      release();
      unregisterPage();
      followPayments();
    };
  }, id);
  return end;
}
