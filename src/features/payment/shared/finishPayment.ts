import { store } from '@/base/store/store';
import { chargedAmount, rememberCharge, rememberRefund } from '../data/charges';
import {
  markPaymentDropped,
  removePayment,
  removePaymentsFor,
  storedVersionOf,
  openPaymentsFor,
  savePayment,
} from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { withState } from '../logic/paymentState';
import { fetchProviderStatus } from '../logic/providerStatus';
import type {
  Payment,
  PaymentResult,
  PaymentState,
  PurchaseAdapter,
  WithNewId,
  ServerStatus,
  ConfirmationStatus,
} from './purchaseAdapter';

/** Why an order needs no payment any more; undefined while it still does. */
export function resultWithoutPayment({
  isPaid,
  isCancelled,
  isConfirmed,
}: Omit<ServerStatus<unknown>, 'order'>) {
  if (isPaid) return 'paid';
  if (isConfirmed) return 'confirmed';
  return isCancelled ? 'unpaidOrderGone' : undefined;
}

/** Stores a payment that may still take money, unless another payment has paid for the same order meanwhile. */
export function keepPaymentOpen(payment: Payment, state: PaymentState) {
  // The order may have changed while the payment page was open.
  const latestPayment = storedVersionOf(payment);
  const { kind, id } = latestPayment ?? payment;
  if (latestPayment || !chargedAmount(store.getState(), kind, id))
    savePayment(id, withState(latestPayment ?? payment, state));
}

/** Ends a payment that has taken no money. If it was the last one for its order, nothing was charged for the order. */
export function endUnchargedPayment(payment: Payment) {
  const { kind, id } = payment;
  removePayment(payment);
  if (!openPaymentsFor(kind, id).length && !chargedAmount(store.getState(), kind, id))
    rememberCharge(kind, id, 0);
}

/**
 * Requests a refund. If that works, or the money was refunded before, the payment is over. Otherwise it stays stored,
 * so that the buyer can request the refund again.
 */
export async function refundPayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
): Promise<PaymentResult<Order>> {
  const { kind, id, order, paymentOrder } = payment;
  const isRefunded = await adapter.refund(order).then(
    () => true,
    // The request may have worked although its answer was lost.
    async () => (await fetchProviderStatus(adapter, paymentOrder.reference, order)).status === 'refunded',
  );
  if (!isRefunded) {
    savePayment(id, withState(payment, 'refundDue'));
    return { end: 'refundDue' };
  }
  rememberRefund(kind, id, paymentOrder.amount?.value);
  removePayment(payment);
  // The order is cancelled now, so money that its other payments still take has to be refunded too.
  openPaymentsFor(kind, id).forEach(markPaymentDropped);
  return { end: 'refunded' };
}

/** Ends a payment that has taken the money, depending on whether the order still exists. */
export async function completePaidOrder<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
  confirmation: ConfirmationStatus | WithNewId<Order>,
  answer?: PaymentOrder,
): Promise<PaymentResult<Order>> {
  const { kind, id, order, paymentOrder } = payment;
  if (confirmation === 'cancelled') return refundPayment(adapter, payment);
  if (confirmation === 'paidOrderGone') {
    // Keep the payment until its money pays for something else, or is refunded.
    savePayment(id, withState(payment, 'refundDue'));
    return { end: 'paidOrderGone' };
  }
  const orderWithNewId = typeof confirmation === 'object' ? confirmation.order : undefined;
  // From now on all pages use the new id.
  if (paymentOrder.amount)
    rememberCharge(kind, adapter.idOf(orderWithNewId ?? order), paymentOrder.amount.value);
  if (confirmation === 'unconfirmed') savePayment(id, withState(payment, 'paid'));
  // The payment service takes the money for an order only once, so the other payments are over too.
  else removePaymentsFor(kind, id);
  return { end: 'paid', answer, ...(orderWithNewId && { order: orderWithNewId }) };
}
