import type { PaymentOrder } from '../data/payments';
import type { Payment, Purchase, Way } from '../shared/purchase';
import { glanceAtKnown, glanceAtPayment, type PaymentStatus } from './paymentStatus';

/** A payment that has begun before, here or on another phone, with its state. */
interface Begun extends PaymentStatus, Pick<Payment, 'order' | 'card' | 'isDone'> {}

const lastDigits = (number?: string) => number?.slice(-4);

/** What the device stores of a payment when it begins. */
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
  isUnderway: true,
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
  if (known) begun.push({ ...known, ...(await glanceAtKnown(row, known, thing)) });
  if (seen && seen !== known?.order.reference) {
    const status = await glanceAtPayment(row, seen, thing);
    const { _links, amount, _embedded } = status.answer ?? {};
    const card = lastDigits(_embedded?.payment?.[0]?.savedCard?.maskedPan);
    // Another phone has begun it. While the bank asks for consent there, `isDone` keeps this phone from paying too.
    begun.push({ ...status, order: { reference: seen, _links, amount }, card, isDone: true });
  }
  return begun;
}

/** Whether the payment has taken money, or still may without the buyer doing anything. */
export const isDecided = ({ state, isDone }: Begun) =>
  state === 'paid' ||
  state === 'open' ||
  state === 'unknown' ||
  state === 'returned' ||
  (state === 'asking' && !!isDone);

/**
 * Whether the payment page that was opened before can be used again. If no card has been entered there, only for the
 * same price and the same card. If the bank is asking for consent, always: that payment can still take the money, so no
 * other may begin.
 */
export const canServe = ({ state, order, card }: Begun, amount: number, way: Way) =>
  state === 'asking' ||
  (state === 'started' &&
    !!order._links?.payment?.href &&
    order.amount?.value === amount &&
    card === lastDigits(way.savedCard?.maskedPan));
