import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs, formatDateInEnglish } from '@/base/helpers/datesLibrary';
import type { TextKey } from '@/base/texts/text';
import type { OrderSummary } from '../../data/order';
import { ORDER_STATUS_TYPE, statusKey } from './orderStatus';
import { stateText } from './stateText';

const { DELIVERED, CANCELLED } = ORDER_STATUS_TYPE;

/**
 * The states of orders that haven't arrived yet. An order with missing products is one of them, because the rest still
 * arrives, and so is one that the courier couldn't deliver, because another attempt follows.
 */
const statesInProgress: readonly (TextKey | undefined)[] = [
  'OrderState.received',
  'OrderState.processing',
  'OrderState.missing',
  'OrderState.packed',
  'OrderState.shipped',
  'OrderState.outForDelivery',
  'OrderState.notDelivered',
];

/** The filters for orders from the app, by their state. */
const states = {
  allOrder: () => true,
  orderDelivered: status => statusKey(status) === DELIVERED,
  orderInProcess: status => statesInProgress.includes(stateText(status)),
  orderCancelled: status => statusKey(status) === CANCELLED,
} satisfies Record<string, (status?: string) => boolean>;

/** The filters for purchases in a pharmacy, with the number of months that they cover. */
const months = { lastMonthOrder: 1, last3MonthOrder: 3, last6MonthOrder: 6 } as const;

export type OrderFilter = keyof typeof states | keyof typeof months;
export const orderFilters = [...Object.keys(states), ...Object.keys(months)] as OrderFilter[];

export const isInStore = (filter: OrderFilter): filter is keyof typeof months => filter in months;

export function filterOrders(orders: readonly OrderSummary[], filter: OrderFilter) {
  const hasState = states[isInStore(filter) ? 'allOrder' : filter];
  return orders.filter(({ order_status }) => hasState(order_status));
}

/** The first and the last day of a period that ends today. */
export const getPeriod = (filter: keyof typeof months) => ({
  fromDate: formatDateInEnglish(dayjs().subtract(months[filter], 'month'), DATE_FORMATTER.yyyymmdd),
  toDate: formatDateInEnglish(dayjs(), DATE_FORMATTER.yyyymmdd),
});
