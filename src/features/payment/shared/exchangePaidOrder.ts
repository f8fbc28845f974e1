import { isTransientError, type ApiError } from '@/server/network/send';
import { rememberCharge } from '../data/charges';
import { removePaymentsFor, savePayment } from '../data/openPayments';
import type { Payment, PurchaseAdapter } from './purchaseAdapter';

/**
 * Uses money that the buyer is owed to pay for something else. The request is stored before it is sent: if the answer
 * is lost, the new order may exist and have the money, so the app repeats the same request until it is answered.
 */
export async function exchangePaidOrder<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
  request: object,
): Promise<Order> {
  const { kind, id, paymentOrder } = payment;
  savePayment(id, { ...payment, exchangeRequest: request });
  try {
    const order = await adapter.exchange!(payment.order, request as never);
    rememberCharge(kind, id, 0);
    if (paymentOrder.amount) rememberCharge(kind, adapter.idOf(order), paymentOrder.amount.value);
    removePaymentsFor(kind, id);
    return order;
  } catch (error) {
    if (!isTransientError(error as ApiError)) savePayment(id, { ...payment, exchangeRequest: undefined });
    throw error;
  }
}
