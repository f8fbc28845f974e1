import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs, inEnglish } from '@/base/helpers/datesLibrary';
import type { OrderSummary } from '../../data/order';
import { ORDER_STATUS_TYPE, statusKey } from './orderStatus';

const { DELIVERED, PROCESSING2, OUT_OF_STOCK, CANCELLED } = ORDER_STATUS_TYPE;

/** Orders from the application, by how it stands with them. */
const states = {
  allOrder: undefined,
  orderDelivered: [DELIVERED],
  // Without what the pharmacy lacks, the rest still comes.
  orderInProcess: [PROCESSING2, OUT_OF_STOCK],
  orderCancelled: [CANCELLED],
} satisfies Record<string, readonly string[] | undefined>;

/** What was bought in a pharmacy, by how many months it is ago. */
const months = { lastMonthOrder: 1, last3MonthOrder: 3, last6MonthOrder: 6 } as const;

export type OrderFilter = keyof typeof states | keyof typeof months;
export const orderFilters = [...Object.keys(states), ...Object.keys(months)] as OrderFilter[];

export const isInStore = (filter: OrderFilter): filter is keyof typeof months => filter in months;

export function filtered(orders: readonly OrderSummary[], filter: OrderFilter) {
  const wanted: readonly string[] | undefined = isInStore(filter) ? undefined : states[filter];
  return orders.filter(({ order_status }) => !wanted || wanted.includes(statusKey(order_status)));
}

/** The days of a period, up to today. */
export const daysOf = (filter: keyof typeof months) => ({
  fromDate: inEnglish(dayjs().subtract(months[filter], 'month'), DATE_FORMATTER.yyyymmdd),
  toDate: inEnglish(dayjs(), DATE_FORMATTER.yyyymmdd),
});
