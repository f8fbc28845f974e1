/*
 * Works out what a cancellation gives back and records it in the state. cancelOrder checks the
 * request, and cancelItems adds the quantities to those cancelled earlier. Charged orders then go
 * through refundOrder, while for the others only the returned points are set. state.givenBack
 * holds the running total of each order, which refundOrder subtracts before it pays out more.
 */
import { refuse } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import { getUsedPoints, getSavings } from './getPaidAmount.ts';
import { roundToCents } from './money.ts';
import { moveToFront } from './orderRows.ts';
import { isCancellable, getOrder, type ShopOrder } from './orders.ts';
import { getRemainingQuantity } from './orderState.ts';

/** Refunds an amount, and returns how: first to the card, then as points. Only paid amounts are refunded. */
export function refundOrder({ state, now }: PatientCall, order: ShopOrder, amount: number) {
  const refundedBefore = state.givenBack[order.id] ?? { money: 0, points: 0 };
  const isPaidInCash = order.paymentMode === 'COD' && order.step === 4;
  const payment = order.reference ? state.orders[order.reference] : undefined;
  const paid =
    payment?.state === 'CAPTURED'
      ? payment.amount / 100
      : isPaidInCash
        ? order.total - getUsedPoints(order)
        : 0;
  // With 60 captured, 50 points on the order and nothing refunded yet, an amount of 100 gives 60
  // in money and 40 in points. A further 20 gives no money and the last 10 points.
  const money = Math.min(amount, roundToCents(paid - refundedBefore.money));
  const points = Math.min(roundToCents(amount - money), roundToCents(order.points - refundedBefore.points));
  state.givenBack[order.id] = {
    money: roundToCents(refundedBefore.money + money),
    points: roundToCents(refundedBefore.points + points),
  };
  state.cancelledAt[order.id] = now;
  // A refund in points alone gets no entry in the books. These count in hundredths, and the
  // rounding is needed because 19.99 * 100 comes out slightly below 1999.
  if (money > 0)
    state.books.refunds.push({
      reference: order.reference ?? 'cash',
      appointmentId: order.id,
      amount: Math.round(money * 100),
    });
  return { money, points };
}

/** Whether an order was paid after it had already been cancelled or lost. */
const isRefundDue = ({ state }: PatientCall, { reference, state: status }: ShopOrder) =>
  ['CANCELLED', 'FAILED'].includes(status) && state.orders[reference ?? '']?.state === 'CAPTURED';

function refundCompletely(call: PatientCall, order: ShopOrder) {
  // This must come before the payment changes its state, because refundOrder counts a payment only
  // while it is CAPTURED.
  refundOrder(call, order, order.total);
  const payment = call.state.orders[order.reference ?? ''];
  // Close a payment that wasn't made yet.
  if (payment && payment.state !== 'REVERSED')
    payment.state = payment.state === 'CAPTURED' ? 'REVERSED' : 'FAILED';
}

interface Item {
  sku: string;
  quantity: number;
}

function cancelItems(call: PatientCall, order: ShopOrder, items?: readonly Item[]) {
  const { state } = call;
  const cancelledBefore = state.cancelledLines[order.id] ?? {};
  // A copy, so that cancelledBefore keeps the old quantities for the comparison of savings below.
  const cancelled = { ...cancelledBefore };
  const remaining = (sku: string) => getRemainingQuantity(state, order, sku);
  const isCharged = !!order.reference;
  const placedOrder = state.placedOrders.find(({ id }) => id === order.id);
  for (const item of items ?? []) {
    if (placedOrder) moveToFront(placedOrder, cancelled, item);
    cancelled[item.sku] = (cancelled[item.sku] ?? 0) + item.quantity;
  }
  state.cancelledLines[order.id] = cancelled;
  const currentOrder = { ...order, bought: placedOrder?.bought ?? order.bought };
  if (isCharged)
    refundOrder(
      call,
      order,
      roundToCents(getSavings(currentOrder, cancelled) - getSavings(order, cancelledBefore)),
    );
  // Without items, the whole order is meant. This check has to follow the update of
  // cancelledLines, which the remaining quantities depend on.
  const isWholeOrder = !items || Object.keys(order.lines).every(sku => remaining(sku) <= 0);
  // Nothing was charged yet, so the buyer pays less cash on delivery. Points beyond the value of the remaining products
  // are returned.
  const usedPoints = isWholeOrder ? 0 : getUsedPoints(getOrder(call, order.id));
  // This sets the total instead of adding to it: with 20 points on the order and 15 still used, 5
  // are returned, however many steps led there.
  if (!isCharged) state.givenBack[order.id] = { money: 0, points: roundToCents(order.points - usedPoints) };
  else if (isWholeOrder) refundCompletely(call, order);
  if (isWholeOrder) state.cancelledOrders.push(order.id);
  state.cancelledAt[order.id] = call.now;
}

/** Cancels the whole order or some of its products, as long as nothing has been sent. */
export function cancelOrder(call: PatientCall, order: ShopOrder, items?: readonly Item[]) {
  // This skips the checks below and ignores the items. The payment becomes REVERSED, so a second
  // call no longer ends here.
  if (isRefundDue(call, order)) return refundCompletely(call, order);
  // Written as a negation so that NaN is refused along with zero and negative quantities.
  const isInvalid = items?.some(
    ({ sku, quantity }) => !(quantity > 0) || quantity > getRemainingQuantity(call.state, order, sku),
  );
  // An empty list is refused, as it must not be confused with a missing one, which cancels
  // everything.
  if (!isCancellable(order) || isInvalid || items?.length === 0)
    throw refuse(409, { en: 'This can’t be changed any more.', ar: 'لم يعد بالإمكان تغيير ذلك.' });
  cancelItems(call, order, items);
}
