import type { DeliveryKind, PlacedOrder } from '../records.ts';
import type { State } from '../state.ts';
import { deliveryPrices } from './cartLines.ts';
import { roundToCents, sum } from './money.ts';
import { distributeOverRows, type Quantities } from './orderRows.ts';

type OrderGoods = Pick<PlacedOrder, 'bought' | 'coupon'>;

/** The value to which a coupon applies: everything except prescription medicines. */
const discountableOf = (bought: PlacedOrder['bought']) =>
  sum(bought.filter(({ kind }) => kind !== 'RX').map(({ price, quantity }) => price * quantity));

function getPart({ bought, coupon }: OrderGoods, quantities: Quantities) {
  const counts = distributeOverRows(bought, quantities);
  const part = bought.map((line, index) => ({ ...line, quantity: counts[index]! }));
  const share = discountableOf(part) / (discountableOf(bought) || 1);
  return {
    goods: sum(part.map(({ price, quantity }) => price * quantity)),
    coupon: roundToCents((coupon?.value ?? 0) * share),
  };
}

/** The price of a part of an order, with its share of the coupon. */
export function getPaidAmount(order: OrderGoods, quantities: Quantities) {
  const { goods, coupon } = getPart(order, quantities);
  return roundToCents(goods - coupon);
}

type ChargedOrder = OrderGoods & Pick<PlacedOrder, 'charges'>;

/** The delivery charges of shipments that are cancelled completely. */
function getSavedCharges({ bought, charges }: ChargedOrder, removed: Quantities) {
  const counts = distributeOverRows(bought, removed);
  const isSent = (kind: DeliveryKind) =>
    bought.some((line, index) => line.kind === kind && line.quantity > counts[index]!);
  const savedCodes = bought.filter(({ kind }) => !isSent(kind)).map(({ kind }) => deliveryPrices[kind].code);
  return charges.filter(({ code }) => savedCodes.includes(code));
}

/** How much lower the total is without these products. */
export const getSavings = (order: ChargedOrder, removed: Quantities) =>
  roundToCents(
    getPaidAmount(order, removed) + sum(getSavedCharges(order, removed).map(({ value }) => value)),
  );

/** The points that are used for an order: no more than its total. */
export const getUsedPoints = ({ points, total }: Pick<PlacedOrder, 'points' | 'total'>) =>
  Math.min(points, total);

/** An order without its cancelled products, as if they had never been ordered. */
export function withoutCancelled<Order extends ChargedOrder & Pick<PlacedOrder, 'id' | 'total'>>(
  { cancelledLines }: Pick<State, 'cancelledLines'>,
  order: Order,
): Order {
  const removed = cancelledLines[order.id];
  if (!removed) return order;
  const counts = distributeOverRows(order.bought, removed);
  const bought = order.bought.map((line, index) => ({ ...line, quantity: line.quantity - counts[index]! }));
  return {
    ...order,
    bought,
    charges: order.charges.filter(charge => !getSavedCharges(order, removed).includes(charge)),
    total: roundToCents(order.total - getSavings(order, removed)),
    ...(order.coupon && {
      coupon: { ...order.coupon, value: roundToCents(order.coupon.value - getPart(order, removed).coupon) },
    }),
  };
}
