import { ALERT_TOAST } from '@/base/constants/app';
import { delay } from '@/base/helpers/promises';
import { hasUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { store } from '@/base/store/store';
import {
  removePayment,
  storedVersionOf,
  openPaymentsFor,
  savePayment,
  unreadResults,
} from '../data/openPayments';
import { canInterrupt } from '../shared/canInterrupt';
import { openPages, type OpenPage } from '../shared/openPages';
import type { Payment, PaymentResult, PurchaseAdapter } from '../shared/purchaseAdapter';
import { isClaimedByScreen } from './claimedPayments';

const RETRY_MS = 2000;
/** For an hour the buyer may still think that the order is unpaid, and place it again. */
const EXPECTED_MS = 60 * 60_000;
/** The buyer gets a minute to read a result before another one replaces it. */
const READ_MS = 60_000;

type Announcement = Pick<Payment, 'kind' | 'id' | 'end' | 'isExpected' | 'isGivenUp'>;

/**
 * A refund for an order that the buyer had given up needs no screen, nor does a payment that the payment service
 * doesn't know.
 */
const needsOnlyAlert = ({ end, isGivenUp }: Announcement) =>
  end === 'notFound' || (end === 'refunded' && !!isGivenUp);

function isDialogOpen() {
  const { isVisible, dialogData } = store.getState().app.CommonUIReducer;
  return isVisible === 'true' && dialogData.type !== ALERT_TOAST;
}

/** When the last result was shown. Its screen needs a moment to register the order that it is about. */
let lastShownAt = 0;

/**
 * Whether the buyer can read the result now, without losing a call, a payment page, or the purchase of something else.
 * Only the result "paid" is shown immediately on a checkout for the same kind of order, so that nobody pays twice.
 */
function canAnnounceNow(payment: Announcement) {
  const { kind, id, end } = payment;
  if (!canInterrupt()) return false;
  if (needsOnlyAlert(payment)) return !isDialogOpen();
  if (Date.now() - lastShownAt < RETRY_MS || openPaymentsFor(kind, id).some(isClaimedByScreen)) return false;
  const isBuying = (page: OpenPage) => !!page.isCheckout && page.kind === kind;
  const pages = [...openPages.keys()];
  // Don't lead the buyer away from a text that they are writing. An expected result is only news for a buyer who is
  // about to buy the same again.
  if (hasUnsavedChanges() || (payment.isExpected && !pages.some(isBuying))) return false;
  return pages.every(
    page =>
      (page.kind === kind && page.id() === id) ||
      (page.isCheckout ? end === 'paid' && isBuying(page) : Date.now() - openPages.get(page)! > READ_MS),
  );
}

/**
 * Marks the result as read. Returns false if there was no unread result any more: the buyer has read it on another
 * screen, another card has paid, or a later result has replaced it.
 */
function markAsRead(payment: Payment) {
  const latest = storedVersionOf(payment);
  if (!latest?.end || latest.end !== payment.end) return false;
  if (latest.state === 'ended') removePayment(latest);
  else savePayment(latest.id, { ...latest, end: undefined, isExpected: undefined });
  return true;
}

function showNow(adapter: PurchaseAdapter, payment: Payment, result: PaymentResult) {
  if (!markAsRead(payment)) return false;
  if (needsOnlyAlert(payment)) adapter.showAlert(payment.order, result.end);
  else {
    lastShownAt = Date.now();
    adapter.showResult(result, payment);
  }
  return true;
}

/** Some results are shown with the payment's own record. */
const resultOf = ({ end, paymentOrder }: Payment) => ({ end, answer: paymentOrder }) as PaymentResult;

/**
 * Shows how a payment has ended, as soon as this interrupts nothing. A refund that is still due stays stored until it
 * has worked.
 */
export async function showWhenPossible(
  adapter: PurchaseAdapter,
  payment: Payment,
  result = resultOf(payment),
) {
  while (!canAnnounceNow(payment)) {
    if (payment.isExpected && Date.now() - payment.since > EXPECTED_MS) return void markAsRead(payment);
    await delay(RETRY_MS);
  }
  showNow(adapter, payment, result);
}

/**
 * Opens the next screen after an order that is paid later. A buyer who has gone to another screen isn't interrupted,
 * but one who returns to the checkout doesn't have to wait there.
 */
export async function openWhenPossible(
  order: Pick<Payment, 'kind' | 'id'>,
  open: () => void | Promise<void>,
  isCheckoutFocused: () => boolean,
) {
  while (!isCheckoutFocused() && !canAnnounceNow({ ...order, end: 'unpaid' })) await delay(RETRY_MS);
  lastShownAt = Date.now();
  await open();
}

/** Says that another order was placed too, as soon as this message covers nothing. */
export async function announceSecondOrder<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
) {
  while (!canInterrupt() || isDialogOpen()) await delay(RETRY_MS);
  adapter.showAlert(order, 'secondOrder');
}

/**
 * Called before something is ordered. If another order of this kind is paid and the buyer hasn't read this yet, shows
 * it and returns true.
 */
export const showUnreadPaidResult = (adapter: PurchaseAdapter) =>
  unreadResults().some(
    payment =>
      payment.kind === adapter.kind && payment.end === 'paid' && showNow(adapter, payment, resultOf(payment)),
  );

/**
 * Announces the result of a payment, which usually is over. The result is stored until it is shown, even if the app is
 * closed before, or the order is only confirmed then.
 */
export function announce(
  adapter: PurchaseAdapter,
  payment: Payment,
  result: PaymentResult,
  isExpected = false,
) {
  const { end } = result;
  const storedPayment = storedVersionOf(payment);
  if (storedPayment?.end === end) return;
  // The payment is still stored under the old id, by which open screens know the order.
  const order = (end === 'paid' && result.order) || payment.order;
  const unreadPayment = { ...(storedPayment ?? { ...payment, state: 'ended' }), order, end } as Payment;
  const announcement = {
    ...unreadPayment,
    isExpected,
    isGivenUp: payment.state === 'dropped',
    since: Date.now(),
  };
  savePayment(payment.id, announcement);
  void showWhenPossible(adapter, announcement, result);
}
