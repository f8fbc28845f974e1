import { withTimeout } from '@/base/helpers/promises';
import { store } from '@/base/store/store';
import { isTransientError, type ApiError } from '@/server/network/send';
import { rememberRefund } from '../data/charges';
import { removePayment, removePaymentsFor, storedVersionOf, savePayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { isClaimedByScreen } from '../logic/claimedPayments';
import { findExistingPayments, isCommitted, type ExistingPayment } from '../logic/existingPayments';
import { withState, nextState } from '../logic/paymentState';
import { checkPaymentStatus, fetchProviderStatus, WAIT_MS } from '../logic/providerStatus';
import { exchangePaidOrder } from './exchangePaidOrder';
import {
  endUnchargedPayment,
  resultWithoutPayment,
  completePaidOrder,
  refundPayment,
  keepPaymentOpen,
} from './finishPayment';
import {
  needsBuyerAction,
  type Payment,
  type PaymentResult,
  type PaymentState,
  type PurchaseAdapter,
} from './purchaseAdapter';

/**
 * Continues with a payment that has taken the money, or may have. If the buyer believed that the payment was over, they
 * wait for it again. It then gets the state `awaitedState`, so that the app knows this after a restart, too.
 */
export async function continuePayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
  { status, state, answer }: ExistingPayment,
  awaitedState: PaymentState,
): Promise<PaymentResult<Order>> {
  const isAtBank = state === 'atBank';
  const awaitedPayment = withState(
    payment,
    isAtBank ? 'atBank' : needsBuyerAction(payment.state) ? awaitedState : payment.state,
  );
  savePayment(payment.id, awaitedPayment);
  if (isAtBank) return { end: 'atBank', answer };
  return status === 'unknown' ? { end: 'unknown' } : resolvePayment(adapter, awaitedPayment);
}

interface UnpaidDetails {
  /** The order was found to be cancelled. */
  isGone?: boolean;
  /** The card was refused, so an order that can't exist unpaid is cancelled. */
  isRefused: boolean;
  answer?: PaymentOrder;
}

/**
 * Ends a payment that has taken no money. Another payment for the same order may have taken it, which is why this one
 * was refused.
 */
export async function closeUnpaidPayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
  { isGone, isRefused, answer }: UnpaidDetails,
): Promise<PaymentResult<Order>> {
  const { kind, id, order, paymentOrder } = payment;
  const serverStatus = await adapter.fetchStatus(order).catch(() => undefined);
  if (!serverStatus) return { end: 'unknown' };
  const otherPayments = (await findExistingPayments(adapter, order, serverStatus.reference)).filter(
    other => other.paymentOrder.reference !== paymentOrder.reference,
  );
  const committedPayment = otherPayments.find(isCommitted);
  if (committedPayment) {
    removePayment(payment);
    return continuePayment(
      adapter,
      committedPayment.stored ?? { ...payment, paymentOrder: committedPayment.paymentOrder },
      committedPayment,
      payment.state,
    );
  }
  const end = resultWithoutPayment({ ...serverStatus, isCancelled: isGone || serverStatus.isCancelled });
  if (end === 'paid' || end === 'confirmed') {
    removePaymentsFor(kind, id);
    return { end };
  }
  // The buyer is about to pay with another payment, which decides what happens to the order.
  if (otherPayments.some(({ stored }) => stored && isClaimedByScreen(stored))) {
    removePayment(payment);
    return { end: 'left' };
  }
  const isOrderCancelled =
    !end && isRefused && ((await adapter.cancelUnpaid?.(order).catch(() => false)) ?? false);
  if (!isRefused) removePayment(payment);
  else endUnchargedPayment(payment);
  if (end) return { end };
  return isRefused ? { end: 'failed', isOrderCancelled, answer } : { end: 'notFound' };
}

/**
 * Finds out the result of a payment whose order was cancelled in the app. Money that was taken all the same is
 * refunded.
 */
async function resolveDroppedPayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
): Promise<PaymentResult<Order>> {
  const { status } = await fetchProviderStatus(adapter, payment.paymentOrder.reference, payment.order);
  if (status === 'paid') return refundPayment(adapter, payment);
  if (!nextState('dropped', status)) removePayment(payment);
  return { end: status === 'refunded' ? 'refunded' : 'left' };
}

/** Finds out whether the money now pays for what the buyer has requested instead. */
const resolveExchange = <Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
  request: object,
): Promise<PaymentResult<Order>> =>
  exchangePaidOrder(adapter, payment, request).then(
    order => ({ end: 'paid', answer: payment.paymentOrder, order }),
    (error: ApiError) => ({ end: isTransientError(error) ? 'unknown' : 'paidOrderGone' }),
  );

/** Finds out the result of a payment, and has the paid order confirmed. */
export async function resolvePayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  knownPayment: Payment<Order>,
): Promise<PaymentResult<Order>> {
  // The payment may have been paid or dropped since the caller read it.
  const payment = (storedVersionOf(knownPayment) ?? knownPayment) as Payment<Order>;
  if (payment.exchangeRequest) return resolveExchange(adapter, payment, payment.exchangeRequest);
  if (payment.state === 'dropped') return resolveDroppedPayment(adapter, payment);
  const { order, paymentOrder } = payment;
  const deadline = Date.now() + WAIT_MS;
  const confirm = () =>
    withTimeout(Math.max(deadline - Date.now(), 0), adapter.confirm(order, paymentOrder.reference)).catch(
      () => 'unconfirmed' as const,
    );
  const earlyConfirmation = adapter.confirmsBeforePaid ? confirm() : undefined;
  const { status, answer } = await checkPaymentStatus(adapter, payment, deadline);
  switch (status) {
    case 'refunded':
      rememberRefund(payment.kind, payment.id, paymentOrder.amount?.value);
      removePayment(payment);
      return { end: 'refunded' };
    case 'paid':
      return completePaidOrder(adapter, payment, await (earlyConfirmation ?? confirm()), answer);
    case 'failed':
    case 'notFound': {
      const confirmation = await earlyConfirmation;
      const isGone = confirmation === 'paidOrderGone' || confirmation === 'cancelled';
      return closeUnpaidPayment(adapter, payment, { isGone, isRefused: status === 'failed', answer });
    }
    default: {
      const state = nextState(payment.state, status)!;
      keepPaymentOpen(payment, state);
      if (status === 'unknown') return { end: 'unknown' };
      if (state === 'atBank') return { end: 'atBank', answer };
      return { end: state === 'awaitingConsent' ? 'awaitingConsent' : 'left' };
    }
  }
}

/**
 * Like `resolvePayment`, but also returns the payment: with the latest version of its order, which can change
 * meanwhile, and in the state before the check, which says what the buyer already knows.
 */
export async function resolveLatest<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
) {
  let { order } = payment;
  const unsubscribe = store.subscribe(
    () => void (order = (storedVersionOf(payment)?.order ?? order) as Order),
  );
  const result = await resolvePayment(adapter, payment).finally(unsubscribe);
  return { payment: { ...payment, order }, result };
}
