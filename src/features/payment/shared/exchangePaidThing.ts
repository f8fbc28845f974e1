import { isTransientError, type ApiError } from '@/server/network/send';
import { rememberCharge } from '../data/charges';
import { removePaymentsFor, savePayment } from '../data/openPayments';
import type { Payment, PurchaseAdapter } from './purchaseAdapter';

/**
 * Uses money that the buyer is owed to pay for something else. The request is stored before it is sent: if the answer
 * is lost, the new order may exist and have the money, so the app repeats the same request until it is answered.
 */
export async function exchangePaidThing<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  request: object,
): Promise<Thing> {
  const { kind, id, order } = payment;
  savePayment(id, { ...payment, instead: request });
  try {
    const thing = await adapter.exchange!(payment.thing, request as never);
    rememberCharge(kind, id, 0);
    if (order.amount) rememberCharge(kind, adapter.idOf(thing), order.amount.value);
    removePaymentsFor(kind, id);
    return thing;
  } catch (error) {
    if (!isTransientError(error as ApiError)) savePayment(id, { ...payment, instead: undefined });
    throw error;
  }
}
