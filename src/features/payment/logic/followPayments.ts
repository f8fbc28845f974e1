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
import { announce } from './announcements';
import { isClaimedByScreen } from './claimedPayments';
import { withState, nextState } from './paymentState';
import { fetchStoredStatus } from './providerStatus';
import { waitForNextPoll } from './waitForNextPoll';

/** A payment page expires after a day. */
const DAY_MS = 24 * 60 * 60_000;
/** The delay between two checks grows from the first value to the last. */
const [FIRST_MS, LAST_MS] = [10_000, 120_000];

/**
 * A refund is news in any case, even if it hasn't worked yet. All other results depend on what the buyer has read so
 * far.
 */
function isNews({ state, end, isExpected }: Payment, result: PaymentResult) {
  switch (result.end) {
    case 'paidOrderGone':
    case 'refunded':
    case 'refundDue':
      return true;
    case 'paid':
      // Without an answer of the payment service the order was paid in another way, and the buyer knows this.
      return (end ? !isExpected : isShownAsUnpaid(state)) && !!result.answer;
    case 'failed':
    case 'unpaidOrderGone':
    case 'notFound':
      return isResultAwaited(state);
    default:
      return false;
  }
}

/** Announces a result that was found while no screen showed the payment, unless the buyer knows it already. */
export function announceOrIgnore(adapter: PurchaseAdapter, payment: Payment, result: PaymentResult) {
  if (isClaimedByScreen(payment)) return;
  if (isNews(payment, result)) announce(adapter, payment, result);
  else if (result.end === 'paid' && (payment.isExpected || isResultAwaited(payment.state)))
    announce(adapter, payment, result, true);
}

/** Checks a payment that no screen is waiting for. The buyer is told what they don't know yet. */
export async function checkInBackground(payment: Payment): Promise<void> {
  const adapter = await loadPurchaseAdapter(payment.kind);
  if (!adapter) return;
  const { order, begunAt, state } = payment;
  // Called once the payment service has given its final answer.
  const resolveAndAnnounce = async () => {
    const { payment: latestPayment, result } = await resolveLatest(adapter, payment);
    announceOrIgnore(adapter, latestPayment, result);
  };
  if (payment.exchangeRequest) return resolveAndAnnounce();
  const { status } = await fetchStoredStatus(adapter, payment, order);
  // The buyer may have paid or cancelled the order in the app meanwhile.
  if (status === 'unknown' || isClaimedByScreen(payment) || storedVersionOf(payment) !== payment) return;
  if (['started', 'awaitingConsent', 'atBank'].includes(status)) {
    const isOver = status !== 'atBank' && Date.now() - begunAt > DAY_MS;
    const updatedPayment = withState(payment, nextState(state, status)!);
    if (isOver) endUnchargedPayment(payment);
    else if (updatedPayment !== payment) savePayment(payment.id, updatedPayment);
    return;
  }
  return resolveAndAnnounce();
}

const isFollowed = (payment: Payment) =>
  payment.state !== 'new' &&
  (payment.state !== 'refundDue' || !!payment.exchangeRequest) &&
  !isClaimedByScreen(payment);

const getFollowedPayments = () => allOpenPayments().filter(isFollowed);

/** Identifies the latest call. Earlier calls stop. */
let latestCall = {};

async function follow(call: object) {
  let wait = FIRST_MS;
  while (getFollowedPayments().length) {
    await waitForNextPoll(wait);
    if (call !== latestCall) return;
    for (const payment of getFollowedPayments()) await checkInBackground(payment);
    wait = Math.min(wait * 1.5, LAST_MS);
  }
}

/**
 * Checks all undecided payments in the background until each result is known and each order is confirmed. Call this
 * again after another payment has begun: the checks are frequent again then.
 */
export function followPayments() {
  latestCall = {};
  void follow(latestCall);
}
