import { isSuccessReported, isMoneyTaken, type Payment, type PaymentState } from '../shared/purchaseAdapter';

/**
 * What the payment service says about a payment.
 * - "started": no card has been entered yet.
 * - "awaitingConsent": the bank is asking the buyer for consent.
 * - "atBank": the bank is still checking.
 * - "unknown": the payment service didn't answer.
 * - "notFound": the payment service doesn't know this payment.
 */
export type ProviderStatus =
  | 'started'
  | 'awaitingConsent'
  | 'paid'
  | 'failed'
  | 'refunded'
  | 'atBank'
  | 'unknown'
  | 'notFound';

/** The state of a payment after an answer of the payment service; undefined once the payment is over. */
export function nextState(state: PaymentState, status: ProviderStatus): PaymentState | undefined {
  if (status === 'unknown') return state;
  if (status === 'refunded') return undefined;
  if (isMoneyTaken(state)) return state;
  if (status === 'paid') return state === 'dropped' ? 'refundDue' : 'paid';
  if (status === 'failed' || status === 'notFound') return undefined;
  if (state === 'dropped' || (state === 'new' && status === 'started')) return state;
  if (status === 'atBank' || isSuccessReported(state)) return 'atBank';
  return status === 'awaitingConsent' ? 'awaitingConsent' : 'left';
}

export const withState = <Order>(payment: Payment<Order>, state: PaymentState): Payment<Order> =>
  payment.state === state ? payment : { ...payment, state, since: Date.now() };
