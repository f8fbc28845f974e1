import { allOpenPayments, unreadResults } from '../data/openPayments';
import { isResultUnread } from '../shared/purchaseAdapter';
import { loadPurchaseAdapter } from '../shared/purchases';
import { checkInBackground, followPayments } from './follow';
import { showWhenPossible } from './announcements';

/**
 * Opens the result screen for the payment that its buyer was waiting for, tells what they haven't heard yet, and checks all
 * others in the background.
 */
export async function resumePayments() {
  const payments = allOpenPayments();
  const awaited = payments.find(({ state, end }) => !end && isResultUnread(state));
  if (awaited) (await loadPurchaseAdapter(awaited.kind))?.showResult({ end: 'unknown' }, awaited);
  // A payment that isn't over can have a result, too, that its buyer hasn't read.
  for (const payment of [...unreadResults(), ...payments.filter(({ end }) => end)]) {
    const row = await loadPurchaseAdapter(payment.kind);
    if (row) void showWhenPossible(row, payment);
  }
  for (const payment of payments) if (payment !== awaited) await checkInBackground(payment);
  followPayments();
}
