import { isTransientError, type ApiError } from '@/server/network/send';
import { rememberCharge } from '../data/charges';
import { removePaymentsFor, savePayment } from '../data/openPayments';
import type { Payment, PurchaseAdapter } from './purchaseAdapter';

/**
 * Lets money that is owed pay for something else. What is wanted is stored before it is sent: if the answer is lost, the
 * new thing may stand and have the money, so the same is asked for again until there is an answer.
 */
export async function exchangePaidThing<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  wanted: object,
): Promise<Thing> {
  const { kind, id, order } = payment;
  savePayment(id, { ...payment, instead: wanted });
  try {
    const thing = await row.exchange!(payment.thing, wanted as never);
    rememberCharge(kind, id, 0);
    if (order.amount) rememberCharge(kind, row.idOf(thing), order.amount.value);
    removePaymentsFor(kind, id);
    return thing;
  } catch (error) {
    if (!isTransientError(error as ApiError)) savePayment(id, { ...payment, instead: undefined });
    throw error;
  }
}
