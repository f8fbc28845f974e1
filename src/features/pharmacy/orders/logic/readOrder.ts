import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { getBoolianValue } from './orderStatus';

/** An order as it stands now. */
export async function readOrder({ order_id, ...kind }: OrderParams): Promise<Order | undefined> {
  if (getBoolianValue(kind.isInstore))
    return ask(getInStoreOrderDetails, { params: order_id, showLoader: false });
  const flags = { isRxOrder: getBoolianValue(kind.isRxOrder), isFlash: getBoolianValue(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...asCustomer() };
  const { body } = await ask(getOrderDetails, { params, showLoader: false });
  return body?.orders;
}
