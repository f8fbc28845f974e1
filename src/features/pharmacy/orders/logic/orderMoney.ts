import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Order, OrderLine, OrderPackage, OrderSummary } from '../../data/order';
import { isCash, isCharged } from './getPaymentMethodAttributes';
import { ORDER_STATUS_TYPE, statusKey } from './orderStatus';
import { isCancelled as isCalledOff, isDelivered } from './packages';

const { CANCELLED, PENDING } = ORDER_STATUS_TYPE;
const sumOf = (payments: readonly { amount: number }[] = []) =>
  payments.reduce((sum, { amount }) => sum + Number(amount), 0);

/** What an order comes to is what its payments are together. */
export const totalOf = ({ payments }: Pick<OrderSummary, 'payments'>) => sumOf(payments);

type Payments = readonly { method: string; amount: number }[];

/**
 * In which ways an order was paid, or is to be. Its record follows what is called off, but may know no payments yet, nor that it
 * is paid: then what was `asked` for it counts.
 */
export const paymentsOf = ({ payments }: Order, isPaid: boolean, asked: Payments): Payments =>
  payments.length && !(isPaid && payments.some(isCash)) ? payments : asked;

type Standing = Pick<Order, 'order_status'>;

export const isCancelled = ({ order_status }: Standing) => statusKey(order_status) === CANCELLED;
/** What was paid for a cancelled one goes back. */
export const isPaid = (order: Standing) => !isCancelled(order) && statusKey(order.order_status) !== PENDING;

const chargeOf = ({ deliveryMethod = '' }: OrderPackage) => `${deliveryMethod.toLowerCase()}DeliveryCharge`;

/** What some products have cost. With the last ones of a shipment its delivery is called off too, with the last of all everything. */
function worthOf({ package_details: packages, order_summary }: Order, items: readonly OrderLine[]) {
  const goods = items.reduce((sum, { list_price, qty }) => sum + Number(list_price) * qty, 0);
  // What was brought stays brought, whatever goes back of it.
  if (packages.some(isDelivered)) return goods;
  const isChosen = (line: OrderLine) =>
    items.some(({ sku_id, qty }) => sku_id === line.sku_id && qty >= line.qty);
  const coming = packages.filter(sent => !isCalledOff(sent));
  const left = coming.filter(sent => !sent.items.length || !sent.items.every(isChosen));
  if (coming.length && !left.length) return Infinity;
  const saved = coming.filter(sent => !left.includes(sent)).map(chargeOf);
  if (!saved.length) return goods;
  const kept = left.map(chargeOf);
  // No service has to say what a charge is for: then any of them may come back.
  return (order_summary?.charges ?? [])
    .filter(({ code }) => !code || (saved.includes(code) && !kept.includes(code)))
    .reduce((sum, { value }) => sum + Number(value), goods);
}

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
  // What is called off before it comes is off the bill by itself, unless it was charged.
  const back = isThere || order.payments.some(isCharged) ? money + points : 0;
  const worth = items ? worthOf(order, items) : paid;
  return Math.max(Math.min(worth, paid - back), 0);
}
