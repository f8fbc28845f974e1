import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { Order, OrderLine, OrderPackage, OrderSummary } from '../../data/order';
import { isCash, isCharged, isInsurance, isPaidOffline } from './getPaymentMethodAttributes';
import { getReturnedItems, type groupReturns } from './groupReturns';
import { ORDER_STATUS_TYPE, statusKey } from './orderStatus';
import { hasArrived, isFreePack, isPackageCancelled, withoutUnits, type ProductUnits } from './packages';
import { stateText } from './stateText';

const { CANCELLED } = ORDER_STATUS_TYPE;
const sumOf = (payments: readonly { amount: number }[] = []) =>
  payments.reduce((sum, { amount }) => sum + Number(amount), 0);

/** The total of an order is the sum of its payments. */
export const totalOf = ({ payments }: Pick<OrderSummary, 'payments'>) => sumOf(payments);

type Payments = readonly { method: string; amount: number }[];

/**
 * The payments of an order. The order's record includes cancellations, but it may lack the payments, or not contain yet
 * that the order is paid. In these cases `requestedPayments` are returned.
 */
export const paymentsOf = ({ payments }: Order, isPaid: boolean, requestedPayments: Payments): Payments =>
  payments.length && !(isPaid && payments.some(isCash)) ? payments : requestedPayments;

type WithStatus = Pick<OrderSummary, 'order_status' | 'payments'>;

export const isOrderCancelled = ({ order_status }: WithStatus) => statusKey(order_status) === CANCELLED;
/** Until they pack it, some shops also call an order pending that is paid on delivery or by the insurance. */
export const isOrderUnpaid = (order: WithStatus) =>
  stateText(order.order_status) === 'VisitStatus.unpaid' && !isPaidOffline(order);
/** A cancelled order doesn't count as paid, since the buyer gets the money back. */
export const isOrderPaid = (order: WithStatus) => !isOrderCancelled(order) && !isOrderUnpaid(order);

const chargeCodeOf = ({ deliveryMethod = '' }: OrderPackage) =>
  `${deliveryMethod.toLowerCase()}DeliveryCharge`;

const hasPaidItems = ({ items }: OrderPackage) => items.some(row => row.qty > 0 && !isFreePack(row));

type PricedUnits = ProductUnits & Pick<OrderLine, 'list_price'>;

/**
 * The price of some products of an order. If they are the last ones of a delivery, this includes its delivery charge.
 * If they are the last ones of the order, the price is Infinity, since everything is refunded.
 */
function priceOfItems({ package_details: packages, order_summary }: Order, items: readonly PricedUnits[]) {
  const productPrice = items.reduce((sum, { list_price, qty }) => sum + Number(list_price) * qty, 0);
  const remainingPackages = withoutUnits(packages, items);
  const activePackages = remainingPackages.filter(orderPackage => !isPackageCancelled(orderPackage));
  // The charge of a completed delivery isn't refunded. A free pack alone isn't delivered.
  const emptiedPackages = activePackages.filter(
    orderPackage =>
      !hasArrived(orderPackage) &&
      hasPaidItems(packages[remainingPackages.indexOf(orderPackage)]!) &&
      !hasPaidItems(orderPackage),
  );
  if (!emptiedPackages.length) return productPrice;
  if (emptiedPackages.length === activePackages.length) return Infinity;
  const emptiedCodes = emptiedPackages.map(chargeCodeOf);
  const keptCodes = activePackages
    .filter(orderPackage => !emptiedPackages.includes(orderPackage))
    .map(chargeCodeOf);
  // A charge without a code may belong to any delivery, so it is included.
  return (order_summary?.charges ?? [])
    .filter(({ code }) => !code || (emptiedCodes.includes(code) && !keptCodes.includes(code)))
    .reduce((sum, { value }) => sum + Number(value), productPrice);
}

const buyersPayments = ({ payments }: Order) => payments.filter(payment => !isInsurance(payment));

/** The refund of an order. Its amount is undefined if the service hasn't reported it. */
export function getRefund(order: Order, paymentStatus: PaymentStatus = 'cancelled') {
  const { given_back: refund } = order;
  const isRefundExpected = isOrderCancelled(order) && !buyersPayments(order).every(isCash);
  return {
    paymentStatus: paymentStatus === 'refundPossible' ? paymentStatus : ('cancelled' as const),
    amount: refund || isRefundExpected ? toMinorUnits(refund?.money) : 0,
    points: toMinorUnits(refund?.points),
  };
}

/**
 * The price of all products after the coupon, without the delivery. Infinity if the service hasn't reported the price.
 */
function productTotal({ order_summary }: Order) {
  const price = Number(order_summary?.order_value);
  return price > 0 ? price - (Number(order_summary?.coupon_discount) || 0) : Infinity;
}

/**
 * The highest possible refund for some products of an order, or for all of them: never more than what was paid and
 * hasn't been refunded yet.
 */
export function getMaxRefund(order: Order, items?: readonly PricedUnits[]) {
  if (!isOrderPaid(order)) return 0;
  const hasAnyArrived = order.package_details.some(hasArrived);
  const payments = buyersPayments(order);
  const paid = sumOf(payments.filter(payment => hasAnyArrived || !isCash(payment)));
  const { money = 0, points = 0 } = order.given_back ?? {};
  // Before the delivery, a cancellation reduces the payments themselves, unless they were charged.
  const refunded = hasAnyArrived || payments.some(isCharged) ? money + points : 0;
  // A cancellation first reduces the amount that is due on delivery.
  const dueOnDelivery = sumOf(payments) - paid;
  const price = items ? priceOfItems(order, items) - dueOnDelivery : paid;
  // After a delivery, its charge isn't refunded, and the products' prices in the order don't include the coupon.
  const hasAllArrived = order.package_details.every(hasArrived);
  const limit = items && hasAllArrived ? Math.min(paid, productTotal(order)) : paid;
  return Math.max(Math.min(price, limit - refunded), 0);
}

/** The refunds for returned products: what has been refunded already, and the highest possible amount for the rest. */
export function getReturnRefunds(order: Order, returns: ReturnType<typeof groupReturns>) {
  const sumRefunds = (part: 'money' | 'points') =>
    toMinorUnits(
      returns.flatMap(({ items }) => items).reduce((sum, item) => sum + (item.given_back?.[part] ?? 0), 0),
    );
  const pendingItems = getReturnedItems(returns).filter(({ given_back }) => !given_back);
  return [
    { paymentStatus: 'cancelled' as const, amount: sumRefunds('money'), points: sumRefunds('points') },
    {
      paymentStatus: 'paid' as const,
      amount: toMinorUnits(getMaxRefund(order, pendingItems)),
      isUpperLimit: true,
    },
  ];
}
