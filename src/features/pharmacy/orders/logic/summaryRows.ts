import type { TextKey } from '@/base/texts/text';
import type { Order } from '../../data/order';
import { totalOf } from './orderMoney';

/** A line in the summary of an order's price. */
export interface SummaryRow {
  /** A text of ours, or the service's own words. */
  title: TextKey | { said: string };
  /** Missing while nobody knows it, as for a prescription on paper. */
  amount?: number;
  /** What it was before, struck through. */
  before?: number;
  /** Paid in points: how many. */
  points?: number;
  coupon?: string;
  /** The amount is a deduction. */
  isOff?: boolean;
  /** The line is the total. */
  isTotal?: boolean;
  /** Why it is charged. */
  reason?: string;
  /** The value of the products or the savings, which have an explanation by the shop. */
  isValue?: boolean;
}

const FLASH_CHARGE = 'Flash Delivery Charge';

interface Switches {
  isFlashEnabled: boolean;
  /** The reductions are shown one by one, the coupon among them. */
  hasBreakdown: boolean;
}

/** What the order cost, what came off and what was added, to the total; then who paid it, and what was saved. */
export function summaryRows(order: Order, { isFlashEnabled, hasBreakdown }: Switches): SummaryRow[] {
  const { order_summary: summary, line_details: lines = [], discounts = [] } = order;
  const amount = totalOf(order);
  const total: SummaryRow[] = amount ? [{ title: 'MyOrderDetails.total', amount, isTotal: true }] : [];
  if (!summary) return total;
  const { order_value = 0, list_order_value } = summary;
  const off = (title: TextKey, amount: number, coupon?: string): SummaryRow[] =>
    amount ? [{ title, amount, coupon, isOff: true }] : [];
  const reductions = hasBreakdown
    ? discounts.flatMap(({ value, coupon_code }) =>
        off(coupon_code ? 'MyOrderDetails.couponDiscount' : 'MyOrderDetails.discount', value, coupon_code),
      )
    : off('MyOrderDetails.couponDiscount', Number(summary.coupon_discount), summary.coupon_name);
  const charges = lines.length
    ? lines
        .filter(({ name }) => isFlashEnabled || name !== FLASH_CHARGE)
        .map(({ name, price, tooltipEnabled, tooltipText }) => ({
          title: { said: name },
          amount: price,
          reason: tooltipEnabled ? tooltipText : undefined,
        }))
    : (summary.charges ?? []).map(({ name, value }) => ({
        title: { said: name },
        amount: Math.max(value, 0),
      }));
  const saving = Number(summary.total_saving);
  return [
    {
      title: 'MyOrderDetails.orderValue',
      isValue: true,
      amount: order_value || undefined,
      ...(list_order_value && list_order_value !== order_value && { before: list_order_value }),
    },
    ...reductions,
    ...charges,
    ...total,
    ...(summary.paid_by_points_price
      ? [
          {
            title: 'MyOrderDetails.paidByPoint',
            amount: summary.paid_by_points_price,
            points: summary.paid_by_points,
          } as const,
        ]
      : []),
    ...(Math.trunc(saving)
      ? [{ title: 'MyOrderDetails.totalSaving', isValue: true, amount: saving } as const]
      : []),
  ];
}
