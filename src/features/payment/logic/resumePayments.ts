import { openPayments } from '../data/openPayments';
import type { PaymentState } from '../shared/purchase';
import { purchaseOf } from '../shared/purchases';
import { followPayments, checkInBackground } from './follow';

/** Of these payments the buyer hasn't read the result. */
const awaiting: PaymentState[] = ['opened', 'reported', 'owed'];

/** Opens the result screen for the payment that its buyer was waiting for, and checks all others in the background. */
export async function resumePayments() {
  const payments = openPayments();
  const awaited = payments.find(({ state }) => awaiting.includes(state));
  if (awaited) (await purchaseOf(awaited.kind))?.tell({ end: 'unknown' }, awaited);
  for (const payment of payments) if (payment !== awaited) await checkInBackground(payment);
  followPayments();
}
