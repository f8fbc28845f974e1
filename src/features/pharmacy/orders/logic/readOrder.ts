import { sendRequest } from '@/server/network/wrapper';
import { getCustomerParams } from '../../data/customer';
import type { Order } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { getBoolianValue } from './orderStatus';
import { withoutUnits } from './packages';
import { readReturns } from './readReturns';
import { comingBack } from './returnGroups';
import { wholeOrder } from './wholeOrder';

/**
 * Adds to each product how many can still be returned. As long as nobody knows what is on its way back already, nothing
 * can be.
 */
async function withReturns(order: Order): Promise<Order> {
  if (!getBoolianValue(order.return_flag) || !getBoolianValue(order.return_order_status)) return order;
  const groups = await readReturns(order.order_id).catch(() => undefined);
  if (!groups) return { ...order, return_flag: false, areReturnsUnread: true };
  const left = withoutUnits(order.package_details, comingBack(groups));
  const package_details = order.package_details.map((sent, place) => ({
    ...sent,
    items: sent.items.map((item, row) => ({ ...item, returnable_quantity: left[place]!.items[row]!.qty })),
  }));
  return { ...order, package_details };
}

/** Reads an order. Missing flags are taken from the parameters, and a missing currency from the market. */
export async function readOrder({ order_id, ...kind }: OrderParams): Promise<Order> {
  const flags = { isRxOrder: getBoolianValue(kind.isRxOrder), isFlash: getBoolianValue(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...getCustomerParams() };
  const answer = getBoolianValue(kind.isInstore)
    ? await sendRequest(getInStoreOrderDetails, { params: order_id, showLoader: false })
    : (await sendRequest(getOrderDetails, { params, showLoader: false })).body?.orders;
  if (!answer) throw { errorCode: 404 };
  return withReturns(wholeOrder(answer, kind));
}
