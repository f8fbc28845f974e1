import { storedVersionOf, allOpenPayments, savePayment } from '../data/openPayments';
import { endUnchargedPayment } from '../shared/finishPayment';
import {
  isResultAwaited,
  isShownAsUnpaid,
  type Payment,
  type PaymentResult,
  type PurchaseAdapter,
} from '../shared/purchaseAdapter';
import { loadPurchaseAdapter } from '../shared/purchases';
import { resolveLatest } from '../shared/resolvePayment';
import { isClaimedByScreen } from './claimedPayments';
import { announce } from './announcements';
import { waitForNextPoll } from './waitForNextPoll';
import { withState, nextState } from './paymentState';
import { fetchStoredStatus } from './providerStatus';

/** A payment page expires after a day. */
const DAY_MS = 24 * 60 * 60_000;
/** The pause between two queries grows from the first value to the last. */
const [FIRST_MS, LAST_MS] = [10_000, 120_000];

/** Money that goes back, or can't yet, is news in any case. What else its buyer believes depends on what they have read. */
function isNews({ state, end, isExpected }: Payment, outcome: PaymentResult) {
  switch (outcome.end) {
    case 'gone':
    case 'returned':
    case 'owed':
      return true;
    case 'paid':
      // Without an answer it was paid in another way, and its buyer knows of that.
      return (end ? !isExpected : isShownAsUnpaid(state)) && !!outcome.answer;
    case 'failed':
    case 'lost':
    case 'unseen':
      return isResultAwaited(state);
    default:
      return false;
  }
}

/** For a result that was found while nobody looked at its screen. */
export function announceOrIgnore(row: PurchaseAdapter, payment: Payment, outcome: PaymentResult) {
  if (isClaimedByScreen(payment)) return;
  if (isNews(payment, outcome)) announce(row, payment, outcome);
  else if (outcome.end === 'paid' && (payment.isExpected || isResultAwaited(payment.state)))
    announce(row, payment, outcome, true);
}

/** Checks a payment that no screen is waiting for. Its buyer is told what they don't know yet. */
export async function checkInBackground(payment: Payment): Promise<void> {
  const row = await loadPurchaseAdapter(payment.kind);
  if (!row) return;
  const { thing, begunAt, state } = payment;
  // Its service has said all that it will.
  const settleIt = async () => {
    const { payment: now, found } = await resolveLatest(row, payment);
    announceOrIgnore(row, now, found);
  };
  if (payment.instead) return settleIt();
  const { status } = await fetchStoredStatus(row, payment, thing);
  // It may have been paid or called off in the application meanwhile.
  if (status === 'unknown' || isClaimedByScreen(payment) || storedVersionOf(payment) !== payment) return;
  if (['started', 'asking', 'open'].includes(status)) {
    const isOver = status !== 'open' && Date.now() - begunAt > DAY_MS;
    const now = withState(payment, nextState(state, status)!);
    if (isOver) endUnchargedPayment(payment);
    else if (now !== payment) savePayment(payment.id, now);
    return;
  }
  return settleIt();
}

const isFollowed = (payment: Payment) =>
  payment.state !== 'new' && (payment.state !== 'owed' || !!payment.instead) && !isClaimedByScreen(payment);

const followed = () => allOpenPayments().filter(isFollowed);

/** Stands for the latest call, which alone goes on. */
let latest = {};

async function follow(own: object) {
  let wait = FIRST_MS;
  while (followed().length) {
    await waitForNextPoll(wait);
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
