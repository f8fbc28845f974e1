import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs, formatDateInEnglish } from '@/base/helpers/datesLibrary';
import type { TextKey } from '@/base/texts/text';
import type { OrderSummary } from '../../data/order';
import { ORDER_STATUS_TYPE, statusKey } from './orderStatus';
import { stateText } from './stateText';

const { DELIVERED, CANCELLED } = ORDER_STATUS_TYPE;

/** The states of orders that haven't arrived yet. One with missing products is among them: the rest still comes. */
const coming: readonly (TextKey | undefined)[] = [
  'OrderState.received',
  'OrderState.processing',
  'OrderState.missing',
  'OrderState.packed',
  'OrderState.shipped',
  'OrderState.outForDelivery',
];

/** Orders from the application, by how it stands with them. */
const states = {
  allOrder: () => true,
  orderDelivered: status => statusKey(status) === DELIVERED,
  orderInProcess: status => coming.includes(stateText(status)),
  orderCancelled: status => statusKey(status) === CANCELLED,
} satisfies Record<string, (status: string) => boolean>;

/** What was bought in a pharmacy, by how many months it is ago. */
const months = { lastMonthOrder: 1, last3MonthOrder: 3, last6MonthOrder: 6 } as const;

export type OrderFilter = keyof typeof states | keyof typeof months;
export const orderFilters = [...Object.keys(states), ...Object.keys(months)] as OrderFilter[];

export const isInStore = (filter: OrderFilter): filter is keyof typeof months => filter in months;

export function filtered(orders: readonly OrderSummary[], filter: OrderFilter) {
  const isWanted = states[isInStore(filter) ? 'allOrder' : filter];
  return orders.filter(({ order_status }) => isWanted(order_status));
}

/** The days of a period, up to today. */
export const daysOf = (filter: keyof typeof months) => ({
  fromDate: formatDateInEnglish(dayjs().subtract(months[filter], 'month'), DATE_FORMATTER.yyyymmdd),
  toDate: formatDateInEnglish(dayjs(), DATE_FORMATTER.yyyymmdd),
});
