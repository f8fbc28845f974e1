import { allOpenPayments, unreadResults } from '../data/openPayments';

/**
 * Called when a session begins. If the last session ended before the buyer had read the result of a payment, the app
 * continues from there. Without such a payment no further module is loaded.
 */
export async function resumeOpenPayments() {
  if (allOpenPayments().length || unreadResults().length)
    await (await import('../logic/resumePayments')).resumePayments();
}
