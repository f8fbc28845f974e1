import { useState } from 'react';
import { useMutation } from '@/server/network/useMutation';
import { storedVersionOf, mainPaymentFor } from '../data/openPayments';
import { refundPayment } from './finishPayment';
import type { PurchaseAdapter } from './purchaseAdapter';
import { loadPurchaseAdapter } from './purchases';
import { resolvePayment } from './resolvePayment';

/** Requests the refund for an order that no longer exists. The buyer can try again if that fails. */
export function useRefund(
  { kind }: Pick<PurchaseAdapter, 'kind'>,
  id: string | undefined,
  onReturned: () => void = () => {},
) {
  const [hasFailed, setHasFailed] = useState(false);
  const mutation = useMutation(async () => {
    const payment = id ? mainPaymentFor(kind, id) : undefined;
    const adapter = payment && (await loadPurchaseAdapter(kind));
    if (adapter && payment.exchangeRequest) {
      // What the buyer has requested instead may exist by now, and have the money.
      const result = await resolvePayment(adapter, payment);
      if (result.end === 'paid') return adapter.showResult(result, { ...payment, order: result.order! });
      if (result.end === 'unknown') return setHasFailed(true);
    }
    // Without a stored payment the money was refunded already.
    const isRefunded =
      !adapter || (await refundPayment(adapter, storedVersionOf(payment) ?? payment)).end === 'refunded';
    setHasFailed(!isRefunded);
    if (isRefunded) onReturned();
  });
  return { hasFailed, isPending: mutation.isPending, requestRefund: () => void mutation.mutateAsync() };
}
