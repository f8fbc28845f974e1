import { openPayments } from '../data/openPayments';
import { purchaseOf } from '../shared/purchases';
import { followPayments, checkInBackground } from './follow';

/** Opens the result screen for the payment that its buyer was waiting for, and checks all others in the background. */
export async function resumePayments() {
  const payments = openPayments();
  const awaited = payments.find(({ isUnderway }) => isUnderway);
  if (awaited) (await purchaseOf(awaited.kind))?.tell({ end: 'unknown' }, awaited);
  for (const payment of payments) if (payment !== awaited) await checkInBackground(payment);
  followPayments();
}
