import { useEffect } from 'react';
import { store } from '@/base/store/store';
import { chargedAmount } from '../data/charges';
import { mainPaymentFor, savePayment } from '../data/openPayments';
import { toPayment } from '../logic/existingPayments';
import { followPayments } from '../logic/followPayments';
import { withState } from '../logic/paymentState';
import { exchangePaidOrder } from './exchangePaidOrder';
import { registerOpenPage } from './openPages';
import type { Payment, PurchaseAdapter } from './purchaseAdapter';

/**
 * For an order that was paid and no longer exists: its money pays for another order of the same kind. Pages outside
 * this repository take money themselves, and pass the payment's `reference` and `method`.
 */
export function useExchange<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  lostOrder: Order,
  { reference, method = '' }: { reference?: string; method?: string } = {},
) {
  const id = adapter.idOf(lostOrder);
  const getPayment = () => mainPaymentFor(adapter.kind, id) as Payment<Order> | undefined;
  useEffect(() => registerOpenPage({ kind: adapter.kind, id: () => id, isCheckout: true }), []);
  useEffect(() => {
    if (!reference || getPayment() || chargedAmount(store.getState(), adapter.kind, id) !== undefined) return;
    savePayment(id, withState(toPayment(adapter, lostOrder, { method }, { reference }), 'refundDue'));
  }, []);
  return {
    /** The last request, if its answer was lost: the buyer can't request anything else before it is answered. */
    getUnansweredRequest: () => getPayment()?.exchangeRequest,
    /** If the answer is lost, the app repeats the request in the background, too. */
    async placeOrder(request: object): Promise<Order> {
      const payment = getPayment();
      if (!payment) return adapter.exchange!(lostOrder, request as never);
      return exchangePaidOrder(adapter, payment, request).finally(followPayments);
    },
  };
}
