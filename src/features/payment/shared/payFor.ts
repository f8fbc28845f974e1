import { forgetPayment, openPayment, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { glanceAtPayment, stateOf, type PaymentStatus } from '../logic/paymentStatus';
import { takeMoney } from '../logic/takeMoney';
import type { Payment, PaymentEnd, Purchase, Seen, Way } from './purchase';
import { settle } from './settle';
import { isPaidOnline } from './ways';

/** A payment that was begun before, here or on another phone, and how it stands. */
interface Begun extends PaymentStatus, Pick<Payment, 'order' | 'card' | 'isDone'> {}

const lastDigits = (number?: string) => number?.slice(-4);

/** What the device remembers of a payment counts. Its service needs to say no more than how it stands. */
async function begunFor<Thing extends object>(
  row: Purchase<Thing>,
  thing: Thing,
  known?: Payment,
  seen?: string,
): Promise<Begun[]> {
  const begun: Begun[] = [];
  if (known) begun.push({ ...known, ...(await glanceAtPayment(row, known.order.reference, thing)) });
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
const isDecided = ({ state, isDone }: Begun) =>
  state === 'paid' ||
  state === 'open' ||
  state === 'unknown' ||
  state === 'returned' ||
  (state === 'asking' && !!isDone);

/**
 * Whether a page that was opened before can serve once more. One that nobody has filled in can't pay another price, or by
 * another card. To one on which the bank asks for consent, one has to go back: it can still take the money.
 */
const canServe = ({ state, order, card }: Begun, amount: number, way: Way) =>
  state === 'asking' ||
  (state === 'started' &&
    !!order._links?.payment?.href &&
    order.amount?.value === amount &&
    card === lastDigits(way.savedCard?.maskedPan));

/** Without an answer to that, nothing new is begun. */
const lookAt = <Thing extends object>(row: Purchase<Thing>, thing: Thing): Promise<Seen<Thing> | undefined> =>
  row.look(thing).catch(() => undefined);

/** What there is nothing to pay for any more. */
const overBy = (seen?: Seen<unknown>) =>
  seen?.isPaid ? ('paid' as const) : seen?.isCancelled ? ('lost' as const) : undefined;

/**
 * Takes the money for a thing that is ordered: once, however often it is asked for, on however many phones, and whatever
 * gets lost on the way. `onPage` is told when the payment's page opens, and when it is closed.
 */
export async function payFor<Thing extends object>(
  row: Purchase<Thing>,
  thing: Thing,
  way: Way,
  onPage: (isOpen: boolean) => void = () => {},
): Promise<PaymentEnd<Thing>> {
  const id = row.idOf(thing);
  const known = openPayment(row.kind, id) as Payment<Thing> | undefined;
  const isOnline = isPaidOnline(way.method) && row.amountOf(thing) !== 0;
  const seen = isOnline || known ? await lookAt(row, thing) : undefined;
  if ((isOnline || known) && !seen) return { end: known ? 'unknown' : 'broken' };
  const over = overBy(seen);
  if (over && !known) return { end: over };

  const begun = await begunFor(row, thing, known, seen?.reference);
  const payment = (order: Payment['order'], card = lastDigits(way.savedCard?.maskedPan)): Payment<Thing> => ({
    kind: row.kind,
    thing,
    order: { reference: order.reference, _links: order._links, amount: order.amount },
    card,
    method: way.method,
    isUnderway: true,
    begunAt: Date.now(),
  });
  // What is paid, or may be, is followed to its end first.
  const decided = begun.find(isDecided);
  if (decided) {
    const { state, answer, order } = decided;
    if (state === 'open' || state === 'asking') return { end: 'open', answer };
    const followed = order.reference === known?.order.reference ? known : payment(order);
    // The screen that says "unknown" asks on for what is remembered.
    rememberPayment(id, { ...followed, isUnderway: true });
    return state === 'unknown' ? { end: 'unknown' } : settle(row, followed);
  }
  if (!isOnline) {
    await row.finishUnpaid(thing, way.method);
    return { end: 'unpaid' };
  }
  if (over) {
    forgetPayment(row.kind, id);
    return { end: over };
  }
  const amount = row.amountOf(thing);
  if (amount === undefined) return { end: 'broken' };
  if (row.amountOf(seen!.thing) !== amount) return { end: 'dearer', thing: seen!.thing };

  const open = begun.find(one => canServe(one, amount, way));
  const order: PaymentOrder | undefined = open?.order ?? (await row.order(thing, way).catch(() => undefined));
  if (!order) return { end: 'broken' };
  const begins = payment(order, open?.card);
  rememberPayment(id, begins);
  if (stateOf(order) === 'paid') return settle(row, begins);

  // Back on the bank's page it stays what it was.
  const how = open?.state === 'asking' ? { ...way, method: known!.method } : way;
  let elsewhere: ReturnType<typeof overBy>;
  const isOver = async () => !!(elsewhere = overBy(await lookAt(row, thing)));
  onPage(true);
  const ending = await takeMoney({ ...order, endings: row.endings?.() }, how, isOver).finally(() =>
    onPage(false),
  );
  if (ending === 'done') return settle(row, { ...begins, isDone: true });
  // Somebody may have paid, and left before the page could say so.
  const { state, answer } = await glanceAtPayment(row, order.reference, thing);
  if (state === 'paid' || state === 'failed' || state === 'returned') return settle(row, begins);
  if (elsewhere) {
    forgetPayment(row.kind, id);
    return { end: elsewhere };
  }
  const isUndecided = state === 'open' || state === 'unknown';
  rememberPayment(id, { ...begins, isUnderway: state === 'unknown', isUndecided });
  if (state === 'open') return { end: 'open', answer };
  return { end: state === 'unknown' ? 'unknown' : ending };
}
