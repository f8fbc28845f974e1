import { onSessionEnd } from '@/base/helpers/sessionBound';
import { forgetPayment, openPayment, openPayments, rememberPayment } from '../data/openPayments';
import type { Payment, PaymentEnd, PaymentState } from '../shared/purchase';
import { purchaseOf } from '../shared/purchases';
import { settle } from '../shared/settle';
import { isLeftToScreen } from './askedBy';
import { nextLook } from './nextLook';
import { inState, nextState } from './paymentState';
import { glanceAtKnown } from './paymentStatus';
import { whenFree } from './whenFree';

const MINUTE = 60_000;
/** A payment page expires after a day. */
const DAY_MS = 24 * 60 * MINUTE;
/** Whoever presses "Pay" and closes the page at once is charged within this time, or not at all. */
const LEFT_MS = 15 * MINUTE;
/** The pause between two queries grows from the first value to the last. */
const [FIRST_MS, LAST_MS] = [10_000, 120_000];

/** Money that goes back, or can't yet, is news in any case. What else its buyer believes depends on what they have read. */
const news: PaymentEnd['end'][] = ['gone', 'returned', 'owed'];
const newsAfter: Partial<Record<PaymentState, PaymentEnd['end']>> = {
  left: 'paid',
  asking: 'paid',
  opened: 'failed',
  reported: 'failed',
  atBank: 'failed',
};

/** Checks a payment that no screen is waiting for. Its buyer is told what they don't know yet. */
export async function checkInBackground(payment: Payment) {
  const row = await purchaseOf(payment.kind);
  if (!row) return;
  const { thing, begunAt, state } = payment;
  const id = row.idOf(thing);
  const { said } = await glanceAtKnown(row, payment, thing);
  // It may have been paid or called off in the application meanwhile.
  if (said === 'unknown' || isLeftToScreen(payment) || openPayment(row.kind, id) !== payment) return;
  if (['started', 'asking', 'open'].includes(said)) {
    const isOver = said !== 'open' && Date.now() - begunAt > DAY_MS;
    const now = inState(payment, nextState(state, said)!);
    if (isOver) forgetPayment(row.kind, id);
    else if (now !== payment) rememberPayment(id, now);
    return;
  }
  const end = await settle(row, payment);
  if (!news.includes(end.end) && newsAfter[state] !== end.end) return;
  // Other payments are asked about meanwhile.
  void whenFree().then(() => {
    if (!isLeftToScreen(payment)) row.tell(end, payment);
  });
}

const isFollowed = (payment: Payment) =>
  payment.state !== 'new' &&
  payment.state !== 'owed' &&
  (payment.state !== 'left' || Date.now() - payment.since < LEFT_MS) &&
  !isLeftToScreen(payment);

const followed = () => openPayments().filter(isFollowed);

let isFollowing = false;
onSessionEnd(() => void (isFollowing = false));

async function follow() {
  let wait = FIRST_MS;
  while (followed().length) {
    await nextLook(wait);
    for (const payment of followed()) await checkInBackground(payment);
    wait = Math.min(wait * 1.5, LAST_MS);
  }
}

/** Asks about all undecided payments in the background until each result is known and each thing is confirmed. */
export function followPayments() {
  if (isFollowing) return;
  isFollowing = true;
  void follow().finally(() => void (isFollowing = false));
}
