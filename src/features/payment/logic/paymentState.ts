import { isSuccessReported, isMoneyTaken, type Payment, type PaymentState } from '../shared/purchaseAdapter';

/**
 * What the payment service says of a payment.
 * - "started": no card has been entered yet.
 * - "asking": the bank is asking the buyer for consent.
 * - "open": the bank is still checking.
 * - "unknown": the payment service didn't answer.
 * - "unseen": the payment service doesn't know this payment.
 */
export type ProviderStatus =
  | 'started'
  | 'asking'
  | 'paid'
  | 'failed'
  | 'returned'
  | 'open'
  | 'unknown'
  | 'unseen';

/** The state of a payment after an answer of its service; undefined once it is over. */
export function nextState(state: PaymentState, said: ProviderStatus): PaymentState | undefined {
  if (said === 'unknown') return state;
  if (said === 'returned') return undefined;
  if (isMoneyTaken(state)) return state;
  if (said === 'paid') return state === 'dropped' ? 'owed' : 'paid';
  if (said === 'failed' || said === 'unseen') return undefined;
  if (state === 'dropped' || (state === 'new' && said === 'started')) return state;
  if (said === 'open' || isSuccessReported(state)) return 'atBank';
  return said === 'asking' ? 'asking' : 'left';
}

export const withState = <Thing>(payment: Payment<Thing>, state: PaymentState): Payment<Thing> =>
  payment.state === state ? payment : { ...payment, state, since: Date.now() };
