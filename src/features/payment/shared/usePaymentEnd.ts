import { useRef, useState } from 'react';
import { useInFront } from '@/base/navigation/useInFront';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import { chargeOf } from '../data/charges';
import { forgetNews, openPayment } from '../data/openPayments';
import { leaveToScreen } from '../logic/askedBy';
import { followPayments, tellNews } from '../logic/follow';
import { nextLook } from '../logic/nextLook';
import type { PaymentEnd, Purchase } from './purchase';
import { settleNow } from './settle';
import { standAt } from './places';

const BETWEEN_MS = 5000;

const isUndecided = (end?: PaymentEnd['end']) => end === 'unknown' || end === 'open';

/**
 * For the screen with the result of a payment: asks again and again until the result is known and the thing is
 * confirmed. Then it calls `onEnd`. While another screen is in front, the payment is followed in the background.
 */
export function usePaymentEnd(
  row: Purchase,
  id: string | undefined,
  first: PaymentEnd['end'] | undefined,
  onEnd: () => void,
) {
  const [end, setEnd] = useState(first);
  const wasFollowed = useRef(false);
  useInFront(() => {
    if (!id) return;
    const leavePlace = standAt({ kind: row.kind, id: () => id });
    const payment = openPayment(row.kind, id);
    const isOpen = (known?: PaymentEnd['end']) =>
      isUndecided(known) || openPayment(row.kind, id)?.state === 'paid';
    if (!payment || !isOpen(end)) {
      // It has ended behind another screen.
      if (wasFollowed.current && isUndecided(end)) {
        const isPaid = !!chargeOf(store.getState(), row.kind, id);
        if (isPaid) forgetNews(row.kind, id);
        setEnd(isPaid ? 'paid' : undefined);
        onEnd();
      }
      return leavePlace;
    }
    wasFollowed.current = true;
    const leave = leaveToScreen(payment);
    let isWanted = true;
    async function follow() {
      let { payment: now, found } = await settleNow(row, payment!);
      while (isOpen(found.end) && isWanted) {
        setEnd(found.end);
        await nextLook(BETWEEN_MS);
        ({ payment: now, found } = await settleNow(row, now));
      }
      if (!isWanted) return tellNews(row, now, found);
      setEnd(found.end);
      if (found.end === 'unseen') informationToast(getLocalizedText('Payment.unseen'));
      onEnd();
      // Refunds and lost things have a screen of their own. A thing with a new id needs the screen opened again.
      const renamed = found.end === 'paid' ? found.thing : undefined;
      if (renamed || ['gone', 'returned', 'owed'].includes(found.end))
        row.tell(found, { ...now, thing: renamed ?? now.thing });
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
