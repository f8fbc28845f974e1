import { digest } from '@/platform/crypto';
import { saysNothing, type ApiError } from '@/server/network/send';
import { dropPayment, openPayment, openPayments, paymentsFor } from '../data/openPayments';
import { begunFor, isDecided } from '../logic/begun';
import { letGo } from '../logic/letGo';
import { BEING_PAID, waitsForBuyer, type Payment, type Purchase } from './purchase';

interface Former<Thing> {
  payment: Payment<Thing>;
  /** Its money is taken, or may be without its buyer doing anything. Otherwise they can go on with it. */
  isDecided: boolean;
}

/** A digest of all that is wanted: no address or name stands on the device for it. */
export async function wishFor<Thing extends object, Request>(
  row: Pick<Purchase<Thing, Request>, 'wishOf'>,
  request: Request,
) {
  const wanted = row.wishOf?.(request);
  return wanted === undefined ? undefined : digest(JSON.stringify(wanted));
}

/** Lets go of what its buyer wants otherwise now. False if its money is taken, or may be. */
export const isLetGo = <Thing extends object>(row: Purchase<Thing>, thing: Thing) =>
  letGo(row, thing).catch((error: ApiError) => {
    // Without an answer nothing else is ordered: both might have to be paid.
    if (saysNothing(error)) throw error;
    // What can't be cancelled any more stays unpaid.
    return true;
  });

/**
 * Called before something is held, ordered or replaced, about all that this would take away (`isReplaced`). Returns an
 * earlier thing with which its buyer has to go on: the same, or one whose payment a bank is checking. What only waits for
 * its buyer, who wants something else now, is cancelled. What can't be had any more holds up nothing.
 */
export async function chargingFor<Thing extends object>(
  row: Purchase<Thing>,
  wish: string | undefined,
  isReplaced: (payment: Payment<Thing>) => boolean,
): Promise<Former<Thing> | undefined> {
  const things = new Set(openPayments().flatMap(({ kind, id }) => (kind === row.kind ? id : [])));
  for (const id of things) {
    const payment = openPayment(row.kind, id) as Payment<Thing> | undefined;
    if (!payment || ['owed', 'dropped'].includes(payment.state) || !isReplaced(payment)) continue;
    const { thing } = payment;
    const begun = await begunFor(row, thing);
    const state = begun[0]?.state;
    let isStuck = begun.some(isDecided);
    if (!isStuck) {
      if (!waitsForBuyer(state) || (state !== 'asking' && row.changesLeft)) continue;
      const isSame = !!wish && paymentsFor(row.kind, id).some(one => one.wish === wish);
      if (!isSame && (await isLetGo(row, thing))) continue;
      isStuck = !isSame;
    }
    const seen = await row.look(thing).catch((error: ApiError) => {
      // Nothing is taken unless its buyer goes on. So they hear that nobody answers, and not that it may be paid.
      if (waitsForBuyer(payment.state) && saysNothing(error)) throw error;
      return undefined;
    });
    if (!seen?.isCancelled) return { payment, isDecided: isStuck };
    // Something else takes its place, so what it still takes goes back.
    paymentsFor(row.kind, id).forEach(dropPayment);
  }
  return undefined;
}

/** An earlier thing with which its buyer has to go on before this can be ordered, if there is one. */
export async function formerFor<Thing extends object, Request>(
  row: Purchase<Thing, Request>,
  request: Request,
  wish?: string,
) {
  if (!row.replaces) return undefined;
  // What is known to be paid is bought: who wants the same again gets it again.
  const former = await chargingFor(
    row,
    wish,
    ({ state, thing }) => state !== 'paid' && row.replaces!(request, thing),
  );
  const thing = former?.isDecided ? former.payment.thing : undefined;
  if (thing && row.covers?.(thing, request) === false) throw { errorCode: BEING_PAID, data: {}, thing };
  return former;
}
