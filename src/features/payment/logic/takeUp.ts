import { openPayments } from '../data/openPayments';
import { purchaseOf } from '../shared/purchases';
import { followPayments, takeUpQuietly } from './follow';

/** The screen that says how a payment ends finds out about the one that its person waits for. */
export async function takeUp() {
  const payments = openPayments();
  const awaited = payments.find(({ isUnderway }) => isUnderway);
  if (awaited) (await purchaseOf(awaited.kind))?.tell({ end: 'unknown' }, awaited);
  for (const payment of payments) if (payment !== awaited) await takeUpQuietly(payment);
  followPayments();
}
