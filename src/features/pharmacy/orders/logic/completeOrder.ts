import { convertToShape } from '@/base/helpers/json';
import { removeNulls } from '@/base/helpers/removeNulls';
import { store } from '@/base/store/store';
import { appConfigCurrencySelector } from '@/server/configuration/appConfig';
import type { Order, OrderPackage } from '../../data/order';
import type { OrderFlags } from '../params';
import { getBoolianValue } from './orderStatus';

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

/**
 * Adds defaults for all fields that the pages need. `flags` replace missing flags, and a missing currency is the
 * market's.
 */
export function completeOrder(answer: object, flags: OrderFlags): Order {
  const order = convertToShape(emptyOrder, answer) as Order;
  return {
    ...order,
    rxOrder: getBoolianValue(order.rxOrder ?? flags.isRxOrder),
    flash: getBoolianValue(order.flash ?? flags.isFlash),
    currency: order.currency || appConfigCurrencySelector(store.getState()),
    package_details: order.package_details.map(
      orderPackage => convertToShape(emptyPackage, orderPackage) as OrderPackage,
    ),
  };
}

const hasFields = (example: object, value: object) =>
  Object.keys(example).every(name => value[name as keyof typeof value] !== undefined);
const isComplete = (order: Partial<Order>) =>
  [order.rxOrder, order.flash].every(flag => typeof flag === 'boolean') &&
  hasFields(emptyOrder, order) &&
  order.package_details!.every(orderPackage => hasFields(emptyPackage, orderPackage));

/**
 * Completes the order in a page's parameters. Pages outside this repository pass the order as the service returns it.
 */
export function withCompleteOrder<Params extends OrderFlags & { orderDetail: Order }>(
  params: Params,
): Params {
  const { orderDetail, isRxOrder, isFlash, ...rest } = params;
  const order = removeNulls(orderDetail ?? {});
  if (order === orderDetail && isComplete(order)) return params;
  return { ...rest, orderDetail: completeOrder(order, { isRxOrder, isFlash }) } as Params;
}
