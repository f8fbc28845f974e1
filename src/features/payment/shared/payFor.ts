import { forgetPayment, openPayment, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { begunFor, canServe, isDecided, toPayment } from '../logic/begun';
import { glanceAtPayment, stateOf } from '../logic/paymentStatus';
import { takeMoney } from '../logic/takeMoney';
import type { Payment, PaymentEnd, Purchase, Seen, Way } from './purchase';
import { overBy, settle } from './settle';
import { isPaidOnline } from './ways';

/** Without an answer to that, nothing new is begun. */
const lookAt = <Thing extends object>(row: Purchase<Thing>, thing: Thing): Promise<Seen<Thing> | undefined> =>
  row.look(thing).catch(() => undefined);

/**
 * Takes the money for a thing that is ordered: once, however often it is asked for, on however many phones, and whatever
 * gets lost on the way. `onPage` is told when the payment's page opens, and when it is closed. "spent": it can't be paid
 * in this way by the payment with which it came, and there is no other.
 */
export async function payFor<Thing extends object>(
  row: Purchase<Thing>,
  thing: Thing,
  way: Way,
  onPage: (isOpen: boolean) => void = () => {},
): Promise<PaymentEnd<Thing> | { end: 'spent' }> {
  const id = row.idOf(thing);
  const known = openPayment(row.kind, id) as Payment<Thing> | undefined;
  const isOnline = isPaidOnline(way.method) && row.amountOf(thing) !== 0;
  const seen = isOnline || known ? await lookAt(row, thing) : undefined;
  // Before anybody has seen its page nothing can have been paid.
  if ((isOnline || known) && !seen) return { end: known && !known.isNew ? 'unknown' : 'broken' };
  const over = seen && overBy(seen);
  if (over && !known) return { end: over };

  const begun = await begunFor(row, thing, known, seen?.reference);
  // What is paid, or may be, is followed to its end first.
  const decided = begun.find(isDecided);
  if (decided) {
    const { state, answer, order } = decided;
    const followed = order.reference === known?.order.reference ? known : toPayment(row, thing, way, order);
    // The screen that says how it stands asks on for what is remembered, also if another phone has begun it.
    const isAtBank = state === 'open' || state === 'asking';
    rememberPayment(id, {
      ...followed,
      isUnderway: !isAtBank,
      ...(isAtBank && { isDone: true, isUndecided: true }),
    });
    if (isAtBank) return { end: 'open', answer };
    return state === 'unknown' ? { end: 'unknown' } : settle(row, followed);
  }
  // A bank that asks for consent can still take the money: one goes back to its page, whatever one would pay by now.
  const isStillAsking = begun.some(({ state }) => state === 'asking');
  if (over) {
    if (!isStillAsking) forgetPayment(row.kind, id);
    return { end: over };
  }
  if (!isOnline && !isStillAsking) {
    if (known && !row.order) return { end: 'spent' };
    await row.finishUnpaid(thing, way.method);
    return { end: 'unpaid' };
  }
  const amount = row.amountOf(thing);
  if (amount === undefined) return { end: 'broken' };
  if (row.amountOf(seen!.thing) !== amount) return { end: 'dearer', thing: seen!.thing };

  const open = begun.find(one => canServe(one, amount, way));
  if (!open && !row.order) return { end: 'spent' };
  const order: PaymentOrder | undefined =
    open?.order ?? (await row.order!(thing, way).catch(() => undefined));
  if (!order) return { end: 'broken' };
  const asked = order.amount?.value ?? amount;
  const priced = (!open && row.pricedAt?.(thing, asked)) || thing;
  const begins = { ...toPayment(row, priced, way, order), ...(open && { card: open.card }) };
  // Nobody pays more than they have seen.
  if (priced !== thing && asked > amount) {
    rememberPayment(id, { ...begins, isUnderway: false, isNew: true });
    return { end: 'dearer', thing: priced };
  }
  rememberPayment(id, begins);
  if (stateOf(order) === 'paid') return settle(row, begins);

  // Back on the bank's page it stays what it was.
  const how = open?.state === 'asking' ? { ...way, method: known!.method } : way;
  let elsewhere: ReturnType<typeof overBy>;
  const isOver = async () => {
    const now = await lookAt(row, thing);
    elsewhere = now && overBy(now);
    return !!elsewhere;
  };
  onPage(true);
  const ending = await takeMoney({ ...order, endings: row.endings?.() }, how, isOver).finally(() =>
    onPage(false),
  );
  if (ending === 'done') {
    // Its service may hear of that later than whoever closes the application now.
    const done = { ...begins, isDone: true };
    rememberPayment(id, done);
    return settle(row, done);
  }
  // Somebody may have paid, and left before the page could say so.
  const { state, answer } = await glanceAtPayment(row, order.reference, thing);
  if (state === 'paid' || state === 'failed' || state === 'returned') return settle(row, begins);
  const isUndecided = state === 'open' || state === 'unknown';
  const isAsking = state === 'asking';
  // What may still take money is followed, also when there is nothing to pay any more: then that goes back.
  if (elsewhere && !isUndecided && !isAsking) forgetPayment(row.kind, id);
  else
    rememberPayment(id, {
      ...begins,
      isUnderway: state === 'unknown' && !elsewhere,
      isUndecided,
      isAsking,
    });
  if (elsewhere) return { end: elsewhere };
  if (state === 'open') return { end: 'open', answer };
  return { end: state === 'unknown' ? 'unknown' : ending };
}
