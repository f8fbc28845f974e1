import { getRefusalText } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import { isTransientError, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { markPaymentDropped, removePaymentsFor, openPaymentsFor, savePayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { openWhenPossible } from '../logic/announcements';
import { claimForScreen } from '../logic/claimedPayments';
import {
  canReuse,
  findExistingPayments,
  isCommitted,
  toPayment,
  type ExistingPayment,
} from '../logic/existingPayments';
import { withState, nextState } from '../logic/paymentState';
import { fetchProviderStatus, providerStatusOf } from '../logic/providerStatus';
import { showPaymentPage } from '../logic/showPaymentPage';
import { resultWithoutPayment, keepPaymentOpen } from './finishPayment';
import { isPaidOnline } from './isPaidOnline';
import {
  needsBuyerAction,
  type Payment,
  type PaymentResult,
  type PurchaseAdapter,
  type ServerStatus,
  type PaymentChoice,
} from './purchaseAdapter';
import { closeUnpaidPayment, continuePayment, resolvePayment } from './resolvePayment';

/** Reads the order from its server; undefined if the server doesn't answer. */
const fetchStatusIfPossible = <Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
): Promise<ServerStatus<Thing> | undefined> => adapter.fetchStatus(thing).catch(() => undefined);

/**
 * Why the payment service opens no payment, if it gives a reason. Without one, the buyer reads that nothing was
 * charged.
 */
const getRefusal = (error: ApiError) =>
  getRefusalText(error) && !isTransientError(error) ? error : undefined;

/**
 * Reads the order from its server before anything is paid. If all stored payments only wait for the buyer, no money can
 * have been taken. Then a missing answer is thrown as an error, so that the buyer isn't told that the order may be
 * paid.
 */
const fetchInitialStatus = <Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  storedPayments: readonly Payment[],
) =>
  adapter.fetchStatus(thing).catch((error: ApiError) => {
    if (
      storedPayments.length &&
      storedPayments.every(({ state }) => needsBuyerAction(state)) &&
      isTransientError(error)
    )
      throw error;
    return undefined;
  });

interface PaymentOptions {
  paymentChoice: PaymentChoice;
  /** The fingerprint of the request, if the order was placed just now. */
  fingerprint?: string;
  /** Whether the buyer is still on the checkout. */
  isCheckoutFocused: () => boolean;
  /** Called when the payment page opens and when it closes. */
  onPageOpenChange?: (isOpen: boolean) => void;
}

/**
 * "spent": the payment that was opened with the order can't be used for this payment choice, and no other can be
 * opened.
 */
type PayingResult<Thing extends object> = PaymentResult<Thing> | { end: 'spent' };

/**
 * Takes the money for an order exactly once, even if this function is called again, also on another phone, or an answer
 * is lost.
 */
export async function payFor<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  options: PaymentOptions,
): Promise<PayingResult<Thing>> {
  const { paymentChoice } = options;
  const { kind } = adapter;
  const id = adapter.idOf(thing);
  const storedPayments = openPaymentsFor(kind, id);
  const isOnline = isPaidOnline(paymentChoice.method) && adapter.amountOf(thing) !== 0;
  const serverStatus =
    isOnline || storedPayments.length ? await fetchInitialStatus(adapter, thing, storedPayments) : undefined;
  // Before anybody has seen a payment page, nothing can have been paid.
  if ((isOnline || storedPayments.length) && !serverStatus)
    return { end: storedPayments.some(({ state }) => state !== 'new') ? 'unknown' : 'broken' };
  const end = serverStatus && resultWithoutPayment(serverStatus);
  if (end && !storedPayments.length) return { end };

  const existingPayments = await findExistingPayments(adapter, thing, serverStatus?.reference);
  // An earlier payment that has taken money, or may have, is settled before anything else.
  const committedPayment = existingPayments.find(isCommitted);
  if (committedPayment) {
    const payment =
      committedPayment.stored ?? toPayment(adapter, thing, paymentChoice, committedPayment.order);
    const release = claimForScreen(payment);
    return continuePayment(adapter, payment, committedPayment, 'opened').finally(release);
  }
  // While the bank asks for consent it can still take the money. So the buyer has to go back to its page, even after
  // choosing another way to pay.
  const isBankAsking = existingPayments.some(({ state }) => state === 'asking');
  if (end) {
    if (end === 'lost') openPaymentsFor(kind, id).forEach(markPaymentDropped);
    else if (!isBankAsking) removePaymentsFor(kind, id);
    return { end };
  }
  if (isOnline || isBankAsking) {
    const fingerprint = options.fingerprint ?? storedPayments.find(({ wish }) => wish)?.wish;
    return payOnline(
      adapter,
      thing,
      { ...options, fingerprint },
      { existingPayments, currentThing: serverStatus!.thing, isOnline },
    );
  }
  if (storedPayments.length && !adapter.createPayment) return { end: 'spent' };
  return payLater(adapter, thing, options);
}

/** Completes an order that is paid later, at a desk or at the door. */
async function payLater<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  { paymentChoice, isCheckoutFocused }: PaymentOptions,
): Promise<PaymentResult<Thing>> {
  const { kind } = adapter;
  const id = adapter.idOf(thing);
  const completedThing = await adapter.completeUnpaid(thing, paymentChoice.method, open =>
    openWhenPossible({ kind, id }, open, isCheckoutFocused),
  );
  // A payment that may still take money for the order now belongs to the completed order, whose id has changed.
  if (completedThing)
    for (const payment of openPaymentsFor(kind, id))
      savePayment(adapter.idOf(completedThing), { ...payment, thing: completedThing });
  return { end: 'unpaid' };
}

/**
 * Opens a new payment. Without a reference the app couldn't ask about the payment, so it doesn't count, and nothing was
 * charged.
 */
async function openPayment<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  paymentChoice: PaymentChoice,
): Promise<{ order?: PaymentOrder; refusal?: ApiError }> {
  try {
    const order = await adapter.createPayment!(thing, paymentChoice);
    return order?.reference ? { order } : {};
  } catch (error) {
    return { refusal: getRefusal(error as ApiError) };
  }
}

interface OrderState<Thing> {
  /** All payments that were begun for the order before. */
  existingPayments: readonly ExistingPayment<Thing>[];
  /** The order as its server has it now. */
  currentThing: Thing;
  /** False if the buyer now prefers to pay later, although the bank is still asking for consent. */
  isOnline: boolean;
}

/** Opens a new payment, or continues an earlier one, and shows its page. */
async function payOnline<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  { paymentChoice, fingerprint, isCheckoutFocused, onPageOpenChange = () => {} }: PaymentOptions,
  { existingPayments, currentThing, isOnline }: OrderState<Thing>,
): Promise<PayingResult<Thing>> {
  const id = adapter.idOf(thing);
  const amount = adapter.amountOf(thing);
  if (amount === undefined) return { end: 'broken' };
  if (adapter.amountOf(currentThing) !== amount) return { end: 'dearer', thing: currentThing };

  const reused = existingPayments.find(payment => canReuse(payment, amount, paymentChoice));
  if (!reused && !adapter.createPayment) return { end: 'spent' };
  const { order, refusal } = reused
    ? { order: reused.order }
    : await openPayment(adapter, thing, paymentChoice);
  if (!order) return { end: 'broken', refusal };
  const charged = order.amount?.value ?? amount;
  const pricedThing = (!reused && adapter.withPrice?.(thing, charged)) || thing;
  const payment = {
    ...toPayment(adapter, pricedThing, paymentChoice, order),
    ...(reused && { card: reused.card }),
    wish: fingerprint,
  };
  // The new price is higher than the one that the buyer has seen: show it first.
  if (pricedThing !== thing && charged > amount) {
    savePayment(id, withState(payment, 'new'));
    return { end: 'dearer', thing: pricedThing };
  }
  const isPaid = providerStatusOf(order) === 'paid';
  // Don't take the buyer away from another page that they have opened meanwhile. They can pay as soon as they come
  // back.
  if (!isPaid && !isCheckoutFocused()) {
    // The buyer may pay on another phone meanwhile, so the app keeps checking this payment.
    if (!reused) savePayment(id, withState(payment, 'left'));
    return { end: 'left' };
  }
  // Explain why the bank's page opens again, although the buyer has chosen to pay later.
  if (!isOnline) informationToast(getLocalizedText('Payment.asking'));
  // The bank's page belongs to the method with which the payment began, whatever the buyer has chosen since.
  const choiceForPage =
    reused?.state === 'asking' ? { ...paymentChoice, method: reused.stored!.method } : paymentChoice;
  const release = claimForScreen(payment);
  try {
    savePayment(id, payment);
    return isPaid
      ? await resolvePayment(adapter, payment)
      : await payOnPage(adapter, payment, choiceForPage, order, onPageOpenChange);
  } finally {
    release();
  }
}

/** Shows the payment page, and finds out how the payment has ended. */
async function payOnPage<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  paymentChoice: PaymentChoice,
  order: PaymentOrder,
  onPageOpenChange: (isOpen: boolean) => void,
): Promise<PaymentResult<Thing>> {
  const { thing } = payment;
  const id = adapter.idOf(thing);
  let resultElsewhere: ReturnType<typeof resultWithoutPayment>;
  const isOver = async () => {
    const serverStatus = await fetchStatusIfPossible(adapter, thing);
    resultElsewhere = serverStatus && resultWithoutPayment(serverStatus);
    return !!resultElsewhere;
  };
  onPageOpenChange(true);
  const ending = await showPaymentPage(
    { ...order, endings: adapter.endings?.(thing) },
    paymentChoice,
    isOver,
  ).finally(() => onPageOpenChange(false));
  if (ending === 'done') {
    // Save this immediately: the app may be closed before the payment service knows of the success too.
    const reported = withState(payment, 'reported');
    savePayment(id, reported);
    return resolvePayment(adapter, reported);
  }
  // The buyer may have paid, and closed the page before it reported the payment.
  const { status, answer } = await fetchProviderStatus(adapter, order.reference, thing);
  if (status === 'paid' || status === 'failed' || status === 'returned')
    return resolvePayment(adapter, payment);
  // Some services only know the order, and not that the card was refused.
  if (ending === 'refused' && status === 'started')
    return closeUnpaidPayment(adapter, payment, { isRefused: true, answer });
  const state = nextState(payment.state, status) ?? 'left';
  if (resultElsewhere === 'lost') openPaymentsFor(adapter.kind, id).forEach(markPaymentDropped);
  // Another payment for the same order may be the one that has paid.
  else if (resultElsewhere && state === 'left')
    return closeUnpaidPayment(adapter, payment, { isRefused: false });
  // Even if the order needs no payment any more, this payment may still take money. So it stays stored.
  else keepPaymentOpen(payment, resultElsewhere && state === 'opened' ? 'atBank' : state);
  if (resultElsewhere) return { end: resultElsewhere };
  if (state === 'atBank') return { end: 'open', answer };
  if (state === 'asking') return { end: 'asking' };
  return { end: status === 'unknown' ? 'unknown' : ending === 'broken' ? 'broken' : 'left' };
}
