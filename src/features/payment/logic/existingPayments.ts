import { openPaymentsFor } from '../data/openPayments';
import type { PaymentOrder, SavedCardToken } from '../data/payments';
import {
  byImportance,
  isCommittedState,
  type Payment,
  type PaymentState,
  type PurchaseAdapter,
  type PaymentChoice,
} from '../shared/purchaseAdapter';
import { nextState } from './paymentState';
import { fetchStoredStatus, fetchProviderStatus, type ProviderAnswer } from './providerStatus';

/** A payment that has begun before, here or on another phone, with its current state. */
export interface ExistingPayment<Thing = object> extends ProviderAnswer, Pick<Payment, 'order' | 'card'> {
  /** The payment as this device has stored it. */
  stored?: Payment<Thing>;
  /** Undefined once the payment is over. */
  state?: PaymentState;
}

/** Identifies a card: two cards can end in the same digits, and a renewed card keeps its whole number. */
const cardKey = (card?: Partial<SavedCardToken> | null) =>
  card ? [card.maskedPan?.slice(-4), card.scheme?.toUpperCase(), card.expiry].join(' ') : undefined;

/** What the device stores of a payment when its page is opened. */
export const toPayment = <Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  paymentChoice: PaymentChoice,
  { reference, _links, amount = { value: adapter.amountOf(thing) ?? 0, currencyCode: '' } }: PaymentOrder,
): Payment<Thing> => ({
  kind: adapter.kind,
  id: adapter.idOf(thing),
  thing,
  order: { reference, _links, amount },
  card: cardKey(paymentChoice.savedCard),
  method: paymentChoice.method,
  state: 'opened',
  since: Date.now(),
  begunAt: Date.now(),
});

/** Checks a stored payment. Its stored fields are kept, since the payment service may answer with the state alone. */
async function checkStoredPayment<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  stored: Payment<Thing>,
): Promise<ExistingPayment<Thing>> {
  const status = await fetchStoredStatus(adapter, stored, thing);
  const { order, card } = stored;
  return { ...status, stored, order, card, state: nextState(stored.state, status.status) };
}

/**
 * Checks a payment that has begun on another phone. While the bank asks for consent there, the buyer can't give it
 * here.
 */
async function checkOtherPayment<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  reference: string,
): Promise<ExistingPayment<Thing>> {
  const status = await fetchProviderStatus(adapter, reference, thing);
  const { _links, amount, _embedded } = status.answer ?? {};
  const card = cardKey(_embedded?.payment?.[0]?.savedCard);
  const state = status.status === 'asking' ? 'atBank' : nextState('left', status.status);
  return { ...status, order: { reference, _links, amount }, card, state };
}

/**
 * All payments already begun for an order, the most important ones first: those stored on this device, and the one that
 * the server names (`latestReference`), if this device doesn't know it.
 */
export async function findExistingPayments<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  thing: Thing,
  latestReference?: string,
): Promise<ExistingPayment<Thing>[]> {
  const storedPayments = openPaymentsFor(adapter.kind, adapter.idOf(thing)) as Payment<Thing>[];
  const isUnknown =
    !!latestReference && storedPayments.every(({ order }) => order.reference !== latestReference);
  const checkAll = () =>
    Promise.all([
      ...storedPayments.map(payment => checkStoredPayment(adapter, thing, payment)),
      ...(isUnknown ? [checkOtherPayment(adapter, thing, latestReference)] : []),
    ]);
  let payments = await checkAll();
  // Check twice: a single lost answer must not bring back an order that the buyer has changed since.
  if (payments.some(isUnanswered)) payments = await checkAll();
  return payments.sort(byImportance);
}

export const isUnanswered = ({ status }: Pick<ExistingPayment, 'status'>) => status === 'unknown';

/** Whether the payment has taken money, or still may without the buyer doing anything. */
export const isCommitted = ({ status, state }: Pick<ExistingPayment, 'status' | 'state'>) =>
  isUnanswered({ status }) || status === 'returned' || isCommittedState(state);

/**
 * Whether the payment page that was opened before can be used again. While the bank is asking for consent, it has to
 * be: that payment can still take the money, so no other payment may begin. If no card has been entered yet, the page
 * can only be used for the same price and the same card.
 */
export const canReuse = (
  { status, state, order, card }: ExistingPayment,
  amount: number,
  paymentChoice: PaymentChoice,
) =>
  state === 'asking' ||
  (status === 'started' &&
    state !== 'dropped' &&
    !!order._links?.payment?.href &&
    order.amount?.value === amount &&
    card === cardKey(paymentChoice.savedCard));
