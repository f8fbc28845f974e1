import type { DeliveryKind, PlacedOrder } from '../records.ts';
import type { State } from '../state.ts';
import { inRows, type Quantities } from './boughtRows.ts';
import { delivery } from './cartLines.ts';
import { cents, sum } from './money.ts';

type Bought = Pick<PlacedOrder, 'bought' | 'coupon'>;

/** The value to which a coupon applies: all but medicines on prescription. */
const reducible = (bought: PlacedOrder['bought']) =>
  sum(bought.filter(({ kind }) => kind !== 'RX').map(({ price, quantity }) => price * quantity));

function partOf({ bought, coupon }: Bought, quantities: Quantities) {
  const counts = inRows(bought, quantities);
  const part = bought.map((line, place) => ({ ...line, quantity: counts[place]! }));
  const share = reducible(part) / (reducible(bought) || 1);
  return {
    goods: sum(part.map(({ price, quantity }) => price * quantity)),
    coupon: cents((coupon?.value ?? 0) * share),
  };
}

/** What a part of an order has cost, with its share of the coupon. */
export function paidFor(order: Bought, quantities: Quantities) {
  const { goods, coupon } = partOf(order, quantities);
  return cents(goods - coupon);
}

type Charged = Bought & Pick<PlacedOrder, 'charges'>;

/** The delivery charges of shipments that are cancelled as a whole. */
function waysSaved({ bought, charges }: Charged, gone: Quantities) {
  const counts = inRows(bought, gone);
  const isSent = (kind: DeliveryKind) =>
    bought.some((line, place) => line.kind === kind && line.quantity > counts[place]!);
  const saved = bought.filter(({ kind }) => !isSent(kind)).map(({ kind }) => delivery[kind].code);
  return charges.filter(({ code }) => saved.includes(code));
}

/** By how much the total is less without these products. */
export const savedBy = (order: Charged, gone: Quantities) =>
  cents(paidFor(order, gone) + sum(waysSaved(order, gone).map(({ value }) => value)));

/** What points pay for: no more than there is to pay. */
export const pointsIn = ({ points, total }: Pick<PlacedOrder, 'points' | 'total'>) => Math.min(points, total);

/** An order without what was cancelled, as if it had never been ordered. */
export function withoutCancelled<Order extends Charged & Pick<PlacedOrder, 'id' | 'total'>>(
  { cancelledLines }: Pick<State, 'cancelledLines'>,
  order: Order,
): Order {
  const gone = cancelledLines[order.id];
  if (!gone) return order;
  const counts = inRows(order.bought, gone);
  const bought = order.bought.map((line, place) => ({ ...line, quantity: line.quantity - counts[place]! }));
  return {
    ...order,
    bought,
    charges: order.charges.filter(charge => !waysSaved(order, gone).includes(charge)),
    total: cents(order.total - savedBy(order, gone)),
    ...(order.coupon && {
      coupon: { ...order.coupon, value: cents(order.coupon.value - partOf(order, gone).coupon) },
    }),
  };
}
