import { useEffect } from 'react';
import { store } from '@/base/store/handle';
import { chargedAmount } from '../data/charges';
import { mainPaymentFor, savePayment } from '../data/openPayments';
import { toPayment } from '../logic/existingPayments';
import { followPayments } from '../logic/follow';
import { withState } from '../logic/paymentState';
import { exchangePaidThing } from './exchangePaidThing';
import type { Payment, PurchaseAdapter } from './purchaseAdapter';
import { registerOpenPage } from './openPages';

/**
 * For a thing that was paid and is gone: its money pays for something else of its kind. Pages outside this repository take
 * money themselves, and pass the payment's `reference` and `method`.
 */
export function useExchange<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  gone: Thing,
  { reference, method = '' }: { reference?: string; method?: string } = {},
) {
  const id = row.idOf(gone);
  const payment = () => mainPaymentFor(row.kind, id) as Payment<Thing> | undefined;
  useEffect(() => registerOpenPage({ kind: row.kind, id: () => id, isCheckout: true }), []);
  useEffect(() => {
    if (!reference || payment() || chargedAmount(store.getState(), row.kind, id) !== undefined) return;
    savePayment(id, withState(toPayment(row, gone, { method }, { reference }), 'owed'));
  }, []);
  return {
    /** The last request, if its answer got lost: nothing else can be asked for before that has one. */
    unanswered: () => payment()?.instead,
    /** Without an answer the same is asked for in the background, too. */
    async order(wanted: object): Promise<Thing> {
      const owed = payment();
      if (!owed) return row.exchange!(gone, wanted as never);
      return exchangePaidThing(row, owed, wanted).finally(followPayments);
    },
  };
}
