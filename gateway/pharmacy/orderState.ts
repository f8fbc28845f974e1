import type { PlacedOrder } from '../records.ts';
import type { State } from '../state.ts';

const MINUTE = 60_000;
/** An order that isn't paid within this time is lost. */
const PATIENCE = 30 * MINUTE;
/** How many minutes after it was placed an order reaches each of its steps. */
const pace = [0, 5, 12, 20, 35];

type Kept = Pick<State, 'orders' | 'cancelledOrders' | 'lostOrders' | 'cancelledLines' | 'orderSteps'>;

/** An order waits for its money, is lost without it, stands, or was called off. */
export type OrderState = 'PENDING' | 'FAILED' | 'PLACED' | 'CANCELLED';

export const isLate = ({ placedAt }: PlacedOrder, now: number) => now - placedAt > PATIENCE;

/** Whether an order was cancelled or lost, so that its cart can be ordered anew. */
export const isGone = ({ cancelledOrders, lostOrders }: Kept, { id }: PlacedOrder) =>
  cancelledOrders.includes(id) || lostOrders.includes(id);

export function stateOf(state: Kept, order: PlacedOrder, now: number): OrderState {
  const { id, reference } = order;
  if (state.cancelledOrders.includes(id)) return 'CANCELLED';
  if (state.lostOrders.includes(id)) return 'FAILED';
  const payment = reference && state.orders[reference];
  if (!payment || ['CAPTURED', 'REVERSED'].includes(payment.state)) return 'PLACED';
  return payment.state === 'FAILED' || isLate(order, now) ? 'FAILED' : 'PENDING';
}

/** Whether an order holds its products, its points and its coupon. */
export const isAlive = (state: Kept, order: PlacedOrder, now: number) =>
  ['PENDING', 'PLACED'].includes(stateOf(state, order, now));

export const stillOrdered = (
  { cancelledLines }: Kept,
  { id, lines }: { id: string; lines: Record<string, number> },
  sku: string,
) => (lines[sku] ?? 0) - (cancelledLines[id]?.[sku] ?? 0);

/** An order without products is a prescription on paper, which waits until the pharmacists have read it. */
export const stepOf = (state: Kept, { id, placedAt, lines }: PlacedOrder, now: number) =>
  state.orderSteps[id] ??
  (Object.keys(lines).length ? pace.findLastIndex(minutes => now - placedAt >= minutes * MINUTE) : 0);

/** When an order came to a step: in its time, or when it was set there, or beyond it. */
export const reachedAt = (
  { state, now }: { state: Pick<State, 'stepsSet'>; now: number },
  { id, placedAt }: Pick<PlacedOrder, 'id' | 'placedAt'>,
  step: number,
) => {
  const sets = (state.stepsSet[id] ?? []).filter(set => set.step >= step).map(({ at }) => at);
  return Math.min(now, placedAt + pace[step]! * MINUTE, ...sets);
};
