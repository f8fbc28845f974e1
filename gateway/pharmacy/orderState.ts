import type { PlacedOrder } from '../records.ts';
import type { State } from '../state.ts';

const MINUTE = 60_000;
/** An order that isn't paid within this time is lost. */
const PAYMENT_TIMEOUT = 30 * MINUTE;
/** How many minutes after it was placed an order reaches each of its steps. */
const stepMinutes = [0, 5, 12, 20, 35];

type OrderRecords = Pick<
  State,
  'orders' | 'cancelledOrders' | 'lostOrders' | 'cancelledLines' | 'orderSteps'
>;

/** An order waits for its payment, is lost without it, is placed, or was cancelled. */
export type OrderState = 'PENDING' | 'FAILED' | 'PLACED' | 'CANCELLED';

export const isPaymentOverdue = ({ placedAt }: PlacedOrder, now: number) => now - placedAt > PAYMENT_TIMEOUT;

/** Whether an order was cancelled or lost, so that its cart can be ordered again. */
export const isCancelledOrLost = ({ cancelledOrders, lostOrders }: OrderRecords, { id }: PlacedOrder) =>
  cancelledOrders.includes(id) || lostOrders.includes(id);

export function stateOf(state: OrderRecords, order: PlacedOrder, now: number): OrderState {
  const { id, reference } = order;
  if (state.cancelledOrders.includes(id)) return 'CANCELLED';
  if (state.lostOrders.includes(id)) return 'FAILED';
  const payment = reference && state.orders[reference];
  if (!payment || ['CAPTURED', 'REVERSED'].includes(payment.state)) return 'PLACED';
  return payment.state === 'FAILED' || isPaymentOverdue(order, now) ? 'FAILED' : 'PENDING';
}

/** Whether an order still uses its products, points and coupon. */
export const isActive = (state: OrderRecords, order: PlacedOrder, now: number) =>
  ['PENDING', 'PLACED'].includes(stateOf(state, order, now));

export const getRemainingQuantity = (
  { cancelledLines }: OrderRecords,
  { id, lines }: { id: string; lines: Record<string, number> },
  sku: string,
) => (lines[sku] ?? 0) - (cancelledLines[id]?.[sku] ?? 0);

/** The step that an order has reached. An order without products waits until the pharmacists have read its prescription. */
export const stepOf = (state: OrderRecords, { id, placedAt, lines }: PlacedOrder, now: number) =>
  state.orderSteps[id] ??
  (Object.keys(lines).length ? stepMinutes.findLastIndex(minutes => now - placedAt >= minutes * MINUTE) : 0);

/** When an order reached a step: at the usual time, or when this step or a later one was set by hand. */
export const getStepTime = (
  { state, now }: { state: Pick<State, 'stepsSet'>; now: number },
  { id, placedAt }: Pick<PlacedOrder, 'id' | 'placedAt'>,
  step: number,
) => {
  const manualTimes = (state.stepsSet[id] ?? []).filter(entry => entry.step >= step).map(({ at }) => at);
  return Math.min(now, placedAt + stepMinutes[step]! * MINUTE, ...manualTimes);
};
