import type { PaymentOrder } from '../data/payments';
import type { Payment, PaymentState, Purchase, Way } from '../shared/purchase';
import { nextState } from './paymentState';
import { glanceAtKnown, glanceAtPayment, type PaymentStatus } from './paymentStatus';

/** A payment that has begun before, here or on another phone, with its state now. */
interface Begun extends PaymentStatus, Pick<Payment, 'order' | 'card'> {
  /** Undefined once it is over. */
  state?: PaymentState;
}

const lastDigits = (number?: string) => number?.slice(-4);

/** What the device stores of a payment when its page is opened. */
export const toPayment = <Thing extends object>(
  row: Purchase<Thing>,
  thing: Thing,
  way: Way,
  { reference, _links, amount = { value: row.amountOf(thing) ?? 0, currencyCode: '' } }: PaymentOrder,
): Payment<Thing> => ({
  kind: row.kind,
  thing,
  order: { reference, _links, amount },
  card: lastDigits(way.savedCard?.maskedPan),
  method: way.method,
  state: 'opened',
  since: Date.now(),
  begunAt: Date.now(),
});

/**
 * The payments already begun for a thing: the one that this device remembers, and the one that the server names
 * (`seen`), if that is another. The stored fields are kept, since the payment service may answer with the state alone.
 */
export async function begunFor<Thing extends object>(
  row: Purchase<Thing>,
  thing: Thing,
  known?: Payment,
  seen?: string,
): Promise<Begun[]> {
  const begun: Begun[] = [];
  if (known) {
    const status = await glanceAtKnown(row, known, thing);
    begun.push({
      ...status,
      order: known.order,
      card: known.card,
      state: nextState(known.state, status.said),
    });
  }
  if (seen && seen !== known?.order.reference) {
    const status = await glanceAtPayment(row, seen, thing);
    const { _links, amount, _embedded } = status.answer ?? {};
    const card = lastDigits(_embedded?.payment?.[0]?.savedCard?.maskedPan);
    // Another phone has begun it. While the bank asks for consent there, this phone can't give it.
    const state = status.said === 'asking' ? 'atBank' : nextState('left', status.said);
    begun.push({ ...status, order: { reference: seen, _links, amount }, card, state });
  }
  return begun;
}

const decided: (PaymentState | undefined)[] = ['atBank', 'paid', 'owed'];

/** Whether the payment has taken money, or still may without the buyer doing anything. */
export const isDecided = ({ said, state }: Pick<Begun, 'said' | 'state'>) =>
  said === 'unknown' || said === 'returned' || decided.includes(state);

/**
 * Whether the payment page that was opened before can be used again. If no card has been entered there, only for the
 * same price and the same card. If the bank is asking for consent, always: that payment can still take the money, so no
 * other may begin.
 */
export const canServe = ({ said, state, order, card }: Begun, amount: number, way: Way) =>
  state === 'asking' ||
  (said === 'started' &&
    state !== 'dropped' &&
    !!order._links?.payment?.href &&
    order.amount?.value === amount &&
    card === lastDigits(way.savedCard?.maskedPan));
