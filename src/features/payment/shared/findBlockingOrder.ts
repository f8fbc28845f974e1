import { digest } from '@/platform/crypto';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { markPaymentDropped, mainPaymentFor, allOpenPayments, openPaymentsFor } from '../data/openPayments';
import { cancelIfUnpaid } from '../logic/cancelIfUnpaid';
import { findExistingPayments, isCommitted, isUnanswered } from '../logic/existingPayments';
import { BEING_PAID, needsBuyerAction, type Payment, type PurchaseAdapter } from './purchaseAdapter';

interface EarlierOrder<Order> {
  payment: Payment<Order>;
  /**
   * Money was taken, or may be taken without any action of the buyer. Otherwise the buyer can continue with the order.
   */
  isCommitted: boolean;
}

/** A digest of everything that the buyer wants, so that the device stores no address or name for it. */
export async function orderFingerprint<Order extends object, Request>(
  adapter: Pick<PurchaseAdapter<Order, Request>, 'contentOf'>,
  request: Request,
) {
  const content = adapter.contentOf(request);
  return content === undefined ? undefined : digest(JSON.stringify(content));
}

/** Cancels an order, since the buyer wants something else now. Returns false if money was taken, or may have been. */
export const tryToCancelUnpaid = <Order extends object>(adapter: PurchaseAdapter<Order>, order: Order) =>
  cancelIfUnpaid(adapter, order).catch((error: ApiError) => {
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
export async function findBlockingOrder<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  fingerprint: string | undefined,
  isReplaced: (payment: Payment<Order>) => boolean,
): Promise<EarlierOrder<Order> | undefined> {
  const orderIds = new Set(allOpenPayments().flatMap(({ kind, id }) => (kind === adapter.kind ? id : [])));
  for (const id of orderIds) {
    const payment = mainPaymentFor(adapter.kind, id) as Payment<Order> | undefined;
    if (!payment || ['refundDue', 'dropped'].includes(payment.state) || !isReplaced(payment)) continue;
    const { order } = payment;
    const existingPayments = await findExistingPayments(adapter, order);
    const state = existingPayments[0]?.state;
    // No money can have been taken without the buyer, who can safely try again.
    if (existingPayments.some(isUnanswered) && needsBuyerAction(state)) throw NO_ANSWER_ERROR;
    let mustContinue = existingPayments.some(isCommitted);
    if (!mustContinue) {
      if (!needsBuyerAction(state) || (state !== 'awaitingConsent' && adapter.updatesUnpaidOrder)) continue;
      const isSame =
        !!fingerprint &&
        openPaymentsFor(adapter.kind, id).some(existing => existing.requestFingerprint === fingerprint);
      if (!isSame && (await tryToCancelUnpaid(adapter, order))) continue;
      mustContinue = !isSame;
    }
    const serverStatus = await adapter.fetchStatus(order).catch((error: ApiError) => {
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
export async function findOrderToContinue<Order extends object, Request>(
  adapter: PurchaseAdapter<Order, Request>,
  request: Request,
  fingerprint?: string,
) {
  if (!adapter.replaces) return undefined;
  // An order that is known to be paid is complete: a buyer who orders the same again gets it again.
  const earlierOrder = await findBlockingOrder(
    adapter,
    fingerprint,
    ({ state, order }) => state !== 'paid' && adapter.replaces!(request, order),
  );
  const order = earlierOrder?.isCommitted ? earlierOrder.payment.order : undefined;
  if (order && adapter.covers?.(order, request) === false) throw { errorCode: BEING_PAID, data: {}, order };
  return earlierOrder;
}
