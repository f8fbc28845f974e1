import { isSuccessReported, isMoneyTaken, type Payment, type PaymentState } from '../shared/purchaseAdapter';

/**
 * What the payment service says about a payment.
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

/** The state of a payment after an answer of the payment service; undefined once the payment is over. */
export function nextState(state: PaymentState, status: ProviderStatus): PaymentState | undefined {
  if (status === 'unknown') return state;
  if (status === 'returned') return undefined;
  if (isMoneyTaken(state)) return state;
  if (status === 'paid') return state === 'dropped' ? 'owed' : 'paid';
  if (status === 'failed' || status === 'unseen') return undefined;
  if (state === 'dropped' || (state === 'new' && status === 'started')) return state;
  if (status === 'open' || isSuccessReported(state)) return 'atBank';
  return status === 'asking' ? 'asking' : 'left';
}

export const withState = <Thing>(payment: Payment<Thing>, state: PaymentState): Payment<Thing> =>
  payment.state === state ? payment : { ...payment, state, since: Date.now() };
