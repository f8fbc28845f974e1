import { isSameId } from '@/base/helpers/ids';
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
import {
  fetchStoredStatus,
  fetchProviderStatus,
  getDecidingPayment,
  type ProviderAnswer,
} from './providerStatus';

/** A payment that has begun before, here or on another phone, with its current state. */
export interface ExistingPayment<Order = object>
  extends ProviderAnswer, Pick<Payment, 'paymentOrder' | 'card'> {
  /** The payment as this device has stored it. */
  stored?: Payment<Order>;
  /** Undefined once the payment is over. */
  state?: PaymentState;
}

/** Identifies a card: two cards can end in the same digits, and a renewed card keeps its whole number. */
const cardKey = (card?: Partial<SavedCardToken> | null) =>
  card ? [card.maskedPan?.slice(-4), card.scheme?.toUpperCase(), card.expiry].join(' ') : undefined;

/** What the device stores of a payment when its page is opened. */
export const toPayment = <Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  paymentChoice: PaymentChoice,
  { reference, _links, amount = { value: adapter.amountOf(order) ?? 0, currencyCode: '' } }: PaymentOrder,
): Payment<Order> => ({
  kind: adapter.kind,
  id: adapter.idOf(order),
  order,
  paymentOrder: { reference, _links, amount },
  card: cardKey(paymentChoice.savedCard),
  method: paymentChoice.method,
  state: 'opened',
  since: Date.now(),
  begunAt: Date.now(),
});

/** Checks a stored payment. Its stored fields are kept, since the payment service may answer with the state alone. */
async function checkStoredPayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  stored: Payment<Order>,
): Promise<ExistingPayment<Order>> {
  const status = await fetchStoredStatus(adapter, stored, order);
  const { paymentOrder, card } = stored;
  return { ...status, stored, paymentOrder, card, state: nextState(stored.state, status.status) };
}

/**
 * Checks a payment that has begun on another phone. While the bank asks for consent there, the buyer can't give it
 * here.
 */
async function checkOtherPayment<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  reference: string,
): Promise<ExistingPayment<Order>> {
  const status = await fetchProviderStatus(adapter, reference, order);
  const { _links, amount } = status.answer ?? {};
  const card = cardKey(status.answer && getDecidingPayment(status.answer)?.savedCard);
  const state = status.status === 'awaitingConsent' ? 'atBank' : nextState('left', status.status);
  return { ...status, paymentOrder: { reference, _links, amount }, card, state };
}

/**
 * All payments already begun for an order, the most important ones first: those stored on this device, and the one that
 * the server names (`latestReference`), if this device doesn't know it.
 */
export async function findExistingPayments<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  latestReference?: string,
): Promise<ExistingPayment<Order>[]> {
  const storedPayments = openPaymentsFor(adapter.kind, adapter.idOf(order)) as Payment<Order>[];
  const isUnknown =
    !!latestReference &&
    !storedPayments.some(({ paymentOrder }) => isSameId(paymentOrder.reference, latestReference));
  const checkAll = () =>
    Promise.all([
      ...storedPayments.map(payment => checkStoredPayment(adapter, order, payment)),
      ...(isUnknown ? [checkOtherPayment(adapter, order, latestReference)] : []),
    ]);
  let payments = await checkAll();
  // Check twice: a single lost answer must not bring back an order that the buyer has changed since.
  if (payments.some(isUnanswered)) payments = await checkAll();
  return payments.sort(byImportance);
}

export const isUnanswered = ({ status }: Pick<ExistingPayment, 'status'>) => status === 'unknown';

/** Whether the payment has taken money, or still may without the buyer doing anything. */
export const isCommitted = ({ status, state }: Pick<ExistingPayment, 'status' | 'state'>) =>
  isUnanswered({ status }) || status === 'refunded' || isCommittedState(state);

/**
 * Whether the payment page that was opened before can be used again. While the bank is asking for consent, it has to
 * be: that payment can still take the money, so no other payment may begin. If no card has been entered yet, the page
 * can only be used for the same price and the same card.
 */
export const canReuse = (
  { status, state, paymentOrder, card }: ExistingPayment,
  amount: number,
  paymentChoice: PaymentChoice,
) =>
  state === 'awaitingConsent' ||
  (status === 'started' &&
    state !== 'dropped' &&
    !!paymentOrder._links?.payment?.href &&
    paymentOrder.amount?.value === amount &&
    card === cardKey(paymentChoice.savedCard));
