import { convertToShape } from '@/base/helpers/json';
import { removeNulls } from '@/base/helpers/removeNulls';
import { store } from '@/base/store/handle';
import { appConfigCurrencySelector } from '@/server/configuration/appConfig';
import type { Order, OrderPackage } from '../../data/order';
import type { OrderKind } from '../params';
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
 * An order with all that its pages can't do without. Missing flags are taken from `kind`, a missing currency from the
 * market.
 */
export function wholeOrder(answer: object, kind: OrderKind): Order {
  const order = convertToShape(emptyOrder, answer) as Order;
  return {
    ...order,
    rxOrder: getBoolianValue(order.rxOrder ?? kind.isRxOrder),
    flash: getBoolianValue(order.flash ?? kind.isFlash),
    currency: order.currency || appConfigCurrencySelector(store.getState()),
    package_details: order.package_details.map(sent => convertToShape(emptyPackage, sent) as OrderPackage),
  };
}

const has = (example: object, value: object) =>
  Object.keys(example).every(name => value[name as keyof typeof value] !== undefined);
const isWhole = (order: Partial<Order>) =>
  [order.rxOrder, order.flash].every(flag => typeof flag === 'boolean') &&
  has(emptyOrder, order) &&
  order.package_details!.every(sent => has(emptyPackage, sent));

/** The parameters of a page about an order. Pages outside this repository give the order as the service has it. */
export function withWholeOrder<Given extends OrderKind & { orderDetail: Order }>(given: Given): Given {
  const { orderDetail, isRxOrder, isFlash, ...others } = given;
  const order = removeNulls(orderDetail ?? {});
  if (order === orderDetail && isWhole(order)) return given;
  return { ...others, orderDetail: wholeOrder(order, { isRxOrder, isFlash }) } as Given;
}
