import { useEffect, useState } from 'react';
import { pause } from '@/base/helpers/promises';
import { openPayment } from '../data/openPayments';
import type { PaymentEnd, Purchase } from './purchase';
import { settle } from './settle';

const BETWEEN_MS = 5000;

/**
 * For the screen that says how a payment ends: as long as nobody knows it, it is asked for again. Nobody has to press
 * anything. `onEnd` is told when it is known.
 */
export function usePaymentEnd(
  row: Purchase,
  id: string | undefined,
  first: PaymentEnd['end'] | undefined,
  onEnd: () => void,
) {
  const [end, setEnd] = useState(first);
  useEffect(() => {
    const payment = id ? openPayment(row.kind, id) : undefined;
    if (first !== 'unknown' || !payment) return;
    let isWanted = true;
    async function follow() {
      let found = await settle(row, payment!);
      while (found.end === 'unknown' && isWanted) {
        await pause(BETWEEN_MS);
        found = await settle(row, payment!);
      }
      if (!isWanted) return;
      setEnd(found.end);
      onEnd();
      // What is lost or given back has a screen of its own.
      if (['gone', 'returned', 'owed'].includes(found.end)) row.tell(found, payment!);
    }
    void follow();
    return () => void (isWanted = false);
  }, [id]);
  return end;
}
