import { useState } from 'react';
import { useAct } from '@/server/network/useAct';
import { openPayment } from '../data/openPayments';
import type { Purchase } from './purchase';
import { giveBack } from './settle';

/** Asks the money back for what is gone or was called off, as often as it takes. */
export function useGivingBack(row: Purchase, id: string | undefined, onReturned: () => void) {
  const [isRefused, setIsRefused] = useState(false);
  const act = useAct(async () => {
    const payment = id ? openPayment(row.kind, id) : undefined;
    // Without one it has gone back before.
    const isReturned = !payment || (await giveBack(row, payment)).end === 'returned';
    setIsRefused(!isReturned);
    if (isReturned) onReturned();
  });
  return { isRefused, isActing: act.isActing, ask: () => void act.run() };
}
