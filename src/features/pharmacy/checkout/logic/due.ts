import { toHundredths } from '@/base/analytics/items/item';
import type { PaymentOption, PharmacyCart } from '../../data/pharmacyCart';

/** What paying this way costs beside the cart. */
export const feeOf = (option?: PaymentOption) => Number(option?.fee?.amount ?? 0);

/** How a cart's total is shared out: points first, the rest in the chosen way. `balance` is what points are worth, if any are to pay. */
export function whatIsDue({ total = 0 }: Pick<PharmacyCart, 'total'>, option?: PaymentOption, balance = 0) {
  const payable = toHundredths(Number(total) + feeOf(option));
  const points = toHundredths(Math.max(0, Math.min(payable, balance)));
  return { payable, points, due: toHundredths(payable - points) };
}
export type Due = ReturnType<typeof whatIsDue>;
