import { useState } from 'react';
import { useAct } from '@/server/network/useAct';
import { openPayment } from '../data/openPayments';
import type { Purchase } from './purchase';
import { giveBack } from './settle';

/** The refund for a thing that no longer exists. It can be asked for again if it fails. */
export function useGivingBack(row: Purchase, id: string | undefined, onReturned: () => void) {
  const [isRefused, setIsRefused] = useState(false);
  const act = useAct(async () => {
    const payment = id ? openPayment(row.kind, id) : undefined;
    // Without a remembered payment the money has gone back already.
    const isReturned = !payment || (await giveBack(row, payment)).end === 'returned';
    setIsRefused(!isReturned);
    if (isReturned) onReturned();
  });
  return { isRefused, isActing: act.isActing, ask: () => void act.run() };
}
