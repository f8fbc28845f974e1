import { saysNothing, type ApiError } from '@/server/network/send';
import { rememberCharge } from '../data/charges';
import { forgetPayment, rememberPayment } from '../data/openPayments';
import type { Payment, Purchase } from './purchase';

/**
 * Lets money that is owed pay for something else. What is wanted is stored before it is sent: if the answer is lost, the
 * new thing may stand and have the money, so the same is asked for again until there is an answer.
 */
export async function payInstead<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  wanted: object,
): Promise<Thing> {
  const { kind, id, order } = payment;
  rememberPayment(id, { ...payment, instead: wanted });
  try {
    const thing = await row.exchange!(payment.thing, wanted as never);
    rememberCharge(kind, id, 0);
    if (order.amount) rememberCharge(kind, row.idOf(thing), order.amount.value);
    forgetPayment(kind, id);
    return thing;
  } catch (error) {
    if (!saysNothing(error as ApiError)) rememberPayment(id, { ...payment, instead: undefined });
    throw error;
  }
}
