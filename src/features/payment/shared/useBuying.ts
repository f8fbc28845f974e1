import { useEffect, useState } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import { openPayment, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { toPayment } from '../logic/begun';
import { followPayments } from '../logic/follow';
import { letGo } from '../logic/letGo';
import { stateOf } from '../logic/paymentStatus';
import { payFor } from './payFor';
import type { PaymentEnd, Purchase, Way } from './purchase';
import { useStanding } from './useStanding';

interface Options<Thing> {
  /** What stands already, and is only paid. */
  first?: Thing;
  /** It stands from now on, or no longer. */
  onHold?: (thing?: Thing) => void;
}

interface Wish<Thing, Request> {
  request: () => Request;
  /** The amount that its buyer has seen. */
  shown?: number;
  way: Way;
  /** It has just been ordered. */
  onPlaced?: (thing: Thing) => void;
  /** It stands, and is paid next. */
  onPaying?: (thing: Thing) => void;
}

/** With these one stays on the checkout, which says why. */
const staying: PaymentEnd['end'][] = ['left', 'broken', 'dearer', 'lost', 'unseen'];
const staysHere = (end: PaymentEnd) => staying.includes(end.end) || (end.end === 'failed' && end.isCalledOff);

/** Another phone has ordered the same, and somebody has been on the page of its payment there. */
const isBegun = (came: PaymentOrder) => ['asking', 'paid'].includes(stateOf(came));

/** A price that nobody knew is shown first, too. */
const isMore = (now?: number, shown?: number) => now !== shown && !(now! < shown!);

/**
 * For a checkout: orders a thing at the price on show and takes the money for it, each once. Ends with which one stays
 * there are handed back; all others lead on by themselves.
 */
export function useBuying<Thing extends object, Request>(
  row: Purchase<Thing, Request>,
  { first, onHold }: Options<Thing> = {},
) {
  const standing = useStanding(first, onHold);
  const [isWorking, setIsWorking] = useState(false);
  useEffect(() => onSessionEnd(() => setIsWorking(false)), []);

  /** Something else is wanted in its place. What is paid, or may be, stays: says whether it was let go. */
  async function drop() {
    const thing = standing.latest();
    const isGone = !thing || (await letGo(row, thing));
    if (isGone) standing.hold();
    return isGone;
  }

  /** Fails as the order's request does. Nothing is handed back if its buyer has gone elsewhere meanwhile. */
  async function buy(wish: Wish<Thing, Request>): Promise<PaymentEnd<Thing> | undefined> {
    const { way, shown } = wish;
    setIsWorking(true);
    try {
      const known = standing.latest();
      const thing = known ?? (await row.place(wish.request()));
      if (!known) {
        standing.hold(thing);
        const id = row.idOf(thing);
        const came = row.opened?.(thing);
        if (came && openPayment(row.kind, id)?.order.reference !== came.reference)
          rememberPayment(id, {
            ...toPayment(row, thing, way, came),
            isUnderway: false,
            ...(isBegun(came) ? { isDone: true } : { isNew: true }),
          });
        wish.onPlaced?.(thing);
        // A higher price is shown before anybody pays it.
        if (isMore(row.amountOf(thing), shown)) return { end: 'dearer', thing };
      }
      // Whoever has gone back meanwhile finds it among what they have ordered, and pays nothing here.
      if (!standing.isInFront()) return undefined;
      wish.onPaying?.(thing);
      // The payment page takes the place of what covers the checkout.
      const end = await payFor(row, thing, way, isOpen => setIsWorking(!isOpen));
      if (end.end === 'spent') {
        // It is ordered anew for that, once.
        if (!known || !(await drop())) return { end: 'broken' };
        return await buy(wish);
      }
      if (end.end === 'dearer') standing.hold(end.thing);
      if (end.end === 'lost' || (end.end === 'failed' && end.isCalledOff)) standing.hold();
      if (end.end === 'unseen') informationToast(getLocalizedText('Payment.unseen'));
      if (staysHere(end) || end.end === 'unpaid') return end;
      if (end.end === 'unknown') informationToast(getLocalizedText('Payment.unknown'));
      row.tell(end, { thing: (end.end === 'paid' && end.thing) || thing, method: way.method });
      return end;
    } finally {
      setIsWorking(false);
      followPayments();
    }
  }
  return { ...standing, isWorking, buy, drop };
}
