import { allOpenPayments, unreadResults } from '../data/openPayments';
import { isResultUnread } from '../shared/purchaseAdapter';
import { loadPurchaseAdapter } from '../shared/purchases';
import { showWhenPossible } from './announcements';
import { checkInBackground, followPayments } from './followPayments';

/**
 * Opens the result screen for the payment that the buyer was waiting for, shows the results that they haven't read yet,
 * and checks all other payments in the background.
 */
export async function resumePayments() {
  const payments = allOpenPayments();
  const awaited = payments.find(({ state, end }) => !end && isResultUnread(state));
  if (awaited) (await loadPurchaseAdapter(awaited.kind))?.showResult({ end: 'unknown' }, awaited);
  // A payment that isn't over can have an unread result, too.
  for (const payment of [...unreadResults(), ...payments.filter(({ end }) => end)]) {
    const adapter = await loadPurchaseAdapter(payment.kind);
    if (adapter) void showWhenPossible(adapter, payment);
  }
  for (const payment of payments) if (payment !== awaited) await checkInBackground(payment);
  followPayments();
}
