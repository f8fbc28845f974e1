import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { getBoolianValue } from './orderStatus';

/** What the pharmacists haven't written down yet is missing in an answer. On the screens it is empty. */
const whole = ({ package_details = [], payments = [], ...order }: Order): Order => ({
  ...order,
  payments,
  package_details: package_details.map(({ items = [], ...sent }) => ({ ...sent, items })),
});

/** An order as it stands now. */
export async function readOrder({ order_id, ...kind }: OrderParams) {
  const flags = { isRxOrder: getBoolianValue(kind.isRxOrder), isFlash: getBoolianValue(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...asCustomer() };
  const order = getBoolianValue(kind.isInstore)
    ? await ask(getInStoreOrderDetails, { params: order_id, showLoader: false })
    : (await ask(getOrderDetails, { params, showLoader: false })).body?.orders;
  if (!order) throw { errorCode: 404 };
  return whole(order);
}
