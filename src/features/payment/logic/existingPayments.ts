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

/** A payment that has begun before, here or on another phone, with its state now. */
export interface ExistingPayment<Thing = object> extends ProviderAnswer, Pick<Payment, 'order' | 'card'> {
  /** As this device remembers it. */
  stored?: Payment<Thing>;
  /** Undefined once it is over. */
  state?: PaymentState;
}

/** Two cards can end in the same digits, and a renewed one keeps its whole number. */
const cardName = (card?: Partial<SavedCardToken> | null) =>
  card ? [card.maskedPan?.slice(-4), card.scheme?.toUpperCase(), card.expiry].join(' ') : undefined;

/** What the device stores of a payment when its page is opened. */
export const toPayment = <Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  way: PaymentChoice,
  { reference, _links, amount = { value: row.amountOf(thing) ?? 0, currencyCode: '' } }: PaymentOrder,
): Payment<Thing> => ({
  kind: row.kind,
  id: row.idOf(thing),
  thing,
  order: { reference, _links, amount },
  card: cardName(way.savedCard),
  method: way.method,
  state: 'opened',
  since: Date.now(),
  begunAt: Date.now(),
});

/** The stored fields are kept, since the payment service may answer with the state alone. */
async function askKnown<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  stored: Payment<Thing>,
): Promise<ExistingPayment<Thing>> {
  const status = await fetchStoredStatus(row, stored, thing);
  const { order, card } = stored;
  return { ...status, stored, order, card, state: nextState(stored.state, status.status) };
}

/** While the bank asks for consent on the other phone, this one can't give it. */
async function askOther<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  reference: string,
): Promise<ExistingPayment<Thing>> {
  const status = await fetchProviderStatus(row, reference, thing);
  const { _links, amount, _embedded } = status.answer ?? {};
  const card = cardName(_embedded?.payment?.[0]?.savedCard);
  const state = status.status === 'asking' ? 'atBank' : nextState('left', status.status);
  return { ...status, order: { reference, _links, amount }, card, state };
}

/**
 * All payments already begun for a thing, those that matter most first: the ones that this device remembers, and the one
 * that the server names (`seen`), if that is another.
 */
export async function findExistingPayments<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  seen?: string,
): Promise<ExistingPayment<Thing>[]> {
  const known = openPaymentsFor(row.kind, row.idOf(thing)) as Payment<Thing>[];
  const isOther = !!seen && known.every(({ order }) => order.reference !== seen);
  const askAll = () =>
    Promise.all([
      ...known.map(payment => askKnown(row, thing, payment)),
      ...(isOther ? [askOther(row, thing, seen)] : []),
    ]);
  let begun = await askAll();
  // A single lost answer must not bring back an order that the buyer has changed since.
  if (begun.some(isUnanswered)) begun = await askAll();
  return begun.sort(byImportance);
}

export const isUnanswered = ({ status }: Pick<ExistingPayment, 'status'>) => status === 'unknown';

/** Whether the payment has taken money, or still may without the buyer doing anything. */
export const isCommitted = ({ status, state }: Pick<ExistingPayment, 'status' | 'state'>) =>
  isUnanswered({ status }) || status === 'returned' || isCommittedState(state);

/**
 * Whether the payment page that was opened before can be used again. If no card has been entered there, only for the
 * same price and the same card. If the bank is asking for consent, always: that payment can still take the money, so no
 * other may begin.
 */
export const canReuse = (
  { status, state, order, card }: ExistingPayment,
  amount: number,
  way: PaymentChoice,
) =>
  state === 'asking' ||
  (status === 'started' &&
    state !== 'dropped' &&
    !!order._links?.payment?.href &&
    order.amount?.value === amount &&
    card === cardName(way.savedCard));
