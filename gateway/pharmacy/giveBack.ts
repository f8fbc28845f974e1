import type { PatientCall } from '../doors.ts';
import { refuse } from '../refusals.ts';
import { putFirst } from './boughtRows.ts';
import { cents } from './money.ts';
import { stillOrdered } from './orderState.ts';
import { isCancellable, orderCalled, type ShopOrder } from './orders.ts';
import { pointsIn, savedBy } from './paidFor.ts';

/**
 * Gives back what was paid, and says how: first to the card, then as points. What wasn't paid yet isn't given back.
 */
export function giveBack({ state, now }: PatientCall, order: ShopOrder, amount: number) {
  const before = state.givenBack[order.id] ?? { money: 0, points: 0 };
  const isCashThere = order.paymentMode === 'COD' && order.step === 4;
  const payment = order.reference ? state.orders[order.reference] : undefined;
  const paid =
    payment?.state === 'CAPTURED' ? payment.amount / 100 : isCashThere ? order.total - pointsIn(order) : 0;
  const money = Math.min(amount, cents(paid - before.money));
  const points = Math.min(cents(amount - money), cents(order.points - before.points));
  state.givenBack[order.id] = { money: cents(before.money + money), points: cents(before.points + points) };
  state.calledOffAt[order.id] = now;
  if (money > 0)
    state.books.refunds.push({
      reference: order.reference ?? 'cash',
      appointmentId: order.id,
      amount: Math.round(money * 100),
    });
  return { money, points };
}

/** Whether money has come for an order that was already cancelled or lost. */
const isOwed = ({ state }: PatientCall, { reference, state: how }: ShopOrder) =>
  ['CANCELLED', 'FAILED'].includes(how) && state.orders[reference ?? '']?.state === 'CAPTURED';

function giveBackAll(call: PatientCall, order: ShopOrder) {
  giveBack(call, order, order.total);
  const payment = call.state.orders[order.reference ?? ''];
  // A payment that wasn't made yet is closed.
  if (payment && payment.state !== 'REVERSED')
    payment.state = payment.state === 'CAPTURED' ? 'REVERSED' : 'FAILED';
}

interface Item {
  sku: string;
  quantity: number;
}

function callOff(call: PatientCall, order: ShopOrder, items?: readonly Item[]) {
  const { state } = call;
  const before = state.cancelledLines[order.id] ?? {};
  const cancelled = { ...before };
  const left = (sku: string) => stillOrdered(state, order, sku);
  const isCharged = !!order.reference;
  const placed = state.placedOrders.find(({ id }) => id === order.id);
  for (const item of items ?? []) {
    if (placed) putFirst(placed, cancelled, item);
    cancelled[item.sku] = (cancelled[item.sku] ?? 0) + item.quantity;
  }
  state.cancelledLines[order.id] = cancelled;
  const now = { ...order, bought: placed?.bought ?? order.bought };
  if (isCharged) giveBack(call, order, cents(savedBy(now, cancelled) - savedBy(order, before)));
  const isWhole = !items || Object.keys(order.lines).every(sku => left(sku) <= 0);
  // Nothing was charged yet, so less cash is due at the door. Points that are worth more than the rest of the order
  // come back.
  const used = isWhole ? 0 : pointsIn(orderCalled(call, order.id));
  if (!isCharged) state.givenBack[order.id] = { money: 0, points: cents(order.points - used) };
  else if (isWhole) giveBackAll(call, order);
  if (isWhole) state.cancelledOrders.push(order.id);
  state.calledOffAt[order.id] = call.now;
}

/** Calls off the whole order, or some of it, as long as nothing has left. */
export function cancel(call: PatientCall, order: ShopOrder, items?: readonly Item[]) {
  if (isOwed(call, order)) return giveBackAll(call, order);
  const isWrong = items?.some(
    ({ sku, quantity }) => !(quantity > 0) || quantity > stillOrdered(call.state, order, sku),
  );
  if (!isCancellable(order) || isWrong || items?.length === 0)
    throw refuse(409, { en: 'This can’t be changed any more.', ar: 'لم يعد بالإمكان تغيير ذلك.' });
  callOff(call, order, items);
}
