import { useState } from 'react';
import { useMutation } from '@/server/network/useMutation';
import { storedVersionOf, mainPaymentFor } from '../data/openPayments';
import { refundPayment } from './finishPayment';
import type { PurchaseAdapter } from './purchaseAdapter';
import { loadPurchaseAdapter } from './purchases';
import { resolvePayment } from './resolvePayment';

/** The refund for a thing that no longer exists. It can be asked for again if it fails. */
export function useRefund(
  { kind }: Pick<PurchaseAdapter, 'kind'>,
  id: string | undefined,
  onReturned: () => void = () => {},
) {
  const [isRefused, setIsRefused] = useState(false);
  const act = useMutation(async () => {
    const payment = id ? mainPaymentFor(kind, id) : undefined;
    const row = payment && (await loadPurchaseAdapter(kind));
    if (row && payment.instead) {
      // What was wanted instead may stand by now, and have the money.
      const found = await resolvePayment(row, payment);
      if (found.end === 'paid') return row.showResult(found, { ...payment, thing: found.thing! });
      if (found.end === 'unknown') return setIsRefused(true);
    }
    // Without a remembered payment the money has gone back already.
    const isReturned =
      !row || (await refundPayment(row, storedVersionOf(payment) ?? payment)).end === 'returned';
    setIsRefused(!isReturned);
    if (isReturned) onReturned();
  });
  return { isRefused, isPending: act.isPending, requestRefund: () => void act.mutate() };
}
