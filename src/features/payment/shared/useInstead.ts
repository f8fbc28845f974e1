import { useEffect } from 'react';
import { openPayment } from '../data/openPayments';
import { followPayments } from '../logic/follow';
import { payInstead } from './payInstead';
import type { Payment, Purchase } from './purchase';
import { standAt } from './places';

/** For a thing that was paid and is gone: its money pays for something else of its kind. */
export function useInstead<Thing extends object>(row: Purchase<Thing>, gone: Thing) {
  const id = row.idOf(gone);
  const payment = () => openPayment(row.kind, id) as Payment<Thing> | undefined;
  useEffect(() => standAt({ kind: row.kind, id: () => id, isCheckout: true }), []);
  return {
    /** The last request, if its answer got lost: nothing else can be asked for before that has one. */
    unanswered: () => payment()?.instead,
    /** Without an answer the same is asked for in the background, too. */
    async order(wanted: object): Promise<Thing> {
      const owed = payment();
      if (!owed) return row.exchange!(gone, wanted as never);
      return payInstead(row, owed, wanted).finally(followPayments);
    },
  };
}
