import { pointsOf } from '../services/loyalty/loyalty.ts';
import type { State } from '../state.ts';
import { cents } from './money.ts';
import { isAlive, stateOf, stillOrdered } from './orderState.ts';

/** What the pharmacy has sold, and what each order has taken. Amounts are in the market's currency. */
export function shopBooks(state: State, now: number) {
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
      charged: cents(payments.reduce((sum, { amount }) => sum + amount, 0) / 100),
      givenBack: state.givenBack[id] ?? { money: 0, points: 0 },
    };
  });
  const taken: Record<string, number> = {};
  for (const order of state.placedOrders.filter(known => isAlive(state, known, now)))
    for (const sku of Object.keys(order.lines))
      taken[sku] = (taken[sku] ?? 0) + stillOrdered(state, order, sku);
  const patients = [...new Set(orders.map(({ patientId }) => patientId))];
  const points = patients.map(id => [id, pointsOf({ state, now }, [id]).availablePoints]);
  return { orders, points: Object.fromEntries(points), stockTaken: taken };
}
