import { shapedLike } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { appConfigCurrencySelector } from '@/server/configuration/appConfig';
import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order, OrderPackage } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails, getReturnStatus } from '../../data/orders';
import type { OrderParams } from '../params';
import { getBoolianValue } from './orderStatus';
import { returnGroups } from './returnGroups';

/** What an answer may leave out, such as what the pharmacists haven't written down yet. On the screens it is empty. */
const emptyOrder: Partial<Order> = {
  package_details: [],
  payments: [],
  delivery_details: {},
  delivery_instructions: [],
  line_details: [],
  discounts: [],
};
const emptyPackage: Partial<OrderPackage> = { formatted_delivery_date: '', items: [], prescriptionFiles: [] };

/** What has been sent back can't go back once more, and the order itself doesn't say what that is. */
async function readReturned({ order_id, return_order_status }: Order) {
  const returned: Record<string, number> = {};
  if (!getBoolianValue(return_order_status)) return returned;
  const params = { cartOrderId: order_id };
  const answer = await ask(getReturnStatus, { params, showLoader: false }).catch(() => undefined);
  for (const { items } of returnGroups(answer?.body?.returnDetails))
    for (const { sku, quantity } of items) returned[sku] = (returned[sku] ?? 0) + quantity;
  return returned;
}

/** An order as it stands now. What it is otherwise silent about is as its opener says, and in the market's money. */
export async function readOrder({ order_id, ...kind }: OrderParams): Promise<Order> {
  const flags = { isRxOrder: getBoolianValue(kind.isRxOrder), isFlash: getBoolianValue(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...asCustomer() };
  const answer = getBoolianValue(kind.isInstore)
    ? await ask(getInStoreOrderDetails, { params: order_id, showLoader: false })
    : (await ask(getOrderDetails, { params, showLoader: false })).body?.orders;
  if (!answer) throw { errorCode: 404 };
  const order = shapedLike(emptyOrder, answer) as Order;
  return {
    ...order,
    rxOrder: getBoolianValue(order.rxOrder ?? flags.isRxOrder),
    flash: getBoolianValue(order.flash ?? flags.isFlash),
    currency: order.currency || appConfigCurrencySelector(store.getState()),
    returned: await readReturned(order),
    package_details: order.package_details.map(sent => shapedLike(emptyPackage, sent) as OrderPackage),
  };
}
