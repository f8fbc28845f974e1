import { openPayments, unheardPayments } from '../data/openPayments';

/**
 * Called when a session begins: if the last one ended before the buyer heard the result of a payment, this goes on from
 * there. Without such a payment no further module is loaded.
 */
export async function takeUpPayments() {
  if (openPayments().length || unheardPayments().length)
    await (await import('../logic/resumePayments')).resumePayments();
}
