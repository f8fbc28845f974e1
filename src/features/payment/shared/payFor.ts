import { refusalText } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import { saysNothing, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { dropPayment, forgetPayment, paymentsFor, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { leaveToScreen } from '../logic/askedBy';
import { begunFor, canServe, isDecided, toPayment } from '../logic/begun';
import { openLater } from '../logic/news';
import { inState, nextState } from '../logic/paymentState';
import { glanceAtPayment, saidIn } from '../logic/paymentStatus';
import { takeMoney } from '../logic/takeMoney';
import { endWithoutPaying, keepOpen } from './ends';
import { waitsForBuyer, type Payment, type PaymentEnd, type Purchase, type Seen, type Way } from './purchase';
import { finishUnpaid, goOnWith, settle } from './settle';
import { isPaidOnline } from './ways';

/** The thing as its server has it now; undefined without an answer, and then no payment may begin. */
const lookAt = <Thing extends object>(row: Purchase<Thing>, thing: Thing): Promise<Seen<Thing> | undefined> =>
  row.look(thing).catch(() => undefined);

/** Why a service opens no payment, if it says so: without a word its buyer reads that nothing was charged. */
const refusalIn = (error: ApiError) => (refusalText(error) && !saysNothing(error) ? error : undefined);

/**
 * The same before anything is paid. Where every payment only waits for its buyer, nothing can have been taken: they hear
 * that nobody answers, and not that it may be paid.
 */
const firstLook = <Thing extends object>(row: Purchase<Thing>, thing: Thing, known: readonly Payment[]) =>
  row.look(thing).catch((error: ApiError) => {
    if (known.length && known.every(({ state }) => waitsForBuyer(state)) && saysNothing(error)) throw error;
    return undefined;
  });

interface Paying {
  way: Way;
  /** The digest of what was wanted, where it was ordered just now. */
  wish?: string;
  /** Whether its buyer still looks at the checkout. */
  isHere: () => boolean;
  /** Called when the payment page opens and when it closes. */
  onPage?: (isOpen: boolean) => void;
}

/**
 * Takes the money for an ordered thing exactly once, even if it is called again, on another phone too, or an answer is
 * lost. The result "spent" means that the payment opened with the order can't be used for this way to pay, and no other
 * can be opened.
 */
export async function payFor<Thing extends object>(
  row: Purchase<Thing>,
  thing: Thing,
  { way, wish, isHere, onPage = () => {} }: Paying,
): Promise<PaymentEnd<Thing> | { end: 'spent' }> {
  const { kind } = row;
  const id = row.idOf(thing);
  const known = paymentsFor(kind, id);
  const isOnline = isPaidOnline(way.method) && row.amountOf(thing) !== 0;
  const seen = isOnline || known.length ? await firstLook(row, thing, known) : undefined;
  // Before anybody has seen its page nothing can have been paid.
  if ((isOnline || known.length) && !seen)
    return { end: known.some(({ state }) => state !== 'new') ? 'unknown' : 'broken' };
  const end = seen && endWithoutPaying(seen);
  if (end && !known.length) return { end };

  const begun = await begunFor(row, thing, seen?.reference);
  // An earlier payment that has taken money, or may have, is settled before anything else.
  const decided = begun.find(isDecided);
  if (decided) {
    const payment = decided.known ?? toPayment(row, thing, way, decided.order);
    const leave = leaveToScreen(payment);
    return goOnWith(row, payment, decided, 'opened').finally(leave);
  }
  // While the bank asks for consent it can still take the money. So the buyer has to go back to its page, even after
  // choosing another way to pay.
  const isStillAsking = begun.some(({ state }) => state === 'asking');
  if (end) {
    if (end === 'lost') paymentsFor(kind, id).forEach(dropPayment);
    else if (!isStillAsking) forgetPayment(kind, id);
    return { end };
  }
  if (!isOnline && !isStillAsking) {
    if (known.length && !row.order) return { end: 'spent' };
    const booked = await row.finishUnpaid(thing, way.method, open =>
      isHere() ? open() : void openLater({ kind, id }, open),
    );
    // What still takes money for it pays for what is booked.
    if (booked)
      for (const payment of paymentsFor(kind, id))
        rememberPayment(row.idOf(booked), { ...payment, thing: booked });
    return { end: 'unpaid' };
  }
  const amount = row.amountOf(thing);
  if (amount === undefined) return { end: 'broken' };
  if (row.amountOf(seen!.thing) !== amount) return { end: 'dearer', thing: seen!.thing };

  const open = begun.find(one => canServe(one, amount, way));
  if (!open && !row.order) return { end: 'spent' };
  let refusal: ApiError | undefined;
  const order: PaymentOrder | undefined =
    open?.order ??
    (await row.order!(thing, way).catch((error: ApiError) => {
      refusal = refusalIn(error);
      return undefined;
    }));
  // Without a reference nobody could ask about it, so there is no payment, and nothing was charged.
  if (!order?.reference) return { end: 'broken', refusal };
  const asked = order.amount?.value ?? amount;
  const priced = (!open && row.pricedAt?.(thing, asked)) || thing;
  const begins = {
    ...toPayment(row, priced, way, order),
    ...(open && { card: open.card }),
    wish: wish ?? known.find(payment => payment.wish)?.wish,
  };
  // The new price is higher than the one that the buyer has seen: show it first.
  if (priced !== thing && asked > amount) {
    rememberPayment(id, inState(begins, 'new'));
    return { end: 'dearer', thing: priced };
  }
  const isPaid = saidIn(order) === 'paid';
  // Nobody is taken away from another page that they have opened meanwhile. They can pay as soon as they come back.
  if (!isPaid && !isHere()) {
    // It may be paid on another phone meanwhile, so it is asked about.
    if (!open) rememberPayment(id, inState(begins, 'left'));
    return { end: 'left' };
  }
  // Who would rather pay later reads why that page opens again.
  if (!isOnline) informationToast(getLocalizedText('Payment.asking'));
  // The bank's page belongs to the first way to pay, whatever has been chosen since.
  const how = open?.state === 'asking' ? { ...way, method: open.known!.method } : way;
  const leave = leaveToScreen(begins);
  try {
    rememberPayment(id, begins);
    return isPaid ? await settle(row, begins) : await payOnPage(row, begins, how, order, onPage);
  } finally {
    leave();
  }
}

/** Shows the payment page, and finds out how it has ended. */
async function payOnPage<Thing extends object>(
  row: Purchase<Thing>,
  begins: Payment<Thing>,
  way: Way,
  order: PaymentOrder,
  onPage: (isOpen: boolean) => void,
): Promise<PaymentEnd<Thing>> {
  const { thing } = begins;
  const id = row.idOf(thing);
  let elsewhere: ReturnType<typeof endWithoutPaying>;
  const isOver = async () => {
    const now = await lookAt(row, thing);
    elsewhere = now && endWithoutPaying(now);
    return !!elsewhere;
  };
  onPage(true);
  const ending = await takeMoney({ ...order, endings: row.endings?.(thing) }, way, isOver).finally(() =>
    onPage(false),
  );
  if (ending === 'done') {
    // Stored at once: the application may be closed before the payment service knows it too.
    const reported = inState(begins, 'reported');
    rememberPayment(id, reported);
    return settle(row, reported);
  }
  // The buyer may have paid and closed the page before it reported that.
  const { said, answer } = await glanceAtPayment(row, order.reference, thing);
  if (said === 'paid' || said === 'failed' || said === 'returned') return settle(row, begins);
  // Some services know the thing alone, and not that its card was refused.
  if (ending === 'refused' && said === 'started')
    return finishUnpaid(row, begins, { isRefused: true, answer });
  const state = nextState(begins.state, said) ?? 'left';
  if (elsewhere === 'lost') paymentsFor(row.kind, id).forEach(dropPayment);
  // Another payment for the same thing may be the one that has paid.
  else if (elsewhere && state === 'left') return finishUnpaid(row, begins, { isRefused: false });
  // Even if the thing no longer needs paying, this payment may still take money. So it stays remembered.
  else keepOpen(begins, elsewhere && state === 'opened' ? 'atBank' : state);
  if (elsewhere) return { end: elsewhere };
  if (state === 'atBank') return { end: 'open', answer };
  if (state === 'asking') return { end: 'asking' };
  return { end: said === 'unknown' ? 'unknown' : ending === 'broken' ? 'broken' : 'left' };
}
