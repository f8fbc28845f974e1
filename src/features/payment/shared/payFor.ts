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
const fetchStatusIfPossible = <Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
): Promise<ServerStatus<Order> | undefined> => adapter.fetchStatus(order).catch(() => undefined);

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
const fetchInitialStatus = <Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  storedPayments: readonly Payment[],
) =>
  adapter.fetchStatus(order).catch((error: ApiError) => {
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
 * "needsNewOrder": the payment that was opened with the order can't be used for this payment choice, and no other can
 * be opened.
 */
type PayingResult<Order extends object> = PaymentResult<Order> | { end: 'needsNewOrder' };

/**
 * Takes the money for an order exactly once, even if this function is called again, also on another phone, or an answer
 * is lost.
 */
export async function payFor<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  options: PaymentOptions,
): Promise<PayingResult<Order>> {
  const { paymentChoice } = options;
  const { kind } = adapter;
  const id = adapter.idOf(order);
  const storedPayments = openPaymentsFor(kind, id);
  const isOnline = isPaidOnline(paymentChoice.method) && adapter.amountOf(order) !== 0;
  const serverStatus =
    isOnline || storedPayments.length ? await fetchInitialStatus(adapter, order, storedPayments) : undefined;
  // Before anybody has seen a payment page, nothing can have been paid.
  if ((isOnline || storedPayments.length) && !serverStatus)
    return { end: storedPayments.some(({ state }) => state !== 'new') ? 'unknown' : 'pageFailed' };
  const end = serverStatus && resultWithoutPayment(serverStatus);
  if (end && !storedPayments.length) return { end };

  const existingPayments = await findExistingPayments(adapter, order, serverStatus?.reference);
  // An earlier payment that has taken money, or may have, is settled before anything else.
  const committedPayment = existingPayments.find(isCommitted);
  if (committedPayment) {
    const payment =
      committedPayment.stored ?? toPayment(adapter, order, paymentChoice, committedPayment.paymentOrder);
    const release = claimForScreen(payment);
    return continuePayment(adapter, payment, committedPayment, 'opened').finally(release);
  }
  // While the bank asks for consent it can still take the money. So the buyer has to go back to its page, even after
  // choosing another way to pay.
  const isBankAsking = existingPayments.some(({ state }) => state === 'awaitingConsent');
  if (end) {
    if (end === 'unpaidOrderGone') openPaymentsFor(kind, id).forEach(markPaymentDropped);
    else if (!isBankAsking) removePaymentsFor(kind, id);
    return { end };
  }
  if (isOnline || isBankAsking) {
    const fingerprint =
      options.fingerprint ??
      storedPayments.find(({ requestFingerprint }) => requestFingerprint)?.requestFingerprint;
    return payOnline(
      adapter,
      order,
      { ...options, fingerprint },
      { existingPayments, currentOrder: serverStatus!.order, isOnline },
    );
  }
  if (storedPayments.length && !adapter.createPayment) return { end: 'needsNewOrder' };
  return payLater(adapter, order, options);
}

/** Completes an order that is paid later, at a desk or at the door. */
async function payLater<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  { paymentChoice, isCheckoutFocused }: PaymentOptions,
): Promise<PaymentResult<Order>> {
  const { kind } = adapter;
  const id = adapter.idOf(order);
  const completedOrder = await adapter.completeUnpaid(order, paymentChoice.method, open =>
    openWhenPossible({ kind, id }, open, isCheckoutFocused),
  );
  // A payment that may still take money for the order now belongs to the completed order, whose id has changed.
  if (completedOrder)
    for (const payment of openPaymentsFor(kind, id))
      savePayment(adapter.idOf(completedOrder), { ...payment, order: completedOrder });
  return { end: 'unpaid' };
}

/**
 * Opens a new payment. Without a reference the app couldn't ask about the payment, so it doesn't count, and nothing was
 * charged.
 */
async function openPayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  paymentChoice: PaymentChoice,
): Promise<{ paymentOrder?: PaymentOrder; refusal?: ApiError }> {
  try {
    const paymentOrder = await adapter.createPayment!(order, paymentChoice);
    return paymentOrder?.reference ? { paymentOrder } : {};
  } catch (error) {
    return { refusal: getRefusal(error as ApiError) };
  }
}

interface OrderState<Order> {
  /** All payments that were begun for the order before. */
  existingPayments: readonly ExistingPayment<Order>[];
  /** The order as its server has it now. */
  currentOrder: Order;
  /** False if the buyer now prefers to pay later, although the bank is still asking for consent. */
  isOnline: boolean;
}

/** Opens a new payment, or continues an earlier one, and shows its page. */
async function payOnline<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  { paymentChoice, fingerprint, isCheckoutFocused, onPageOpenChange = () => {} }: PaymentOptions,
  { existingPayments, currentOrder, isOnline }: OrderState<Order>,
): Promise<PayingResult<Order>> {
  const id = adapter.idOf(order);
  const amount = adapter.amountOf(order);
  if (amount === undefined) return { end: 'pageFailed' };
  if (adapter.amountOf(currentOrder) !== amount) return { end: 'priceChanged', order: currentOrder };

  const reused = existingPayments.find(payment => canReuse(payment, amount, paymentChoice));
  if (!reused && !adapter.createPayment) return { end: 'needsNewOrder' };
  const { paymentOrder, refusal } = reused
    ? { paymentOrder: reused.paymentOrder }
    : await openPayment(adapter, order, paymentChoice);
  if (!paymentOrder) return { end: 'pageFailed', refusal };
  const charged = paymentOrder.amount?.value ?? amount;
  const pricedOrder = (!reused && adapter.withPrice?.(order, charged)) || order;
  const payment = {
    ...toPayment(adapter, pricedOrder, paymentChoice, paymentOrder),
    ...(reused && { card: reused.card }),
    requestFingerprint: fingerprint,
  };
  // The new price is higher than the one that the buyer has seen: show it first.
  if (pricedOrder !== order && charged > amount) {
    savePayment(id, withState(payment, 'new'));
    return { end: 'priceChanged', order: pricedOrder };
  }
  const isPaid = providerStatusOf(paymentOrder) === 'paid';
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
    reused?.state === 'awaitingConsent' ? { ...paymentChoice, method: reused.stored!.method } : paymentChoice;
  const release = claimForScreen(payment);
  try {
    savePayment(id, payment);
    return isPaid
      ? await resolvePayment(adapter, payment)
      : await payOnPage(adapter, payment, choiceForPage, paymentOrder, onPageOpenChange);
  } finally {
    release();
  }
}

/** Shows the payment page, and finds out how the payment has ended. */
async function payOnPage<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
  paymentChoice: PaymentChoice,
  paymentOrder: PaymentOrder,
  onPageOpenChange: (isOpen: boolean) => void,
): Promise<PaymentResult<Order>> {
  const { order } = payment;
  const id = adapter.idOf(order);
  let resultElsewhere: ReturnType<typeof resultWithoutPayment>;
  const isOver = async () => {
    const serverStatus = await fetchStatusIfPossible(adapter, order);
    resultElsewhere = serverStatus && resultWithoutPayment(serverStatus);
    return !!resultElsewhere;
  };
  onPageOpenChange(true);
  const ending = await showPaymentPage(
    { ...paymentOrder, endings: adapter.endings?.(order) },
    paymentChoice,
    isOver,
  ).finally(() => onPageOpenChange(false));
  if (ending === 'done') {
    // Save this immediately: the app may be closed before the payment service knows of the success too.
    const reported = withState(payment, 'successReported');
    savePayment(id, reported);
    return resolvePayment(adapter, reported);
  }
  // The buyer may have paid, and closed the page before it reported the payment.
  const { status, answer } = await fetchProviderStatus(adapter, paymentOrder.reference, order);
  if (status === 'paid' || status === 'failed' || status === 'refunded')
    return resolvePayment(adapter, payment);
  // Some services only know the order, and not that the card was refused.
  if (ending === 'refused' && status === 'started')
    return closeUnpaidPayment(adapter, payment, { isRefused: true, answer });
  const state = nextState(payment.state, status) ?? 'left';
  if (resultElsewhere === 'unpaidOrderGone') openPaymentsFor(adapter.kind, id).forEach(markPaymentDropped);
  // Another payment for the same order may be the one that has paid.
  else if (resultElsewhere && state === 'left')
    return closeUnpaidPayment(adapter, payment, { isRefused: false });
  // Even if the order needs no payment any more, this payment may still take money. So it stays stored.
  else keepPaymentOpen(payment, resultElsewhere && state === 'opened' ? 'atBank' : state);
  if (resultElsewhere) return { end: resultElsewhere };
  if (state === 'atBank') return { end: 'atBank', answer };
  if (state === 'awaitingConsent') return { end: 'awaitingConsent' };
  return { end: status === 'unknown' ? 'unknown' : ending === 'pageFailed' ? 'pageFailed' : 'left' };
}
