import type { Payment, PaymentState } from '../shared/purchase';

/**
 * What the payment service says of a payment.
 * - "started": no card has been entered yet.
 * - "asking": the bank is asking the buyer for consent.
 * - "open": the bank is still checking.
 * - "unknown": the payment service didn't answer.
 * - "unseen": the payment service doesn't know this payment.
 */
export type Said = 'started' | 'asking' | 'paid' | 'failed' | 'returned' | 'open' | 'unknown' | 'unseen';

/** In these states the money is taken, and stays so until it goes back, whatever else the payment service says later. */
const taken: PaymentState[] = ['paid', 'owed'];

/** The payment page has reported success. A service that knows nothing of that yet is behind. */
export const isReported = (state: PaymentState) => state === 'reported' || state === 'atBank';

/** The state of a payment after an answer of its service; undefined once it is over. */
export function nextState(state: PaymentState, said: Said): PaymentState | undefined {
  if (said === 'unknown') return state;
  if (said === 'returned') return undefined;
  if (taken.includes(state)) return state;
  if (said === 'paid') return state === 'dropped' ? 'owed' : 'paid';
  if (said === 'failed' || said === 'unseen') return undefined;
  if (state === 'dropped' || (state === 'new' && said === 'started')) return state;
  if (said === 'open' || isReported(state)) return 'atBank';
  return said === 'asking' ? 'asking' : 'left';
}

export const inState = <Thing>(payment: Payment<Thing>, state: PaymentState): Payment<Thing> =>
  payment.state === state ? payment : { ...payment, state, since: Date.now() };
