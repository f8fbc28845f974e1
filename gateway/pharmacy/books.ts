import { pointsOf } from '../services/loyalty/loyalty.ts';
import type { State } from '../state.ts';
import { roundToCents } from './money.ts';
import { isActive, stateOf, getRemainingQuantity } from './orderState.ts';

/** The orders of the pharmacy, and the points and the stock that they use. Amounts are in the market's currency. */
export function getShopBooks(state: State, now: number) {
  const orders = state.placedOrders.map(order => {
    const { id, cartId, patientId, paymentMode, total, points, coupon, reference, lines } = order;
    const payments = state.books.charges.filter(({ appointmentId }) => appointmentId === id);
    return {
      id,
      cartId,
      patientId,
      state: stateOf(state, order, now),
      paymentMode,
      total,
      points,
      coupon: coupon?.code,
      reference,
      lines,
      charged: roundToCents(payments.reduce((sum, { amount }) => sum + amount, 0) / 100),
      givenBack: state.givenBack[id] ?? { money: 0, points: 0 },
    };
  });
  const stockTaken: Record<string, number> = {};
  for (const order of state.placedOrders.filter(placedOrder => isActive(state, placedOrder, now)))
    for (const sku of Object.keys(order.lines))
      stockTaken[sku] = (stockTaken[sku] ?? 0) + getRemainingQuantity(state, order, sku);
  const patients = [...new Set(orders.map(({ patientId }) => patientId))];
  const points = patients.map(id => [id, pointsOf({ state, now }, [id]).availablePoints]);
  return { orders, points: Object.fromEntries(points), stockTaken: stockTaken };
}
