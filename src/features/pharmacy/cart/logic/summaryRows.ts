import { toHundredths } from '@/base/analytics/items/item';
import type { TextKey, useText } from '@/base/texts/text';
import type { SummaryRow } from '@/components/money/PaymentSummaryView';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import type { CartView } from '../../shared/cartView';

const charges: [code: string, label: TextKey][] = [
  ['flashDeliveryCharge', 'OrderSummary.flash'],
  ['expressDeliveryCharge', 'OrderSummary.express'],
  ['standardDeliveryCharge', 'OrderSummary.standard'],
  ['rxDeliveryCharge', 'OrderSummary.prescription'],
  ['serviceFee', 'OrderSummary.service'],
  ['tax', 'OrderSummary.tax'],
];

interface Payment {
  /** The fee for cash on delivery. */
  fee?: number;
  points?: number;
  /** Undefined until the amount is known. */
  due?: number;
}

/** The rows that explain the price of a cart. `isDetailed` shows the coupon separately from other discounts. */
export function summaryRows(
  t: ReturnType<typeof useText>,
  cart: PharmacyCart,
  { charge, hasCharge, coupon, couponDiscount }: CartView,
  isDetailed: boolean,
  { fee = 0, points = 0, due }: Payment = { due: cartTotal(cart) },
): SummaryRow[] {
  const discounts = Number(cart.total_discount ?? 0);
  const separateDiscount = isDetailed ? couponDiscount : 0;
  const optional = (value: number, row: Omit<SummaryRow, 'value'>) => (value > 0 ? [{ ...row, value }] : []);
  const rest = toHundredths(discounts - separateDiscount);
  const products = cartTotal({ total: cart.sub_total });
  return [
    // If only the total is known, the price of the products won't be calculated any more.
    ...(products === undefined && due !== undefined
      ? []
      : [{ label: t('OrderSummary.products'), value: products, isSum: true }]),
    ...optional(rest, { label: t('OrderSummary.reductions'), isDiscount: true }),
    ...optional(separateDiscount, {
      label: t('MyOrderDetails.couponDiscount'),
      detail: coupon,
      isDiscount: true,
    }),
    ...charges
      .filter(([code]) => hasCharge(code))
      .map(([code, label]) => ({ label: t(label), value: charge(code) })),
    ...optional(fee, { label: t('OrderSummary.cash') }),
    ...optional(points, { label: t('MyOrderDetails.paidByPoint'), isPoints: true }),
    { label: t('Checkout.ToBePaid'), value: due, isSum: true, isBold: true },
  ];
}
