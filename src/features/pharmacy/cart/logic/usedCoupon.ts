import type { ReportedCoupon } from '@/base/analytics/events/coupons';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';

interface Used extends ReportedCoupon {
  code: string;
}

let last: Used | undefined;
onSessionEnd(() => void (last = undefined));

export const rememberCoupon = (used: Used) => void (last = used);

/** The coupon of a cart for the reports, which also want to know how it came there. */
export function couponOf(cart: PharmacyCart): ReportedCoupon | undefined {
  const { coupon, couponDiscount: discount } = cartView(cart);
  if (!coupon) return undefined;
  const used = last?.code.toLowerCase() === coupon.toLowerCase() ? last : undefined;
  return { source: used?.source, isReferral: !!used?.isReferral, discount };
}
