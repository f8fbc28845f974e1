import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { PaymentChoice } from './purchaseAdapter';

/** An order whose answer was lost, so that it may have been placed. */
export interface UnansweredOrder<Request = unknown> {
  kind: string;
  /** Identifies the request: the same request has the same key. */
  key: string;
  request: Request;
  choice: PaymentChoice;
  requestedAt: number;
  /**
   * The checkout on which this order counts, if it waits for a card: a buyer who has left that checkout may want both
   * orders.
   */
  checkout?: object;
}

/** After this time another order is meant as an additional one. */
const EXPIRY_MS = 60 * 60_000;

let orders: readonly UnansweredOrder<never>[] = [];
onSessionEnd(() => void (orders = []));

/** Without a network the buyer may try to order something else, too, so the earlier orders are kept. */
export const rememberUnansweredOrder = (entry: Omit<UnansweredOrder, 'requestedAt'>) =>
  void (orders = [...orders, { ...entry, requestedAt: Date.now() } as UnansweredOrder<never>]);

/** The orders that still count, the oldest first. */
export const unansweredOrders = <Request>(kind: string, checkout?: object) =>
  orders.filter(
    order =>
      order.kind === kind &&
      Date.now() - order.requestedAt < EXPIRY_MS &&
      (!order.checkout || order.checkout === checkout),
  ) as UnansweredOrder<Request>[];

/**
 * Forgets orders once the app knows whether they were placed: the one with this key, those that match, or all of the
 * kind.
 */
export const forgetUnansweredOrders = <Request>(
  kind: string,
  keyOrFilter: string | ((request: Request) => boolean) = () => true,
) =>
  void (orders = orders.filter(
    order =>
      order.kind !== kind ||
      !(typeof keyOrFilter === 'string' ? order.key === keyOrFilter : keyOrFilter(order.request)),
  ));
