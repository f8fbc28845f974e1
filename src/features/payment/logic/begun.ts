import type { PaymentOrder } from '../data/payments';
import type { Payment, Purchase, Way } from '../shared/purchase';
import { glanceAtKnown, glanceAtPayment, type PaymentStatus } from './paymentStatus';

/** A payment that was begun before, here or on another phone, and how it stands. */
interface Begun extends PaymentStatus, Pick<Payment, 'order' | 'card' | 'isDone'> {}

const lastDigits = (number?: string) => number?.slice(-4);

/** A payment as the device remembers it from its beginning. */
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

/** What the device remembers of a payment counts. Its service needs to say no more than how it stands. */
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
    // Whoever began it elsewhere is asked there.
    begun.push({ ...status, order: { reference: seen, _links, amount }, card, isDone: true });
  }
  return begun;
}

/** Money is taken for it, or may be. */
export const isDecided = ({ state, isDone }: Begun) =>
  state === 'paid' ||
  state === 'open' ||
  state === 'unknown' ||
  state === 'returned' ||
  (state === 'asking' && !!isDone);

/**
 * Whether a page that was opened before can serve once more. One that nobody has filled in can't pay another price, or by
 * another card. To one on which the bank asks for consent, one has to go back: it can still take the money.
 */
export const canServe = ({ state, order, card }: Begun, amount: number, way: Way) =>
  state === 'asking' ||
  (state === 'started' &&
    !!order._links?.payment?.href &&
    order.amount?.value === amount &&
    card === lastDigits(way.savedCard?.maskedPan));
