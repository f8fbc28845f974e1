import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { ofSession } from '@/base/helpers/sessionBound';
import { initiateCardPayment } from '@/platform/payments';
import { initiateApplePay } from '@/platform/payments/applePay';
import { showHostedPage } from '@/platform/payments/hostedPage';
import type { GatewayOrder, PageEnding } from '@/platform/payments/types';
import { forgetPayment, openPayment, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { glanceAtPayment, stateOf, type PaymentStatus } from '../logic/paymentStatus';
import type { Payment, PaymentEnd, Purchase, Seen, Way } from './purchase';
import { settle } from './settle';
import { isPaidOnline } from './ways';

const endOf = ({ savedCard }: Way) => savedCard?.maskedPan.slice(-4);

/** The payments that were begun for a thing, here or on another phone, and how they stand. */
async function begunFor<Thing extends object>(
  row: Purchase<Thing>,
  thing: Thing,
  known?: Payment,
  seen?: string,
) {
  const references = new Set([known?.order.reference, seen].filter(reference => !!reference));
  const begun: PaymentStatus[] = [];
  for (const reference of references) begun.push(await glanceAtPayment(row, reference!, thing));
  return { begun, references: [...references] as string[] };
}

/** The end of the saved card's number that an order was opened for, on whatever phone. */
const cardOf = ({ _embedded }: PaymentOrder) => _embedded?.payment?.[0]?.savedCard?.maskedPan.slice(-4);

/** Whether a page that nobody has filled in yet can serve once more. It can't pay another price, or by another card. */
const canServe = ({ state, answer }: PaymentStatus, amount: number, way: Way) =>
  state === 'started' && answer?.amount.value === amount && cardOf(answer) === endOf(way);

function takeMoney(order: GatewayOrder, { method, merchant, savedCard }: Way): Promise<PageEnding> {
  if (method === PAYMENT_OPTIONS.APPLE_PAY.key)
    return merchant ? ofSession(initiateApplePay(order, merchant)) : Promise.resolve('broken');
  return ofSession(savedCard ? showHostedPage(order) : initiateCardPayment(order));
}

/** Without an answer to that, nothing new is begun. */
const lookAt = <Thing extends object>(row: Purchase<Thing>, thing: Thing): Promise<Seen<Thing> | undefined> =>
  row.look(thing).catch(() => undefined);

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
  const over = seen?.isPaid ? 'paid' : seen?.isCancelled ? 'lost' : undefined;
  if (over && !known) return { end: over };

  const { begun, references } = await begunFor(row, thing, known, seen?.reference);
  const payment = (order: Payment['order']): Payment<Thing> => ({
    kind: row.kind,
    thing,
    order: { reference: order.reference, _links: order._links },
    method: way.method,
    isUnderway: true,
    begunAt: Date.now(),
  });
  // What is paid, or may be, is followed to its end first.
  const decided = begun.findIndex(({ state }) => ['paid', 'open', 'unknown', 'returned'].includes(state));
  if (decided >= 0) {
    const { state, answer } = begun[decided]!;
    if (state === 'open') return { end: 'open', answer };
    const reference = references[decided]!;
    const followed = reference === known?.order.reference ? known : payment(answer ?? { reference });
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

  const open = begun.find(status => canServe(status, amount, way));
  const order = open?.answer ?? (await row.order(thing, way).catch(() => undefined));
  if (!order) return { end: 'broken' };
  rememberPayment(id, payment(order));
  if (stateOf(order) !== 'paid') {
    onPage(true);
    const ending = await takeMoney({ ...order, endings: row.endings?.() }, way).finally(() => onPage(false));
    if (ending === 'done') return settle(row, payment(order), true);
    // Somebody may have paid, and left before the page could say so.
    const { state, answer } = await glanceAtPayment(row, order.reference, thing);
    if (state === 'started' || state === 'open' || state === 'unknown') {
      const isWithBank = state === 'open';
      rememberPayment(id, { ...payment(order), isUnderway: state === 'unknown', isWithBank });
      if (state === 'open') return { end: 'open', answer };
      return { end: state === 'started' ? ending : 'unknown' };
    }
  }
  return settle(row, payment(order));
}
