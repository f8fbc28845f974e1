import { latestOf, openPayments, rememberPayment } from '../data/openPayments';
import { endUncharged } from '../shared/ends';
import {
  isAwaited,
  isTakenForUnpaid,
  type Payment,
  type PaymentEnd,
  type Purchase,
} from '../shared/purchase';
import { purchaseOf } from '../shared/purchases';
import { settleNow } from '../shared/settle';
import { isLeftToScreen } from './askedBy';
import { announce } from './news';
import { nextLook } from './nextLook';
import { inState, nextState } from './paymentState';
import { glanceAtKnown } from './paymentStatus';

/** A payment page expires after a day. */
const DAY_MS = 24 * 60 * 60_000;
/** The pause between two queries grows from the first value to the last. */
const [FIRST_MS, LAST_MS] = [10_000, 120_000];

/** Money that goes back, or can't yet, is news in any case. What else its buyer believes depends on what they have read. */
function isNews({ state, end, isExpected }: Payment, outcome: PaymentEnd) {
  switch (outcome.end) {
    case 'gone':
    case 'returned':
    case 'owed':
      return true;
    case 'paid':
      // Without an answer it was paid in another way, and its buyer knows of that.
      return (end === 'paid' ? !isExpected : isTakenForUnpaid(state)) && !!outcome.answer;
    case 'failed':
    case 'lost':
    case 'unseen':
      return isAwaited(state);
    default:
      return false;
  }
}

/** For a result that was found while nobody looked at its screen. */
export function tellNews(row: Purchase, payment: Payment, outcome: PaymentEnd) {
  if (isLeftToScreen(payment)) return;
  if (isNews(payment, outcome)) announce(row, payment, outcome);
  else if (outcome.end === 'paid' && (payment.isExpected || isAwaited(payment.state)))
    announce(row, payment, outcome, true);
}

/** Checks a payment that no screen is waiting for. Its buyer is told what they don't know yet. */
export async function checkInBackground(payment: Payment): Promise<void> {
  const row = await purchaseOf(payment.kind);
  if (!row) return;
  const { thing, begunAt, state } = payment;
  // Its service has said all that it will.
  const settleIt = async () => {
    const { payment: now, found } = await settleNow(row, payment);
    tellNews(row, now, found);
  };
  if (payment.instead) return settleIt();
  const { said } = await glanceAtKnown(row, payment, thing);
  // It may have been paid or called off in the application meanwhile.
  if (said === 'unknown' || isLeftToScreen(payment) || latestOf(payment) !== payment) return;
  if (['started', 'asking', 'open'].includes(said)) {
    const isOver = said !== 'open' && Date.now() - begunAt > DAY_MS;
    const now = inState(payment, nextState(state, said)!);
    if (isOver) endUncharged(payment);
    else if (now !== payment) rememberPayment(payment.id, now);
    return;
  }
  return settleIt();
}

const isFollowed = (payment: Payment) =>
  payment.state !== 'new' && (payment.state !== 'owed' || !!payment.instead) && !isLeftToScreen(payment);

const followed = () => openPayments().filter(isFollowed);

/** Stands for the latest call, which alone goes on. */
let latest = {};

async function follow(own: object) {
  let wait = FIRST_MS;
  while (followed().length) {
    await nextLook(wait);
    if (own !== latest) return;
    for (const payment of followed()) await checkInBackground(payment);
    wait = Math.min(wait * 1.5, LAST_MS);
  }
}

/**
 * Asks about all undecided payments in the background until each result is known and each thing is confirmed. After another
 * one has begun it asks often again.
 */
export function followPayments() {
  latest = {};
  void follow(latest);
}
