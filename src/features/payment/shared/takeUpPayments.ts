import { openPayments } from '../data/openPayments';

/**
 * The last run, or the last session of this account, has ended before its person heard how a payment ended: one goes on
 * from there. Without such a payment nothing is loaded.
 */
export async function takeUpPayments() {
  if (openPayments().length) await (await import('../logic/takeUp')).takeUp();
}
