import { useEffect, useState } from 'react';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { preloadScreen } from '@/base/navigation/createStack';
import { getLocalizedText } from '@/base/texts/text';
import { isTransientError, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { removeUnreadResults, storedVersionOf, openPaymentsFor, savePayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { toPayment } from '../logic/existingPayments';
import { followPayments } from '../logic/follow';
import { cancelIfUnpaid } from '../logic/cancelIfUnpaid';
import { announce, showsUnreadPaidResult, announceSecondOrder } from '../logic/announcements';
import { withState } from '../logic/paymentState';
import { providerStatusOf } from '../logic/providerStatus';
import { findOrderToContinue, tryToCancelUnpaid, orderFingerprint } from './findBlockingOrder';
import { forgetUnansweredOrders, rememberUnansweredOrder, unansweredOrders } from './unansweredOrders';
import { payFor } from './payFor';
import {
  isMoneyTaken,
  isResultAwaited,
  type PaymentResult,
  type PurchaseAdapter,
  type PaymentChoice,
} from './purchaseAdapter';
import { useOrderedThing } from './useOrderedThing';
import { isPaidOnline } from './isPaidOnline';
import { registerOpenPage } from './openPages';

interface Options<Thing> {
  /** A thing that was ordered before, and only has to be paid. */
  first?: Thing;
  /** Called with the thing once it is ordered, and without one when it is cancelled or lost. */
  onOrderChange?: (thing?: Thing) => void;
}

interface Wish<Thing, Request> {
  request: () => Request;
  /** The amount that its buyer has seen. */
  shownAmount?: number;
  choice: PaymentChoice;
  /** Called right after the order. */
  onPlaced?: (thing: Thing) => void;
  /** Called before the payment begins. */
  onPaying?: (thing: Thing) => void;
}

/** What the buyer is about to pay for. */
interface Order<Thing> {
  thing: Thing;
  /** An order whose answer was lost is paid as it was placed. */
  choice: PaymentChoice;
  fingerprint?: string;
  /** It was placed just now. */
  isNew?: boolean;
  /** It costs more than the buyer has seen. */
  isDearer?: boolean;
}

/** With these results the buyer stays on the checkout, which says why. */
const staying: PaymentResult['end'][] = ['left', 'asking', 'broken', 'dearer', 'lost', 'unseen'];
const staysHere = (end: PaymentResult) =>
  staying.includes(end.end) || (end.end === 'failed' && end.isCalledOff);

/** The payment that has led to a result. Where the device remembers none any more, it is made from the result. */
function paymentBehind<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  thing: Thing,
  choice: PaymentChoice,
  result: PaymentResult<Thing>,
) {
  const id = row.idOf(thing);
  const answer = 'answer' in result ? result.answer : undefined;
  return (
    openPaymentsFor(row.kind, id).find(({ state }) => isMoneyTaken(state) || isResultAwaited(state)) ??
    toPayment(row, thing, choice, { ...answer, reference: answer?.reference ?? id })
  );
}

/** Whether somebody has already begun to pay on another phone, which has ordered the same thing. */
const isBegun = (came: PaymentOrder) => ['asking', 'paid'].includes(providerStatusOf(came));

/** Whether the price is higher than the one shown, or wasn't known then. */
const isMore = (now?: number, shown?: number) => now !== shown && !(now! < shown!);

/**
 * For a checkout: orders a thing at the price shown and takes the money for it, each once. Returns the result if the
 * buyer stays on the checkout. Otherwise the screen with the result opens by itself: at once, or as soon as it interrupts
 * nothing if the buyer has gone elsewhere.
 */
export function usePurchase<Thing extends object, Request>(
  row: PurchaseAdapter<Thing, Request>,
  { first, onOrderChange }: Options<Thing> = {},
) {
  const ordered = useOrderedThing(first, onOrderChange);
  const [isWorking, setIsWorking] = useState(false);
  useEffect(() => onSessionEnd(() => setIsWorking(false)), []);
  /** Stands for this checkout. */
  const [page] = useState({});
  useEffect(() => {
    const id = () => {
      const thing = ordered.getLastThing();
      return thing && row.idOf(thing);
    };
    return registerOpenPage({ kind: row.kind, id, isCheckout: true });
  }, []);

  /**
   * Cancels the ordered thing, because the buyer wants something else instead. Returns false if it may have been paid,
   * and so stays.
   */
  async function cancelOrder() {
    const thing = ordered.getOrderedThing();
    const isGone = !thing || (await cancelIfUnpaid(row, thing));
    if (isGone) ordered.setOrderedThing();
    return isGone;
  }

  /** Whether what stands here was ordered for the same. */
  async function isOrderedFor(request: Request) {
    const thing = ordered.getOrderedThing();
    const wish = await orderFingerprint(row, request);
    return !!thing && openPaymentsFor(row.kind, row.idOf(thing)).some(payment => payment.wish === wish);
  }

  // Where the payment comes with the order, another way to pay is another order.
  const wishText = (request: Request, { method, savedCard }: PaymentChoice) =>
    JSON.stringify([
      row.contentOf ? row.contentOf(request) : request,
      row.includedPayment && [method, savedCard],
    ]);

  /**
   * What has come of an order before, if its answer was lost and this one is meant in its place: nobody gets both. As long as
   * nobody answers, nothing else is ordered. What only waits for a card is cancelled.
   */
  async function arrivedBefore(
    request: Request,
    way: PaymentChoice,
  ): Promise<Pick<Order<Thing>, 'thing' | 'choice'> | undefined> {
    const wish = wishText(request, way);
    const before = unansweredOrders<Request>(row.kind, page).find(
      one => one.key !== wish && (one.page || row.replacesUnanswered?.(request, one.request)),
    );
    if (!before) return undefined;
    const thing = await row.findUnansweredOrder!(before.request).catch((error: ApiError) => {
      if (isTransientError(error)) throw error;
      return undefined;
    });
    const waitsForCard = thing && isPaidOnline(before.choice.method) && row.amountOf(thing) !== 0;
    const isGone = !thing || (waitsForCard && (await tryToCancelUnpaid(row, thing)));
    forgetUnansweredOrders(row.kind, before.key);
    return isGone ? undefined : { thing, choice: before.choice };
  }

  /**
   * Orders a thing. Without an answer it may be ordered all the same. A refusal of the next try forgets nothing: "taken" can
   * mean that the first one holds the time.
   */
  async function place(request: Request, choice: PaymentChoice, shown?: number) {
    const key = wishText(request, choice);
    try {
      const thing = await row.placeOrder(request);
      forgetUnansweredOrders(row.kind, key);
      return thing;
    } catch (error) {
      const waitsForCard = isPaidOnline(choice.method) && shown !== 0;
      if (row.findUnansweredOrder && isTransientError(error as ApiError))
        rememberUnansweredOrder({
          kind: row.kind,
          key,
          request,
          choice,
          page: waitsForCard ? page : undefined,
        });
      throw error;
    }
  }

  /** An earlier order that stands besides this one: its buyer hears of it once the result of this one has opened. */
  async function tellBesides(thing: Thing) {
    const [before] = unansweredOrders<Request>(row.kind);
    if (!before || !row.findUnansweredOrder) return;
    try {
      const found = await withTimeout(SHORT_TIMEOUT_MS, row.findUnansweredOrder(before.request, thing));
      forgetUnansweredOrders(row.kind, before.key);
      if (found && row.idOf(found) !== row.idOf(thing)) await announceSecondOrder(row, found);
    } catch {
      // It is looked for again after the next order.
    }
  }

  /**
   * Finds the order that the buyer has to continue with, or places a new one. Returns undefined if the buyer is told that
   * another one is paid.
   */
  async function findOrPlaceOrder(wish: Wish<Thing, Request>): Promise<Order<Thing> | undefined> {
    const { choice, shownAmount } = wish;
    const current = ordered.getOrderedThing();
    if (current) return { thing: current, choice };
    if (showsUnreadPaidResult(row)) return undefined;
    const request = wish.request();
    const fingerprint = await orderFingerprint(row, request);
    const former = await findOrderToContinue(row, request, fingerprint);
    const arrived = former ? undefined : await arrivedBefore(request, choice);
    if (arrived) {
      ordered.setOrderedThing(arrived.thing);
      informationToast(getLocalizedText('Payment.arrived'));
      return { ...arrived, fingerprint };
    }
    const thing = former?.payment.thing ?? (await place(request, choice, shownAmount));
    ordered.setOrderedThing(thing);
    if (!former) saveIncludedPayment(thing, choice, fingerprint);
    wish.onPlaced?.(thing);
    const isDearer = !former?.isCommitted && isMore(row.amountOf(thing), shownAmount);
    return { thing, choice, fingerprint, isNew: !former, isDearer };
  }

  /** Remembers the payment that the server has opened with an order. */
  function saveIncludedPayment(thing: Thing, choice: PaymentChoice, fingerprint?: string) {
    const included = row.includedPayment?.(thing);
    // Without a reference nobody could ask about it, so it is no payment yet.
    if (!included?.reference) return;
    const payment = { ...toPayment(row, thing, choice, included), wish: fingerprint };
    if (!storedVersionOf(payment))
      savePayment(payment.id, withState(payment, isBegun(included) ? 'atBank' : 'new'));
  }

  /** Tells the buyer how a payment has ended, unless the checkout does that. */
  function showResult(result: PaymentResult<Thing>, thing: Thing, choice: PaymentChoice) {
    const { end } = result;
    const isHere = ordered.isScreenFocused();
    if (end === 'unseen' || end === 'asking') informationToast(getLocalizedText(`Payment.${end}`));
    // A buyer who has gone elsewhere may believe that the order is paid.
    if ((end === 'left' || end === 'broken') && !isHere)
      informationToast(getLocalizedText(row.abandonedText ?? 'Payment.nothingCharged'));
    if (staysHere(result) && (isHere || end !== 'failed')) return;
    if (end !== 'unpaid') {
      // This result includes what the background has found out about the payment meanwhile.
      removeUnreadResults(row.kind, row.idOf(thing));
      if (!isHere) announce(row, paymentBehind(row, thing, choice, result), result);
      else
        row.showResult(result, { thing: (end === 'paid' && result.thing) || thing, method: choice.method });
    }
    void tellBesides(thing);
  }

  /** Throws the error of the order's request. Returns undefined if the buyer is told that another one is paid. */
  async function buy(wish: Wish<Thing, Request>): Promise<PaymentResult<Thing> | undefined> {
    setIsWorking(true);
    row.resultScreens.forEach(preloadScreen);
    try {
      const order = await findOrPlaceOrder(wish);
      if (!order) return undefined;
      const { thing, choice, fingerprint, isNew, isDearer } = order;
      // Show a higher price before it is paid.
      if (isDearer) return { end: 'dearer', thing };
      wish.onPaying?.(thing);
      const result = await payFor(row, thing, {
        way: choice,
        fingerprint,
        isCheckoutFocused: ordered.isScreenFocused,
        // While the payment page is open, nothing needs to cover the checkout.
        onPageOpenChange: isOpen => setIsWorking(!isOpen),
      });
      if (result.end === 'spent') {
        // The thing is cancelled and ordered again, once, to get a new payment.
        if (isNew || !(await cancelOrder())) return { end: 'broken' };
        return await buy(wish);
      }
      if (result.end === 'dearer') ordered.setOrderedThing(result.thing);
      if (result.end === 'lost' || (result.end === 'failed' && result.isCalledOff)) ordered.setOrderedThing();
      showResult(result, thing, choice);
      return result;
    } finally {
      setIsWorking(false);
      followPayments();
    }
  }
  return { ...ordered, isWorking, buy, cancelOrder, isOrderedFor };
}
