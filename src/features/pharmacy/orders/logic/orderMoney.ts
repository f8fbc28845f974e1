import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Order, OrderLine, OrderPackage, OrderSummary } from '../../data/order';
import { isCash } from './getPaymentMethodAttributes';
import { ORDER_STATUS_TYPE, statusKey } from './orderStatus';
import { isCancelled as isCalledOff, isDelivered, linesOf } from './packages';

const { CANCELLED, PENDING } = ORDER_STATUS_TYPE;
const sumOf = (payments: readonly { amount: number }[] = []) =>
  payments.reduce((sum, { amount }) => sum + Number(amount), 0);

/** What an order comes to is what its payments are together. */
export const totalOf = ({ payments }: Pick<OrderSummary, 'payments'>) => sumOf(payments);

/** What is still to be paid at the door; undefined for what is paid in another way. */
export const dueThere = ({ payments }: Order) => payments.find(isCash)?.amount;

type Standing = Pick<Order, 'order_status'>;

export const isCancelled = ({ order_status }: Standing) => statusKey(order_status) === CANCELLED;
/** What was paid for a cancelled one goes back. */
export const isPaid = (order: Standing) => !isCancelled(order) && statusKey(order.order_status) !== PENDING;

const chargeOf = ({ deliveryMethod = '' }: OrderPackage) => `${deliveryMethod.toLowerCase()}DeliveryCharge`;

const goodsIn = (lines: readonly OrderLine[]) =>
  lines.reduce((sum, { list_price, qty }) => sum + Number(list_price) * qty, 0);

/** What some products have cost. With the last ones of a shipment its delivery is called off too, with the last of all everything. */
function worthOf({ package_details: packages, order_summary }: Order, items: readonly OrderLine[]) {
  const goods = goodsIn(items);
  // What was brought stays brought, whatever goes back of it.
  if (packages.some(isDelivered)) return goods;
  const isChosen = (line: OrderLine) =>
    items.some(({ sku_id, qty }) => sku_id === line.sku_id && qty >= line.qty);
  const coming = packages.filter(sent => !isCalledOff(sent));
  const left = coming.filter(sent => !sent.items.length || !sent.items.every(isChosen));
  if (coming.length && !left.length) return Infinity;
  const saved = coming.filter(sent => !left.includes(sent)).map(chargeOf);
  const kept = left.map(chargeOf);
  return (order_summary?.charges ?? [])
    .filter(({ code = '' }) => saved.includes(code) && !kept.includes(code))
    .reduce((sum, { value }) => sum + Number(value), goods);
}

/** An order that is paid at the door is told anew, payments and all, without what was called off. */
const isToldAnew = (order: Order) =>
  toMinorUnits(order.order_summary?.order_value) === toMinorUnits(goodsIn(linesOf(order)));

/** What has come back of the money for an order. Nobody knows where its service doesn't say. */
export function givenBack(order: Order) {
  const { given_back: back } = order;
  const isOpen = isCancelled(order) && !order.payments.every(isCash);
  return {
    money: 'cancelled' as const,
    amount: back || isOpen ? toMinorUnits(back?.money) : 0,
    points: toMinorUnits(back?.points),
  };
}

/** What comes back at most for some products of an order, or for all of it: no more than somebody has paid and still misses. */
export function comesBack(order: Order, items?: readonly OrderLine[]) {
  if (!isPaid(order)) return 0;
  const isThere = order.package_details.some(isDelivered);
  const paid = sumOf(order.payments.filter(payment => isThere || !isCash(payment)));
  const { money = 0, points = 0 } = order.given_back ?? {};
  const missing = !isThere && isToldAnew(order) ? paid : paid - money - points;
  const worth = items ? worthOf(order, items) : paid;
  return Math.max(Math.min(worth, missing), 0);
}
