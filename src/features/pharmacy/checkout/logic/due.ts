import { toHundredths } from '@/base/analytics/items/item';
import { cartTotal, type PaymentOption, type PharmacyCart } from '../../data/pharmacyCart';

/** The fee for a payment option. */
export const optionFee = (option?: PaymentOption) => Number(option?.fee?.amount ?? 0);

/**
 * Divides a cart's total between points and the payment option. `balance` is the value of the points, or 0 if they
 * aren't used. Returns undefined if the total isn't known yet.
 */
export function splitTotal(cart: Pick<PharmacyCart, 'total'>, option?: PaymentOption, balance = 0) {
  const total = cartTotal(cart);
  if (total === undefined) return undefined;
  const payable = toHundredths(total + optionFee(option));
  const points = toHundredths(Math.max(0, Math.min(payable, balance)));
  return { payable, points, due: toHundredths(payable - points) };
}
export type AmountsDue = NonNullable<ReturnType<typeof splitTotal>>;
