import { shapedLike } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { appConfigCurrencySelector } from '@/server/configuration/appConfig';
import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order, OrderLine, OrderPackage } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { getBoolianValue } from './orderStatus';
import { readReturns } from './readReturns';

/** Defaults for fields that an answer may leave out, for example before a pharmacist has filled them in. */
const emptyOrder: Partial<Order> = {
  package_details: [],
  payments: [],
  delivery_details: {},
  delivery_instructions: [],
  line_details: [],
  discounts: [],
};
const emptyPackage: Partial<OrderPackage> = { formatted_delivery_date: '', items: [], prescriptionFiles: [] };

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
  const order = shapedLike(emptyOrder, answer) as Order;
  return withReturns({
    ...order,
    rxOrder: getBoolianValue(order.rxOrder ?? flags.isRxOrder),
    flash: getBoolianValue(order.flash ?? flags.isFlash),
    currency: order.currency || appConfigCurrencySelector(store.getState()),
    package_details: order.package_details.map(sent => shapedLike(emptyPackage, sent) as OrderPackage),
  });
}
