import { useEffect, useRef, useState } from 'react';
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
import { forgetUnanswered, keepUnanswered, unansweredOf, type Try } from '../logic/unanswered';
import { hearsOfPaid } from '../logic/news';
import { inState } from '../logic/paymentState';
import { saidIn } from '../logic/paymentStatus';
import { formerFor, isLetGo, wishFor } from './chargingFor';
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
  /** The press whose answer was lost. */
  const lost = useRef<Try<Request>>(undefined);
  /** An earlier order that stands besides. Its buyer hears of it when the result of this one has opened. */
  const besides = useRef<Thing>(undefined);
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
  const asked = ({ request, way: { method, savedCard } }: Try<Request>) =>
    JSON.stringify([row.wishOf ? row.wishOf(request) : request, row.opened && [method, savedCard]]);

  /**
   * What has come of the press before, if its answer was lost and something else is wanted now: nobody gets both. As long as
   * nobody answers, nothing else is ordered. What only waits for a card is cancelled. Whoever has left the page meanwhile may
   * want something besides.
   */
  async function arrivedBefore(now: Try<Request>): Promise<{ thing: Thing; way: Way } | undefined> {
    const before = lost.current ?? unansweredOf<Request>(row.kind);
    if (!before || !row.arrived || asked(before) === asked(now)) return undefined;
    const thing = await row.arrived(before.request).catch((error: ApiError) => {
      if (saysNothing(error)) throw error;
      return undefined;
    });
    if (thing && before !== lost.current && !(row.isInstead ?? row.replaces)?.(now.request, thing)) {
      besides.current = thing;
      return undefined;
    }
    const { way } = before;
    const waitsForCard = thing && isPaidOnline(way.method) && row.amountOf(thing) !== 0;
    const isGone = !thing || (waitsForCard && (await isLetGo(row, thing)));
    lost.current = undefined;
    forgetUnanswered(row.kind);
    return isGone ? undefined : { thing, way };
  }

  /** Orders a thing. Without an answer it may be ordered all the same. */
  async function place(now: Try<Request>) {
    lost.current = undefined;
    // What stands besides is remembered until its buyer has heard of it.
    const forget = () => void (besides.current || forgetUnanswered(row.kind));
    try {
      const thing = await row.place(now.request);
      forget();
      return thing;
    } catch (error) {
      if (saysNothing(error as ApiError)) {
        lost.current = now;
        // By card it may be the same order as one before, which stays remembered.
        if (!isPaidOnline(now.way.method)) keepUnanswered(row.kind, now);
      } else forget();
      throw error;
    }
  }

  function tellBesides() {
    if (!besides.current) return;
    row.note(besides.current, 'arrived');
    besides.current = undefined;
    forgetUnanswered(row.kind);
  }

  /** Throws the error of the order's request. Returns undefined if the buyer has left the checkout meanwhile. */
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
      const arrived = request && !former ? await arrivedBefore({ request, way: wish.way }) : undefined;
      const way = arrived?.way ?? wish.way;
      const thing =
        known ?? former?.payment.thing ?? arrived?.thing ?? (await place({ request: request!, way }));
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
      // The buyer has left the checkout meanwhile. They find the thing among their orders, and can pay there.
      if (!ordered.isInFront()) return undefined;
      wish.onPaying?.(thing);
      // While the payment page is open, nothing needs to cover the checkout.
      const end = await payFor(row, thing, {
        way,
        wish: wanted,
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
      if (staysHere(end)) return end;
      if (end.end !== 'unpaid') {
        row.tell(end, { thing: (end.end === 'paid' && end.thing) || thing, method: way.method });
        // What the background has found out about it meanwhile is said by that too.
        forgetNews(row.kind, row.idOf(thing));
      }
      tellBesides();
      return end;
    } finally {
      setIsWorking(false);
      followPayments();
    }
  }
  /** What has become of a press whose answer was lost was found in another way, and its buyer has been told. */
  function forgetLost() {
    lost.current = undefined;
    forgetUnanswered(row.kind);
  }
  return { ...ordered, isWorking, buy, drop, isFor, forgetLost };
}
