import { refusalText } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import { isTransientError, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { markPaymentDropped, removePaymentsFor, openPaymentsFor, savePayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { claimForScreen } from '../logic/claimedPayments';
import {
  canReuse,
  findExistingPayments,
  isCommitted,
  toPayment,
  type ExistingPayment,
} from '../logic/existingPayments';
import { openWhenPossible } from '../logic/announcements';
import { withState, nextState } from '../logic/paymentState';
import { fetchProviderStatus, providerStatusOf } from '../logic/providerStatus';
import { showPaymentPage } from '../logic/showPaymentPage';
import { resultWithoutPayment, keepPaymentOpen } from './finishPayment';
import {
  needsBuyerAction,
  type Payment,
  type PaymentResult,
  type PurchaseAdapter,
  type ServerStatus,
  type PaymentChoice,
} from './purchaseAdapter';
import { closeUnpaidPayment, continuePayment, resolvePayment } from './resolvePayment';
import { isPaidOnline } from './isPaidOnline';

/** The thing as its server has it now; undefined without an answer, and then no payment may begin. */
const lookAt = <Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
): Promise<ServerStatus<Thing> | undefined> => row.fetchStatus(thing).catch(() => undefined);

/** Why a service opens no payment, if it says so: without a word its buyer reads that nothing was charged. */
const refusalIn = (error: ApiError) => (refusalText(error) && !isTransientError(error) ? error : undefined);

/**
 * The same before anything is paid. Where every payment only waits for its buyer, nothing can have been taken: they hear
 * that nobody answers, and not that it may be paid.
 */
const firstLook = <Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  known: readonly Payment[],
) =>
  row.fetchStatus(thing).catch((error: ApiError) => {
    if (known.length && known.every(({ state }) => needsBuyerAction(state)) && isTransientError(error))
      throw error;
    return undefined;
  });

interface Paying {
  way: PaymentChoice;
  /** The digest of what was wanted, where it was ordered just now. */
  fingerprint?: string;
  /** Whether its buyer still looks at the checkout. */
  isCheckoutFocused: () => boolean;
  /** Called when the payment page opens and when it closes. */
  onPageOpenChange?: (isOpen: boolean) => void;
}

/**
 * The result "spent" means that the payment opened with the order can't be used for this way to pay, and no other can be
 * opened.
 */
type PayingResult<Thing extends object> = PaymentResult<Thing> | { end: 'spent' };

/**
 * Takes the money for an ordered thing exactly once, even if it is called again, on another phone too, or an answer is
 * lost.
 */
export async function payFor<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  paying: Paying,
): Promise<PayingResult<Thing>> {
  const { way } = paying;
  const { kind } = row;
  const id = row.idOf(thing);
  const stored = openPaymentsFor(kind, id);
  const isOnline = isPaidOnline(way.method) && row.amountOf(thing) !== 0;
  const seen = isOnline || stored.length ? await firstLook(row, thing, stored) : undefined;
  // Before anybody has seen its page nothing can have been paid.
  if ((isOnline || stored.length) && !seen)
    return { end: stored.some(({ state }) => state !== 'new') ? 'unknown' : 'broken' };
  const end = seen && resultWithoutPayment(seen);
  if (end && !stored.length) return { end };

  const begun = await findExistingPayments(row, thing, seen?.reference);
  // An earlier payment that has taken money, or may have, is settled before anything else.
  const decided = begun.find(isCommitted);
  if (decided) {
    const payment = decided.stored ?? toPayment(row, thing, way, decided.order);
    const leave = claimForScreen(payment);
    return continuePayment(row, payment, decided, 'opened').finally(leave);
  }
  // While the bank asks for consent it can still take the money. So the buyer has to go back to its page, even after
  // choosing another way to pay.
  const isStillAsking = begun.some(({ state }) => state === 'asking');
  if (end) {
    if (end === 'lost') openPaymentsFor(kind, id).forEach(markPaymentDropped);
    else if (!isStillAsking) removePaymentsFor(kind, id);
    return { end };
  }
  if (isOnline || isStillAsking) {
    const fingerprint = paying.fingerprint ?? stored.find(({ wish }) => wish)?.wish;
    return payOnline(row, thing, { ...paying, fingerprint }, { begun, now: seen!.thing, isOnline });
  }
  if (stored.length && !row.createPayment) return { end: 'spent' };
  return payLater(row, thing, paying);
}

/** Completes an order that is paid later, at a desk or at the door. */
async function payLater<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  { way, isCheckoutFocused }: Paying,
): Promise<PaymentResult<Thing>> {
  const { kind } = row;
  const id = row.idOf(thing);
  const booked = await row.completeUnpaid(thing, way.method, open =>
    openWhenPossible({ kind, id }, open, isCheckoutFocused),
  );
  // A payment that may still take money for the order belongs to the booked thing now.
  if (booked)
    for (const payment of openPaymentsFor(kind, id))
      savePayment(row.idOf(booked), { ...payment, thing: booked });
  return { end: 'unpaid' };
}

/** Opens a new payment. Without a reference nobody could ask about it, so it is none, and nothing was charged. */
async function openPayment<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  way: PaymentChoice,
): Promise<{ order?: PaymentOrder; refusal?: ApiError }> {
  try {
    const order = await row.createPayment!(thing, way);
    return order?.reference ? { order } : {};
  } catch (error) {
    return { refusal: refusalIn(error as ApiError) };
  }
}

interface Before<Thing> {
  /** All payments that were begun for the thing before. */
  begun: readonly ExistingPayment<Thing>[];
  /** The thing as its server has it now. */
  now: Thing;
  /** False if the buyer would rather pay later, but the bank still asks for consent. */
  isOnline: boolean;
}

/** Opens a payment, or one that was begun before, and shows its page. */
async function payOnline<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  { way, fingerprint, isCheckoutFocused, onPageOpenChange = () => {} }: Paying,
  { begun, now, isOnline }: Before<Thing>,
): Promise<PayingResult<Thing>> {
  const id = row.idOf(thing);
  const amount = row.amountOf(thing);
  if (amount === undefined) return { end: 'broken' };
  if (row.amountOf(now) !== amount) return { end: 'dearer', thing: now };

  const reused = begun.find(one => canReuse(one, amount, way));
  if (!reused && !row.createPayment) return { end: 'spent' };
  const { order, refusal } = reused ? { order: reused.order } : await openPayment(row, thing, way);
  if (!order) return { end: 'broken', refusal };
  const charged = order.amount?.value ?? amount;
  const priced = (!reused && row.withPrice?.(thing, charged)) || thing;
  const payment = {
    ...toPayment(row, priced, way, order),
    ...(reused && { card: reused.card }),
    wish: fingerprint,
  };
  // The new price is higher than the one that the buyer has seen: show it first.
  if (priced !== thing && charged > amount) {
    savePayment(id, withState(payment, 'new'));
    return { end: 'dearer', thing: priced };
  }
  const isPaid = providerStatusOf(order) === 'paid';
  // Nobody is taken away from another page that they have opened meanwhile. They can pay as soon as they come back.
  if (!isPaid && !isCheckoutFocused()) {
    // It may be paid on another phone meanwhile, so it is asked about.
    if (!reused) savePayment(id, withState(payment, 'left'));
    return { end: 'left' };
  }
  // Explain why the bank's page opens again, although the buyer has chosen to pay later.
  if (!isOnline) informationToast(getLocalizedText('Payment.asking'));
  // The bank's page belongs to the first way to pay, whatever has been chosen since.
  const how = reused?.state === 'asking' ? { ...way, method: reused.stored!.method } : way;
  const leave = claimForScreen(payment);
  try {
    savePayment(id, payment);
    return isPaid
      ? await resolvePayment(row, payment)
      : await payOnPage(row, payment, how, order, onPageOpenChange);
  } finally {
    leave();
  }
}

/** Shows the payment page, and finds out how it has ended. */
async function payOnPage<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  begins: Payment<Thing>,
  way: PaymentChoice,
  order: PaymentOrder,
  onPage: (isOpen: boolean) => void,
): Promise<PaymentResult<Thing>> {
  const { thing } = begins;
  const id = row.idOf(thing);
  let elsewhere: ReturnType<typeof resultWithoutPayment>;
  const isOver = async () => {
    const now = await lookAt(row, thing);
    elsewhere = now && resultWithoutPayment(now);
    return !!elsewhere;
  };
  onPage(true);
  const ending = await showPaymentPage({ ...order, endings: row.endings?.(thing) }, way, isOver).finally(() =>
    onPage(false),
  );
  if (ending === 'done') {
    // Stored at once: the application may be closed before the payment service knows it too.
    const reported = withState(begins, 'reported');
    savePayment(id, reported);
    return resolvePayment(row, reported);
  }
  // The buyer may have paid and closed the page before it reported that.
  const { status, answer } = await fetchProviderStatus(row, order.reference, thing);
  if (status === 'paid' || status === 'failed' || status === 'returned') return resolvePayment(row, begins);
  // Some services know the thing alone, and not that its card was refused.
  if (ending === 'refused' && status === 'started')
    return closeUnpaidPayment(row, begins, { isRefused: true, answer });
  const state = nextState(begins.state, status) ?? 'left';
  if (elsewhere === 'lost') openPaymentsFor(row.kind, id).forEach(markPaymentDropped);
  // Another payment for the same thing may be the one that has paid.
  else if (elsewhere && state === 'left') return closeUnpaidPayment(row, begins, { isRefused: false });
  // Even if the thing no longer needs paying, this payment may still take money. So it stays remembered.
  else keepPaymentOpen(begins, elsewhere && state === 'opened' ? 'atBank' : state);
  if (elsewhere) return { end: elsewhere };
  if (state === 'atBank') return { end: 'open', answer };
  if (state === 'asking') return { end: 'asking' };
  return { end: status === 'unknown' ? 'unknown' : ending === 'broken' ? 'broken' : 'left' };
}
