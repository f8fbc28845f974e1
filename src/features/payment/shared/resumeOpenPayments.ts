import { allOpenPayments, unreadResults } from '../data/openPayments';

/**
 * Called when a session begins: if the last one ended before the buyer heard the result of a payment, this goes on from
 * there. Without such a payment no further module is loaded.
 */
export async function resumeOpenPayments() {
  if (allOpenPayments().length || unreadResults().length)
    await (await import('../logic/resumePayments')).resumePayments();
}
