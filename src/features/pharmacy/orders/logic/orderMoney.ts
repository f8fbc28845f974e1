import type { PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Order, OrderLine, OrderPackage, OrderSummary } from '../../data/order';
import { isCash, isCharged } from './getPaymentMethodAttributes';
import { ORDER_STATUS_TYPE, statusKey } from './orderStatus';
import { hasArrived, isFree, isPackageCancelled, withoutUnits, type Units } from './packages';
import { comingBack, type returnGroups } from './returnGroups';

const { CANCELLED, PENDING } = ORDER_STATUS_TYPE;
const sumOf = (payments: readonly { amount: number }[] = []) =>
  payments.reduce((sum, { amount }) => sum + Number(amount), 0);

/** What an order comes to is what its payments are together. */
export const totalOf = ({ payments }: Pick<OrderSummary, 'payments'>) => sumOf(payments);

type Payments = readonly { method: string; amount: number }[];

/**
 * The payments of an order. Its record includes cancellations, but it may lack the payments, or not know yet that the
 * order is paid. Then the payments that were `asked` for are used.
 */
export const paymentsOf = ({ payments }: Order, isPaid: boolean, asked: Payments): Payments =>
  payments.length && !(isPaid && payments.some(isCash)) ? payments : asked;

type Standing = Pick<Order, 'order_status'>;

export const isOrderCancelled = ({ order_status }: Standing) => statusKey(order_status) === CANCELLED;
export const isOrderUnpaid = ({ order_status }: Standing) => statusKey(order_status) === PENDING;
/** A cancelled order doesn't count as paid, since its money is refunded. */
export const isOrderPaid = (order: Standing) => !isOrderCancelled(order) && !isOrderUnpaid(order);

const chargeOf = ({ deliveryMethod = '' }: OrderPackage) => `${deliveryMethod.toLowerCase()}DeliveryCharge`;

const isSold = ({ items }: OrderPackage) => items.some(row => row.qty > 0 && !isFree(row));

type Sold = Units & Pick<OrderLine, 'list_price'>;

/**
 * The price of some products of an order. With the last ones of a delivery its charge is included, with the last of all
 * everything.
 */
function worthOf({ package_details: packages, order_summary }: Order, items: readonly Sold[]) {
  const goods = items.reduce((sum, { list_price, qty }) => sum + Number(list_price) * qty, 0);
  const rest = withoutUnits(packages, items);
  const coming = rest.filter(sent => !isPackageCancelled(sent));
  // After a delivery its charge isn't refunded. Nobody brings a free pack by itself.
  const saved = coming.filter(
    sent => !hasArrived(sent) && isSold(packages[rest.indexOf(sent)]!) && !isSold(sent),
  );
  if (!saved.length) return goods;
  if (saved.length === coming.length) return Infinity;
  const off = saved.map(chargeOf);
  const kept = coming.filter(sent => !saved.includes(sent)).map(chargeOf);
  // A charge without a code may belong to any delivery, so it counts.
  return (order_summary?.charges ?? [])
    .filter(({ code }) => !code || (off.includes(code) && !kept.includes(code)))
    .reduce((sum, { value }) => sum + Number(value), goods);
}

/** The refunds of an order. The amount is undefined if the service doesn't say it. */
export function givenBack(order: Order, money: PaymentStatus = 'cancelled') {
  const { given_back: back } = order;
  const isOpen = isOrderCancelled(order) && !order.payments.every(isCash);
  return {
    paymentStatus: money === 'mayGoBack' ? money : ('cancelled' as const),
    amount: back || isOpen ? toMinorUnits(back?.money) : 0,
    points: toMinorUnits(back?.points),
  };
}

/** The price of all products after the coupon, without the delivery. Infinity if the service doesn't say the price. */
function productTotal({ order_summary }: Order) {
  const price = Number(order_summary?.order_value);
  return price > 0 ? price - (Number(order_summary?.coupon_discount) || 0) : Infinity;
}

/**
 * The highest possible refund for some products of an order, or for all: never more than was paid and not refunded yet.
 */
export function comesBack(order: Order, items?: readonly Sold[]) {
  if (!isOrderPaid(order)) return 0;
  const isThere = order.package_details.some(hasArrived);
  const paid = sumOf(order.payments.filter(payment => isThere || !isCash(payment)));
  const { money = 0, points = 0 } = order.given_back ?? {};
  // Before the delivery a cancellation lowers the payments themselves, unless they were charged.
  const back = isThere || order.payments.some(isCharged) ? money + points : 0;
  // What is still to be paid at the door gets less first.
  const due = sumOf(order.payments) - paid;
  const worth = items ? worthOf(order, items) - due : paid;
  // What was delivered is refunded without the delivery, and its price in the order doesn't include the coupon.
  const hasAllArrived = order.package_details.every(hasArrived);
  const most = items && hasAllArrived ? Math.min(paid, productTotal(order)) : paid;
  return Math.max(Math.min(worth, most - back), 0);
}

/** The refunds for returned products: what has come back for some of them, and the most that will for the others. */
export function backForReturns(order: Order, returns: ReturnType<typeof returnGroups>) {
  const given = (part: 'money' | 'points') =>
    toMinorUnits(
      returns.flatMap(({ items }) => items).reduce((sum, item) => sum + (item.given_back?.[part] ?? 0), 0),
    );
  const coming = comingBack(returns).filter(({ given_back }) => !given_back);
  return [
    { paymentStatus: 'cancelled' as const, amount: given('money'), points: given('points') },
    { paymentStatus: 'paid' as const, amount: toMinorUnits(comesBack(order, coming)), isUpperLimit: true },
  ];
}
