import { openPayments, unheardPayments } from '../data/openPayments';
import { isUnread } from '../shared/purchase';
import { purchaseOf } from '../shared/purchases';
import { checkInBackground, followPayments } from './follow';
import { tellLater } from './news';

/**
 * Opens the result screen for the payment that its buyer was waiting for, tells what they haven't heard yet, and checks all
 * others in the background.
 */
export async function resumePayments() {
  const payments = openPayments();
  const awaited = payments.find(({ state }) => isUnread(state));
  if (awaited) (await purchaseOf(awaited.kind))?.tell({ end: 'unknown' }, awaited);
  for (const payment of unheardPayments()) {
    const row = await purchaseOf(payment.kind);
    if (row) void tellLater(row, payment);
  }
  for (const payment of payments) if (payment !== awaited) await checkInBackground(payment);
  followPayments();
}
