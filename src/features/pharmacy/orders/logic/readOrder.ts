import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order, OrderLine } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { getBoolianValue } from './orderStatus';
import { readReturns } from './readReturns';
import { wholeOrder } from './wholeOrder';

/** Adds to each product how many can still be returned. */
async function withReturns(order: Order): Promise<Order> {
  if (!getBoolianValue(order.return_flag) || !getBoolianValue(order.return_order_status)) return order;
  const groups = (await readReturns(order.order_id).catch(() => [])) ?? [];
  const back = groups.flatMap(({ items }) => items);
  const left = ({ sku_id, qty }: OrderLine) =>
    back.reduce((count, { sku, quantity }) => (sku === sku_id ? count - quantity : count), qty);
  const package_details = order.package_details.map(sent => ({
    ...sent,
    items: sent.items.map(item => ({ ...item, returnable_quantity: left(item) })),
  }));
  return { ...order, package_details };
}

/** Reads an order. Missing flags are taken from the parameters, and a missing currency from the market. */
export async function readOrder({ order_id, ...kind }: OrderParams): Promise<Order> {
  const flags = { isRxOrder: getBoolianValue(kind.isRxOrder), isFlash: getBoolianValue(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...asCustomer() };
  const answer = getBoolianValue(kind.isInstore)
    ? await ask(getInStoreOrderDetails, { params: order_id, showLoader: false })
    : (await ask(getOrderDetails, { params, showLoader: false })).body?.orders;
  if (!answer) throw { errorCode: 404 };
  return withReturns(wholeOrder(answer, kind));
}
