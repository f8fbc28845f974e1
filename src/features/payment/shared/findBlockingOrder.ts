import { digest } from '@/platform/crypto';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { markPaymentDropped, mainPaymentFor, allOpenPayments, openPaymentsFor } from '../data/openPayments';
import { findExistingPayments, isCommitted, isUnanswered } from '../logic/existingPayments';
import { cancelIfUnpaid } from '../logic/cancelIfUnpaid';
import { BEING_PAID, needsBuyerAction, type Payment, type PurchaseAdapter } from './purchaseAdapter';

interface Former<Thing> {
  payment: Payment<Thing>;
  /** Its money is taken, or may be without its buyer doing anything. Otherwise they can go on with it. */
  isCommitted: boolean;
}

/** A digest of all that is wanted: no address or name stands on the device for it. */
export async function orderFingerprint<Thing extends object, Request>(
  row: Pick<PurchaseAdapter<Thing, Request>, 'contentOf'>,
  request: Request,
) {
  const wanted = row.contentOf?.(request);
  return wanted === undefined ? undefined : digest(JSON.stringify(wanted));
}

/** Lets go of what its buyer wants otherwise now. False if its money is taken, or may be. */
export const tryToCancelUnpaid = <Thing extends object>(row: PurchaseAdapter<Thing>, thing: Thing) =>
  cancelIfUnpaid(row, thing).catch((error: ApiError) => {
    // Without an answer nothing else is ordered: both might have to be paid.
    if (isTransientError(error)) throw error;
    // What can't be cancelled any more stays unpaid.
    return true;
  });

/**
 * Called before something is held, ordered or replaced, about all that this would take away (`isReplaced`). Returns an
 * earlier thing with which its buyer has to go on: the same, or one whose payment a bank is checking. What only waits for
 * its buyer, who wants something else now, is cancelled. What can't be had any more holds up nothing.
 */
export async function findBlockingOrder<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  wish: string | undefined,
  isReplaced: (payment: Payment<Thing>) => boolean,
): Promise<Former<Thing> | undefined> {
  const things = new Set(allOpenPayments().flatMap(({ kind, id }) => (kind === row.kind ? id : [])));
  for (const id of things) {
    const payment = mainPaymentFor(row.kind, id) as Payment<Thing> | undefined;
    if (!payment || ['owed', 'dropped'].includes(payment.state) || !isReplaced(payment)) continue;
    const { thing } = payment;
    const begun = await findExistingPayments(row, thing);
    const state = begun[0]?.state;
    // Nothing can have been taken without the buyer, who can safely try again.
    if (begun.some(isUnanswered) && needsBuyerAction(state)) throw NO_ANSWER_ERROR;
    let isStuck = begun.some(isCommitted);
    if (!isStuck) {
      if (!needsBuyerAction(state) || (state !== 'asking' && row.updatesUnpaidOrder)) continue;
      const isSame = !!wish && openPaymentsFor(row.kind, id).some(one => one.wish === wish);
      if (!isSame && (await tryToCancelUnpaid(row, thing))) continue;
      isStuck = !isSame;
    }
    const seen = await row.fetchStatus(thing).catch((error: ApiError) => {
      // Nothing is taken unless its buyer goes on. So they hear that nobody answers, and not that it may be paid.
      if (needsBuyerAction(payment.state) && isTransientError(error)) throw error;
      return undefined;
    });
    if (!seen?.isCancelled) return { payment, isCommitted: isStuck };
    // Something else takes its place, so what it still takes goes back.
    openPaymentsFor(row.kind, id).forEach(markPaymentDropped);
  }
  return undefined;
}

/** An earlier thing with which its buyer has to go on before this can be ordered, if there is one. */
export async function findOrderToContinue<Thing extends object, Request>(
  row: PurchaseAdapter<Thing, Request>,
  request: Request,
  wish?: string,
) {
  if (!row.replaces) return undefined;
  // What is known to be paid is bought: who wants the same again gets it again.
  const former = await findBlockingOrder(
    row,
    wish,
    ({ state, thing }) => state !== 'paid' && row.replaces!(request, thing),
  );
  const thing = former?.isCommitted ? former.payment.thing : undefined;
  if (thing && row.covers?.(thing, request) === false) throw { errorCode: BEING_PAID, data: {}, thing };
  return former;
}
