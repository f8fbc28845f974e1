import type { Order, OrderLine } from '../../data/order';
import { readOrder } from './readOrder';

/** What is in an order, over all its packages. */
export const linesOf = ({ package_details }: Order): OrderLine[] =>
  package_details.flatMap(({ items = [] }) => items);

/**
 * Sends a change of an order. When that fails the answer may have got lost, and the same again would be refused: the
 * order itself says whether it has changed.
 */
export async function changeOrder(
  order: Order,
  send: () => Promise<unknown>,
  hasChanged: (now: Order) => boolean,
) {
  try {
    await send();
  } catch (error) {
    const { order_id, rxOrder: isRxOrder, flash: isFlash } = order;
    const now = await readOrder({ order_id, isRxOrder, isFlash }).catch(() => undefined);
    if (!now || !hasChanged(now)) throw error;
  }
}
