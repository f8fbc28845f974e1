import { useEffect } from 'react';
import { mainPaymentFor } from '../data/openPayments';
import { followPayments } from '../logic/follow';
import { exchangePaidThing } from './exchangePaidThing';
import type { Payment, PurchaseAdapter } from './purchaseAdapter';
import { registerOpenPage } from './openPages';

/** For a thing that was paid and is gone: its money pays for something else of its kind. */
export function useExchange<Thing extends object>(row: PurchaseAdapter<Thing>, gone: Thing) {
  const id = row.idOf(gone);
  const payment = () => mainPaymentFor(row.kind, id) as Payment<Thing> | undefined;
  useEffect(() => registerOpenPage({ kind: row.kind, id: () => id, isCheckout: true }), []);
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
