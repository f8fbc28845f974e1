import type { PlacedOrder } from '../records.ts';
import type { State } from '../state.ts';
import { cents, sum } from './money.ts';

type Bought = Pick<PlacedOrder, 'bought' | 'coupon'>;

/** What coupons count for. */
const reducible = (bought: PlacedOrder['bought']) =>
  sum(bought.filter(({ kind }) => kind !== 'RX').map(({ price, quantity }) => price * quantity));

/** What some of a product has cost, with its share of the coupon. */
export function paidFor({ bought, coupon }: Bought, sku: string, quantity: number) {
  const line = bought.find(known => known.sku === sku);
  const share = coupon && line?.kind !== 'RX' ? coupon.value / (reducible(bought) || 1) : 0;
  return cents((line?.price ?? 0) * quantity * (1 - share));
}

/** What points pay for: no more than there is to pay. */
export const pointsIn = ({ points, total }: Pick<PlacedOrder, 'points' | 'total'>) => Math.min(points, total);

/** What is called off before it comes isn't paid at the door. Whoever has paid already gets it back instead. */
export function withoutCancelled<Order extends Bought & Pick<PlacedOrder, 'id' | 'paymentMode' | 'total'>>(
  { cancelledLines }: Pick<State, 'cancelledLines'>,
  order: Order,
): Order {
  const gone = cancelledLines[order.id];
  if (!gone || order.paymentMode !== 'COD') return order;
  const bought = order.bought.map(line => ({ ...line, quantity: line.quantity - (gone[line.sku] ?? 0) }));
  const off = sum(Object.entries(gone).map(([sku, quantity]) => paidFor(order, sku, quantity)));
  const left = reducible(bought) / (reducible(order.bought) || 1);
  return {
    ...order,
    bought,
    total: cents(order.total - off),
    ...(order.coupon && { coupon: { ...order.coupon, value: cents(order.coupon.value * left) } }),
  };
}
