import type { TextKey } from '@/base/texts/text';
import type { Order } from '../../data/order';
import { totalOf } from './orderMoney';

/** A line in the summary of an order's price. */
export interface SummaryRow {
  /** A text of the app, or the service's own text. */
  title: TextKey | { text: string };
  /** Undefined while the amount is unknown, for example for a prescription on paper. */
  amount?: number;
  /** The amount before a discount, which is shown struck through. */
  previousAmount?: number;
  /** The number of points, if this amount was paid with points. */
  points?: number;
  coupon?: string;
  /** The amount is a deduction. */
  isDeduction?: boolean;
  /** The line is the total. */
  isTotal?: boolean;
  /** The explanation of a charge. */
  explanation?: string;
  /** This is the value of the products, or the savings. The shop has an explanation for both. */
  hasShopExplanation?: boolean;
}

const FLASH_CHARGE = 'Flash Delivery Charge';

interface Options {
  isFlashEnabled: boolean;
  /** Each discount has its own row, including the coupon. */
  hasBreakdown: boolean;
}

/** The rows of the summary: price, deductions, charges and total, then the payment with points and the savings. */
export function getSummaryRows(order: Order, { isFlashEnabled, hasBreakdown }: Options): SummaryRow[] {
  const { order_summary: summary, line_details: lines = [], discounts = [] } = order;
  const amount = totalOf(order);
  const total: SummaryRow[] = amount ? [{ title: 'MyOrderDetails.total', amount, isTotal: true }] : [];
  if (!summary) return total;
  const { order_value = 0, list_order_value } = summary;
  const getDeduction = (title: TextKey, amount: number, coupon?: string): SummaryRow[] =>
    amount ? [{ title, amount, coupon, isDeduction: true }] : [];
  const reductions = hasBreakdown
    ? discounts.flatMap(({ value, coupon_code }) =>
        getDeduction(
          coupon_code ? 'MyOrderDetails.couponDiscount' : 'MyOrderDetails.discount',
          value,
          coupon_code,
        ),
      )
    : getDeduction('MyOrderDetails.couponDiscount', Number(summary.coupon_discount), summary.coupon_name);
  const charges = lines.length
    ? lines
        .filter(({ name }) => isFlashEnabled || name !== FLASH_CHARGE)
        .map(({ name, price, tooltipEnabled, tooltipText }) => ({
          title: { text: name },
          amount: price,
          explanation: tooltipEnabled ? tooltipText : undefined,
        }))
    : (summary.charges ?? []).map(({ name, value }) => ({
        title: { text: name },
        amount: Math.max(value, 0),
      }));
  const saving = Number(summary.total_saving);
  return [
    {
      title: 'MyOrderDetails.orderValue',
      hasShopExplanation: true,
      amount: order_value || undefined,
      ...(list_order_value && list_order_value !== order_value && { previousAmount: list_order_value }),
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
      ? [{ title: 'MyOrderDetails.totalSaving', hasShopExplanation: true, amount: saving } as const]
      : []),
  ];
}
