import { toHundredths } from '@/base/analytics/items/item';
import type { PaymentOption, PharmacyCart } from '../../data/pharmacyCart';

/** The fee for this way to pay. */
export const optionFee = (option?: PaymentOption) => Number(option?.fee?.amount ?? 0);

/**
 * Divides a cart's total between points and the chosen way to pay. `balance` is the worth of the points, or 0 if they
 * aren't used.
 */
export function whatIsDue({ total = 0 }: Pick<PharmacyCart, 'total'>, option?: PaymentOption, balance = 0) {
  const payable = toHundredths(Number(total) + optionFee(option));
  const points = toHundredths(Math.max(0, Math.min(payable, balance)));
  return { payable, points, due: toHundredths(payable - points) };
}
export type Due = ReturnType<typeof whatIsDue>;
