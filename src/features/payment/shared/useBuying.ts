import { useEffect, useState } from 'react';
import { PATIENCE_MS, within } from '@/base/helpers/promises';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { prepareScreen } from '@/base/navigation/createStack';
import { getLocalizedText } from '@/base/texts/text';
import { saysNothing, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { forgetNews, latestOf, paymentsFor, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { toPayment } from '../logic/begun';
import { followPayments } from '../logic/follow';
import { letGo } from '../logic/letGo';
import { hearsOfPaid, noteArrived } from '../logic/news';
import { inState } from '../logic/paymentState';
import { saidIn } from '../logic/paymentStatus';
import { formerFor, isLetGo, wishFor } from './chargingFor';
import { forgetLost, keepLost, lostOrders } from './lostOrders';
import { payFor } from './payFor';
import type { PaymentEnd, Purchase, Way } from './purchase';
import { useOrdered } from './useOrdered';
import { isPaidOnline } from './ways';
import { standAt } from './places';

interface Options<Thing> {
  /** A thing that was ordered before, and only has to be paid. */
  first?: Thing;
  /** Called with the thing once it is ordered, and without one when it is cancelled or lost. */
  onHold?: (thing?: Thing) => void;
}

interface Wish<Thing, Request> {
  request: () => Request;
  /** The amount that its buyer has seen. */
  shown?: number;
  way: Way;
  /** Called right after the order. */
  onPlaced?: (thing: Thing) => void;
  /** Called before the payment begins. */
  onPaying?: (thing: Thing) => void;
}

/** With these results the buyer stays on the checkout, which says why. */
const staying: PaymentEnd['end'][] = ['left', 'asking', 'broken', 'dearer', 'lost', 'unseen'];
const staysHere = (end: PaymentEnd) => staying.includes(end.end) || (end.end === 'failed' && end.isCalledOff);

/** Whether somebody has already begun to pay on another phone, which has ordered the same thing. */
const isBegun = (came: PaymentOrder) => ['asking', 'paid'].includes(saidIn(came));

/** Whether the price is higher than the one shown, or wasn't known then. */
const isMore = (now?: number, shown?: number) => now !== shown && !(now! < shown!);

/**
 * For a checkout: orders a thing at the price shown and takes the money for it, each once. Returns the result if the
 * buyer stays on the checkout. Otherwise the screen with the result opens by itself.
 */
export function useBuying<Thing extends object, Request>(
  row: Purchase<Thing, Request>,
  { first, onHold }: Options<Thing> = {},
) {
  const ordered = useOrdered(first, onHold);
  const [isWorking, setIsWorking] = useState(false);
  useEffect(() => onSessionEnd(() => setIsWorking(false)), []);
  /** Stands for this checkout. */
  const [page] = useState({});
  useEffect(() => {
    const id = () => {
      const thing = ordered.last();
      return thing && row.idOf(thing);
    };
    return standAt({ kind: row.kind, id, isCheckout: true });
  }, []);

  /**
   * Cancels the ordered thing, because the buyer wants something else instead. Returns false if it may have been paid,
   * and so stays.
   */
  async function drop() {
    const thing = ordered.latest();
    const isGone = !thing || (await letGo(row, thing));
    if (isGone) ordered.hold();
    return isGone;
  }

  /** Whether what stands here was ordered for the same. */
  async function isFor(request: Request) {
    const thing = ordered.latest();
    const wish = await wishFor(row, request);
    return !!thing && paymentsFor(row.kind, row.idOf(thing)).some(payment => payment.wish === wish);
  }

  // Where the payment comes with the order, another way to pay is another order.
  const wishText = (request: Request, { method, savedCard }: Way) =>
    JSON.stringify([row.wishOf ? row.wishOf(request) : request, row.opened && [method, savedCard]]);

  /**
   * What has come of an order before, if its answer was lost and this one is meant in its place: nobody gets both. As long as
   * nobody answers, nothing else is ordered. What only waits for a card is cancelled.
   */
  async function arrivedBefore(request: Request, way: Way): Promise<{ thing: Thing; way: Way } | undefined> {
    const wish = wishText(request, way);
    const before = lostOrders<Request>(row.kind, page).find(
      one => one.wish !== wish && (one.page || row.isInstead?.(request, one.request)),
    );
    if (!before) return undefined;
    const thing = await row.arrived!(before.request).catch((error: ApiError) => {
      if (saysNothing(error)) throw error;
      return undefined;
    });
    const waitsForCard = thing && isPaidOnline(before.way.method) && row.amountOf(thing) !== 0;
    const isGone = !thing || (waitsForCard && (await isLetGo(row, thing)));
    forgetLost(row.kind, before.wish);
    return isGone ? undefined : { thing, way: before.way };
  }

  /**
   * Orders a thing. Without an answer it may be ordered all the same. A refusal of the next try forgets nothing: "taken" can
   * mean that the first one holds the time.
   */
  async function place(request: Request, way: Way, shown?: number) {
    const wish = wishText(request, way);
    try {
      const thing = await row.place(request);
      forgetLost(row.kind, wish);
      return thing;
    } catch (error) {
      const waitsForCard = isPaidOnline(way.method) && shown !== 0;
      if (row.arrived && saysNothing(error as ApiError))
        keepLost({ kind: row.kind, wish, request, way, page: waitsForCard ? page : undefined });
      throw error;
    }
  }

  /** An earlier order that stands besides this one: its buyer hears of it once the result of this one has opened. */
  async function tellBesides(thing: Thing) {
    const [before] = lostOrders<Request>(row.kind);
    if (!before || !row.arrived) return;
    try {
      const found = await within(PATIENCE_MS, row.arrived(before.request, thing));
      forgetLost(row.kind, before.wish);
      if (found && row.idOf(found) !== row.idOf(thing)) await noteArrived(row, found);
    } catch {
      // It is looked for again after the next order.
    }
  }

  /** Throws the error of the order's request. Returns undefined if its buyer hears that another one is paid. */
  async function buy(wish: Wish<Thing, Request>): Promise<PaymentEnd<Thing> | undefined> {
    const { shown } = wish;
    setIsWorking(true);
    row.endsOn.forEach(prepareScreen);
    try {
      const known = ordered.latest();
      if (!known && hearsOfPaid(row)) return undefined;
      const request = known ? undefined : wish.request();
      const wanted = request && (await wishFor(row, request));
      const former = request && (await formerFor(row, request, wanted));
      const arrived = request && !former ? await arrivedBefore(request, wish.way) : undefined;
      const way = arrived?.way ?? wish.way;
      const thing = known ?? former?.payment.thing ?? arrived?.thing ?? (await place(request!, way, shown));
      if (arrived) {
        ordered.hold(thing);
        informationToast(getLocalizedText('Payment.arrived'));
      } else if (!known) {
        ordered.hold(thing);
        const came = former ? undefined : row.opened?.(thing);
        // Without a reference nobody could ask about it, so it is no payment yet.
        const payment = came?.reference && { ...toPayment(row, thing, way, came), wish: wanted };
        if (payment && !latestOf(payment))
          rememberPayment(payment.id, inState(payment, isBegun(came) ? 'atBank' : 'new'));
        wish.onPlaced?.(thing);
        // Show a higher price before it is paid.
        if (!former?.isDecided && isMore(row.amountOf(thing), shown)) return { end: 'dearer', thing };
      }
      wish.onPaying?.(thing);
      // While the payment page is open, nothing needs to cover the checkout.
      const end = await payFor(row, thing, {
        way,
        wish: wanted,
        isHere: ordered.isInFront,
        onPage: isOpen => setIsWorking(!isOpen),
      });
      if (end.end === 'spent') {
        // The thing is cancelled and ordered again, once, to get a new payment.
        if (!(known || former || arrived) || !(await drop())) return { end: 'broken' };
        return await buy(wish);
      }
      if (end.end === 'dearer') ordered.hold(end.thing);
      if (end.end === 'lost' || (end.end === 'failed' && end.isCalledOff)) ordered.hold();
      if (end.end === 'unseen' || end.end === 'asking')
        informationToast(getLocalizedText(`Payment.${end.end}`));
      // Whoever has gone elsewhere may take it for bought.
      if ((end.end === 'left' || end.end === 'broken') && !ordered.isInFront())
        informationToast(getLocalizedText(row.leftText ?? 'Payment.nothingCharged'));
      if (staysHere(end)) return end;
      if (end.end !== 'unpaid') {
        row.tell(end, { thing: (end.end === 'paid' && end.thing) || thing, method: way.method });
        // What the background has found out about it meanwhile is said by that too.
        forgetNews(row.kind, row.idOf(thing));
      }
      void tellBesides(thing);
      return end;
    } finally {
      setIsWorking(false);
      followPayments();
    }
  }
  return { ...ordered, isWorking, buy, drop, isFor };
}
