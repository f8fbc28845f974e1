import type { State } from '../state.ts';
import { stateOf, stepOf } from './orderState.ts';
import { pointsFor } from './records.ts';

const DELIVERED = 4;

/** What somebody's orders have brought in points, less what was paid with them. */
export function pointsFromShop(state: State, patientId: string, now: number) {
  const own = state.placedOrders.filter(order => order.patientId === patientId);
  return own.reduce((sum, order) => {
    if (stateOf(state, order, now) === 'PENDING' || stateOf(state, order, now) === 'FAILED') return sum;
    const back = state.givenBack[order.id] ?? { money: 0, points: 0 };
    const isThere = stateOf(state, order, now) === 'PLACED' && stepOf(state, order, now) === DELIVERED;
    const earned = isThere ? pointsFor({ country: 'AE' }, order.total - order.points - back.money) : 0;
    return sum + earned - Math.round((order.points - back.points) * 10);
  }, 0);
}

/** The points, in money, that unpaid orders of other carts hold. */
export const heldPoints = (state: State, patientId: string, now: number, cartId: string) =>
  state.placedOrders
    .filter(order => order.patientId === patientId && order.cartId !== cartId)
    .filter(order => stateOf(state, order, now) === 'PENDING')
    .reduce((sum, { points }) => sum + points, 0);
