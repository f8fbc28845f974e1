import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { isYes } from './orderStatus';

/** An order as it stands now. */
export async function readOrder({ order_id, ...kind }: OrderParams): Promise<Order | undefined> {
  if (isYes(kind.isInstore)) return ask(getInStoreOrderDetails, { params: order_id, showLoader: false });
  const flags = { isRxOrder: isYes(kind.isRxOrder), isFlash: isYes(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...asCustomer() };
  const { body } = await ask(getOrderDetails, { params, showLoader: false });
  return body?.orders;
}
