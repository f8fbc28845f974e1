import { forgetPayment, openPayments } from '../data/openPayments';
import { glanceAtPayment } from './paymentStatus';
import type { Payment } from '../shared/purchase';
import { purchaseOf } from '../shared/purchases';
import { settle } from '../shared/settle';

/** A payment page serves no longer than that. */
const DAY_MS = 24 * 60 * 60_000;

/** One that its person doesn't wait for is spoken of only when there is money to give back, or the bank has refused it. */
async function takeUpQuietly(payment: Payment) {
  const row = await purchaseOf(payment.kind);
  if (!row) return;
  const { thing, order } = payment;
  const { state } = await glanceAtPayment(row, order.reference, thing);
  if (state === 'started' && Date.now() - payment.begunAt > DAY_MS) forgetPayment(row.kind, row.idOf(thing));
  if (!['paid', 'failed', 'returned'].includes(state)) return;
  const end = await settle(row, payment);
  const isNews = ['gone', 'returned', 'owed', ...(payment.isWithBank ? ['failed'] : [])].includes(end.end);
  if (isNews) row.tell(end, payment);
}

/** The screen that says how a payment ends finds out about the one that its person waits for. */
export async function takeUp() {
  const payments = openPayments();
  const awaited = payments.find(({ isUnderway }) => isUnderway);
  if (awaited) (await purchaseOf(awaited.kind))?.tell({ end: 'unknown' }, awaited);
  for (const payment of payments) if (payment !== awaited) await takeUpQuietly(payment);
}
