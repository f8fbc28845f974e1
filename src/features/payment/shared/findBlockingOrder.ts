import { digest } from '@/platform/crypto';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { markPaymentDropped, mainPaymentFor, allOpenPayments, openPaymentsFor } from '../data/openPayments';
import { cancelIfUnpaid } from '../logic/cancelIfUnpaid';
import { findExistingPayments, isCommitted, isUnanswered } from '../logic/existingPayments';
import { BEING_PAID, needsBuyerAction, type Payment, type PurchaseAdapter } from './purchaseAdapter';

interface EarlierOrder<Thing> {
  payment: Payment<Thing>;
  /**
   * Money was taken, or may be taken without any action of the buyer. Otherwise the buyer can continue with the order.
   */
  isCommitted: boolean;
}

/** A digest of everything that the buyer wants, so that the device stores no address or name for it. */
export async function orderFingerprint<Thing extends object, Request>(
  adapter: Pick<PurchaseAdapter<Thing, Request>, 'contentOf'>,
  request: Request,
) {
  const content = adapter.contentOf?.(request);
  return content === undefined ? undefined : digest(JSON.stringify(content));
}

/** Cancels an order, since the buyer wants something else now. Returns false if money was taken, or may have been. */
export const tryToCancelUnpaid = <Thing extends object>(adapter: PurchaseAdapter<Thing>, thing: Thing) =>
  cancelIfUnpaid(adapter, thing).catch((error: ApiError) => {
    // Without an answer nothing else is ordered: the buyer might have to pay for both orders.
    if (isTransientError(error)) throw error;
    // An order that can't be cancelled any more stays unpaid.
    return true;
  });

/**
 * Called before something is held, ordered or replaced. Checks all earlier orders that this would replace
 * (`isReplaced`). Returns the one with which the buyer has to continue: an order for the same, or one whose payment a
 * bank is checking. An order that only waits for a buyer who now wants something else is cancelled. An order that no
 * longer exists blocks nothing.
 */
export async function findBlockingOrder<Thing extends object>(
  adapter: PurchaseAdapter<Thing>,
  fingerprint: string | undefined,
  isReplaced: (payment: Payment<Thing>) => boolean,
): Promise<EarlierOrder<Thing> | undefined> {
  const orderIds = new Set(allOpenPayments().flatMap(({ kind, id }) => (kind === adapter.kind ? id : [])));
  for (const id of orderIds) {
    const payment = mainPaymentFor(adapter.kind, id) as Payment<Thing> | undefined;
    if (!payment || ['owed', 'dropped'].includes(payment.state) || !isReplaced(payment)) continue;
    const { thing } = payment;
    const existingPayments = await findExistingPayments(adapter, thing);
    const state = existingPayments[0]?.state;
    // No money can have been taken without the buyer, who can safely try again.
    if (existingPayments.some(isUnanswered) && needsBuyerAction(state)) throw NO_ANSWER_ERROR;
    let mustContinue = existingPayments.some(isCommitted);
    if (!mustContinue) {
      if (!needsBuyerAction(state) || (state !== 'asking' && adapter.updatesUnpaidOrder)) continue;
      const isSame =
        !!fingerprint && openPaymentsFor(adapter.kind, id).some(existing => existing.wish === fingerprint);
      if (!isSame && (await tryToCancelUnpaid(adapter, thing))) continue;
      mustContinue = !isSame;
    }
    const serverStatus = await adapter.fetchStatus(thing).catch((error: ApiError) => {
      // No money is taken unless the buyer continues. So the buyer is told that the server doesn't answer, and not that
      // the order may be paid.
      if (needsBuyerAction(payment.state) && isTransientError(error)) throw error;
      return undefined;
    });
    if (!serverStatus?.isCancelled) return { payment, isCommitted: mustContinue };
    // Something else replaces this order, so money that its payments still take is refunded.
    openPaymentsFor(adapter.kind, id).forEach(markPaymentDropped);
  }
  return undefined;
}

/** An earlier order with which the buyer has to continue before this request can be sent, if there is one. */
export async function findOrderToContinue<Thing extends object, Request>(
  adapter: PurchaseAdapter<Thing, Request>,
  request: Request,
  fingerprint?: string,
) {
  if (!adapter.replaces) return undefined;
  // An order that is known to be paid is complete: a buyer who orders the same again gets it again.
  const earlierOrder = await findBlockingOrder(
    adapter,
    fingerprint,
    ({ state, thing }) => state !== 'paid' && adapter.replaces!(request, thing),
  );
  const thing = earlierOrder?.isCommitted ? earlierOrder.payment.thing : undefined;
  if (thing && adapter.covers?.(thing, request) === false) throw { errorCode: BEING_PAID, data: {}, thing };
  return earlierOrder;
}
