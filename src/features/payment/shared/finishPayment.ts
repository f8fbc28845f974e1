import { store } from '@/base/store/handle';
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

/** Why a thing needs no payment any more; undefined while it still does. */
export function resultWithoutPayment({
  isPaid,
  isCancelled,
  isConfirmed,
}: Omit<ServerStatus<unknown>, 'thing'>) {
  if (isPaid) return 'paid';
  if (isConfirmed) return 'confirmed';
  return isCancelled ? 'lost' : undefined;
}

/** For a payment that may still take money, unless another one has paid for the same thing meanwhile. */
export function keepPaymentOpen(payment: Payment, state: PaymentState) {
  // Its thing may have been changed while its page was open.
  const now = storedVersionOf(payment);
  const { kind, id } = now ?? payment;
  if (now || !chargedAmount(store.getState(), kind, id)) savePayment(id, withState(now ?? payment, state));
}

/** The last word on a payment that has taken nothing. If that was the last for its thing, nothing was charged for it. */
export function endUnchargedPayment(payment: Payment) {
  const { kind, id } = payment;
  removePayment(payment);
  if (!openPaymentsFor(kind, id).length && !chargedAmount(store.getState(), kind, id))
    rememberCharge(kind, id, 0);
}

/**
 * Asks for a refund. If that works, or the money has gone back before, the payment is over. Otherwise it stays
 * remembered, so that the buyer can ask again.
 */
export async function refundPayment<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentResult<Thing>> {
  const { kind, id, thing, order } = payment;
  const isGiven = await row.refund(thing).then(
    () => true,
    // The request may have worked although its answer was lost.
    async () => (await fetchProviderStatus(row, order.reference, thing)).status === 'returned',
  );
  if (!isGiven) {
    savePayment(id, withState(payment, 'owed'));
    return { end: 'owed' };
  }
  rememberRefund(kind, id, order.amount?.value);
  removePayment(payment);
  // The thing is called off by now, so what others still take for it has to go back too.
  openPaymentsFor(kind, id).forEach(markPaymentDropped);
  return { end: 'returned' };
}

/** Ends a payment that has taken the money, depending on whether the thing still exists. */
export async function completePaidOrder<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  standing: ConfirmationStatus | WithNewId<Thing>,
  answer?: PaymentOrder,
): Promise<PaymentResult<Thing>> {
  const { kind, id, thing, order } = payment;
  if (standing === 'cancelled') return refundPayment(row, payment);
  if (standing === 'gone') {
    // Remembered until the money pays for something else, or goes back.
    savePayment(id, withState(payment, 'owed'));
    return { end: 'gone' };
  }
  const renamed = typeof standing === 'object' ? standing.thing : undefined;
  // From now on all pages use the new id.
  if (order.amount) rememberCharge(kind, row.idOf(renamed ?? thing), order.amount.value);
  if (standing === 'unconfirmed') savePayment(id, withState(payment, 'paid'));
  // Its service takes the money for a thing once.
  else removePaymentsFor(kind, id);
  return { end: 'paid', answer, ...(renamed && { thing: renamed }) };
}
