import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { getBoolianValue } from './orderStatus';

async function sent({ order_id, ...kind }: OrderParams) {
  if (getBoolianValue(kind.isInstore))
    return ask(getInStoreOrderDetails, { params: order_id, showLoader: false });
  const flags = { isRxOrder: getBoolianValue(kind.isRxOrder), isFlash: getBoolianValue(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...asCustomer() };
  const { body } = await ask(getOrderDetails, { params, showLoader: false });
  return body?.orders;
}

/** An order as it stands now. What the pharmacists haven't written down yet is missing in the answer, and empty here. */
export async function readOrder(wanted: OrderParams): Promise<Order> {
  const order: (Omit<Order, 'package_details' | 'payments'> & Partial<Order>) | undefined =
    await sent(wanted);
  if (!order) throw { errorCode: 404 };
  const { package_details = [], payments = [] } = order;
  return {
    ...order,
    payments,
    package_details: package_details.map(one => ({ ...one, items: one.items ?? [] })),
  };
}
