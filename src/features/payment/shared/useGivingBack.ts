import { useState } from 'react';
import { useAct } from '@/server/network/useAct';
import { latestOf, openPayment } from '../data/openPayments';
import { giveBack } from './ends';
import type { Purchase } from './purchase';
import { purchaseOf } from './purchases';
import { settle } from './settle';

/** The refund for a thing that no longer exists. It can be asked for again if it fails. */
export function useGivingBack(
  { kind }: Pick<Purchase, 'kind'>,
  id: string | undefined,
  onReturned: () => void = () => {},
) {
  const [isRefused, setIsRefused] = useState(false);
  const act = useAct(async () => {
    const payment = id ? openPayment(kind, id) : undefined;
    const row = payment && (await purchaseOf(kind));
    if (row && payment.instead) {
      // What was wanted instead may stand by now, and have the money.
      const found = await settle(row, payment);
      if (found.end === 'paid') return row.tell(found, { ...payment, thing: found.thing! });
      if (found.end === 'unknown') return setIsRefused(true);
    }
    // Without a remembered payment the money has gone back already.
    const isReturned = !row || (await giveBack(row, latestOf(payment) ?? payment)).end === 'returned';
    setIsRefused(!isReturned);
    if (isReturned) onReturned();
  });
  return { isRefused, isActing: act.isActing, ask: () => void act.run() };
}
