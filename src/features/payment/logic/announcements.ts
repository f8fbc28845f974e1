import { AppState } from 'react-native';
import { ALERT_TOAST } from '@/base/constants/app';
import { delay } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import { hasUnsavedChanges } from '@/base/navigation/unfinished';
import type { RouteName } from '@/base/navigation/routes';
import { store } from '@/base/store/handle';
import { isPageShown } from '@/platform/payments/hostedPage';
import {
  removePayment,
  storedVersionOf,
  openPaymentsFor,
  savePayment,
  unreadResults,
} from '../data/openPayments';
import type { Payment, PaymentResult, PurchaseAdapter } from '../shared/purchaseAdapter';
import { openPages, type OpenPage } from '../shared/openPages';
import { isClaimedByScreen } from './claimedPayments';

const AGAIN_MS = 2000;
/** So long its buyer may still take something for unpaid, and buy it again. */
const EXPECTED_MS = 60 * 60_000;
/** So long a result is left to its reader. */
const READ_MS = 60_000;
/** The page of a video call. */
const CALL: RouteName = 'Webview';

type Told = Pick<Payment, 'kind' | 'id' | 'end' | 'isExpected' | 'isGivenUp'>;

/** What has gone back of something that was given up needs no page, nor does a payment that nobody knows. */
const isNote = ({ end, isGivenUp }: Told) => end === 'unseen' || (end === 'returned' && !!isGivenUp);

function isAnswering() {
  const { isVisible, dialogData } = store.getState().app.CommonUIReducer;
  return isVisible === 'true' && dialogData.type !== ALERT_TOAST;
}

/** A page needs a moment until it says what it is about. */
let toldAt = 0;

/** Whether a message would lose nobody a call, or a payment page. */
function isFree() {
  const isInCall = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === CALL;
  return AppState.currentState !== 'background' && !isInCall && !isPageShown();
}

/**
 * Whether its buyer can read that now, without losing a call, a payment page, or the purchase of something else. Only that
 * something is paid comes at once to a checkout of its kind, so that nobody buys it twice.
 */
function isTimely(payment: Told) {
  const { kind, id, end } = payment;
  if (!isFree()) return false;
  if (isNote(payment)) return !isAnswering();
  if (Date.now() - toldAt < AGAIN_MS || openPaymentsFor(kind, id).some(isClaimedByScreen)) return false;
  const isBuying = (place: OpenPage) => !!place.isCheckout && place.kind === kind;
  const around = [...openPages.keys()];
  // Nobody is led away from what they are writing. What is expected is news for whoever is about to buy the same again.
  if (hasUnsavedChanges() || (payment.isExpected && !around.some(isBuying))) return false;
  return around.every(
    place =>
      (place.kind === kind && place.id() === id) ||
      (place.isCheckout ? end === 'paid' && isBuying(place) : Date.now() - openPages.get(place)! > READ_MS),
  );
}

/**
 * From now on it is no news. Returns false if it was none any more: it was read elsewhere, paid by another card, or a later
 * result has taken its place.
 */
function takeNews(payment: Payment) {
  const latest = storedVersionOf(payment);
  if (!latest?.end || latest.end !== payment.end) return false;
  if (latest.state === 'unheard') removePayment(latest);
  else savePayment(latest.id, { ...latest, end: undefined, isExpected: undefined });
  return true;
}

function tellNow(row: PurchaseAdapter, payment: Payment, outcome: PaymentResult) {
  if (!takeNews(payment)) return false;
  if (isNote(payment)) row.showAlert(payment.thing, outcome.end);
  else {
    toldAt = Date.now();
    row.showResult(outcome, payment);
  }
  return true;
}

/** Some results are told with the payment's own record. */
const outcomeOf = ({ end, order }: Payment) => ({ end, answer: order }) as PaymentResult;

/** Tells how a payment has ended, once that is timely. What is owed stays remembered until it goes back. */
export async function showWhenPossible(row: PurchaseAdapter, payment: Payment, outcome = outcomeOf(payment)) {
  while (!isTimely(payment)) {
    if (payment.isExpected && Date.now() - payment.since > EXPECTED_MS) return void takeNews(payment);
    await delay(AGAIN_MS);
  }
  tellNow(row, payment, outcome);
}

/**
 * Opens the next screen after an order that is paid later. A buyer who has gone elsewhere isn't interrupted, but one who
 * comes back to the checkout doesn't wait there.
 */
export async function openWhenPossible(
  ordered: Pick<Payment, 'kind' | 'id'>,
  open: () => void | Promise<void>,
  isCheckoutFocused: () => boolean,
) {
  while (!isCheckoutFocused() && !isTimely({ ...ordered, end: 'unpaid' })) await delay(AGAIN_MS);
  toldAt = Date.now();
  await open();
}

/** Says that another order stands, too, as soon as that covers nothing. */
export async function announceSecondOrder<Thing extends object>(row: PurchaseAdapter<Thing>, thing: Thing) {
  while (!isFree() || isAnswering()) await delay(AGAIN_MS);
  row.showAlert(thing, 'arrived');
}

/** Called before something is ordered: whether its buyer has to hear first that another one of its kind is paid. */
export const showsUnreadPaidResult = (row: PurchaseAdapter) =>
  unreadResults().some(
    payment =>
      payment.kind === row.kind && payment.end === 'paid' && tellNow(row, payment, outcomeOf(payment)),
  );

/**
 * News about a payment, which mostly is over. It is stored until it is shown, even if the application ends before, or the
 * thing is confirmed only then.
 */
export function announce(row: PurchaseAdapter, payment: Payment, outcome: PaymentResult, isExpected = false) {
  const { end } = outcome;
  const open = storedVersionOf(payment);
  if (open?.end === end) return;
  // Whoever looks at the thing knows it by its former id.
  const thing = (end === 'paid' && outcome.thing) || payment.thing;
  const news = { ...(open ?? { ...payment, state: 'unheard' }), thing, end } as Payment;
  const told = { ...news, isExpected, isGivenUp: payment.state === 'dropped', since: Date.now() };
  savePayment(payment.id, told);
  void showWhenPossible(row, told, outcome);
}
