import { sendRequest } from '@/server/network/sendRequest';
import { getCustomerParams } from '../../data/customer';
import type { Order } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { completeOrder } from './completeOrder';
import { getReturnedItems } from './groupReturns';
import { getBoolianValue } from './orderStatus';
import { withoutUnits } from './packages';
import { readReturns } from './readReturns';

/**
 * Adds to each product how many units can still be returned. If the earlier returns can't be read, the order can't be
 * returned at all.
 */
async function withReturnableQuantities(order: Order): Promise<Order> {
  if (!getBoolianValue(order.return_flag) || !getBoolianValue(order.return_order_status)) return order;
  const groups = await readReturns(order.order_id).catch(() => undefined);
  if (!groups) return { ...order, return_flag: false, areReturnsUnread: true };
  const remaining = withoutUnits(order.package_details, getReturnedItems(groups));
  const package_details = order.package_details.map((orderPackage, index) => ({
    ...orderPackage,
    items: orderPackage.items.map((item, row) => ({
      ...item,
      returnable_quantity: remaining[index]!.items[row]!.qty,
    })),
  }));
  return { ...order, package_details };
}

/**
 * Reads an order. If the answer lacks the flags, the parameters provide them. A missing currency is that of the market.
 */
export async function readOrder({ order_id, ...orderFlags }: OrderParams): Promise<Order> {
  const flags = {
    isRxOrder: getBoolianValue(orderFlags.isRxOrder),
    isFlash: getBoolianValue(orderFlags.isFlash),
  };
  const params = { orderId: order_id, ...flags, ...getCustomerParams() };
  const answer = getBoolianValue(orderFlags.isInstore)
    ? await sendRequest(getInStoreOrderDetails, { params: order_id, showLoader: false })
    : (await sendRequest(getOrderDetails, { params, showLoader: false })).body?.orders;
  if (!answer) throw { errorCode: 404 };
  return withReturnableQuantities(completeOrder(answer, orderFlags));
}
