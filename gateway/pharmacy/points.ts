import type { State } from '../state.ts';
import { stateOf, stepOf } from './orderState.ts';
import { getPointsFor } from './records.ts';

const DELIVERED = 4;

/** The points that a patient has earned with orders, less those that have paid for orders. */
export function getShopPoints(state: State, patientId: string, now: number) {
  const ownOrders = state.placedOrders.filter(order => order.patientId === patientId);
  return ownOrders.reduce((sum, order) => {
    if (stateOf(state, order, now) === 'PENDING' || stateOf(state, order, now) === 'FAILED') return sum;
    const refunded = state.givenBack[order.id] ?? { money: 0, points: 0 };
    const isDelivered = stateOf(state, order, now) === 'PLACED' && stepOf(state, order, now) === DELIVERED;
    const earned = isDelivered
      ? getPointsFor({ country: 'AE' }, order.total - order.points - refunded.money)
      : 0;
    return sum + earned - Math.round((order.points - refunded.points) * 10);
  }, 0);
}

/** The value of the points that unpaid orders from other carts hold. */
export const getHeldPoints = (state: State, patientId: string, now: number, cartId: string) =>
  state.placedOrders
    .filter(order => order.patientId === patientId && order.cartId !== cartId)
    .filter(order => stateOf(state, order, now) === 'PENDING')
    .reduce((sum, { points }) => sum + points, 0);
