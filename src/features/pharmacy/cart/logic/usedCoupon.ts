import { analyticsCouponApplied, couponFields, type ReportedCoupon } from '@/base/analytics/events/coupons';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { UserManager } from '@/base/store/singletons/userManager';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import type { Surroundings } from '../../shared/surroundings';

interface Used extends ReportedCoupon {
  code: string;
  isReported?: boolean;
}

let last: Used | undefined;
export const rememberCoupon = (used: Used) => void (last = used);
export function forgetCoupon() {
  last = undefined;
  UserManager.getInstance().setCouponAnalyticsData({});
}
onSessionEnd(forgetCoupon);

const usedIn = (coupon: string) => (last?.code.toLowerCase() === coupon.toLowerCase() ? last : undefined);

/** The coupon of a cart for the reports, which also want to know how it came there. */
export function couponOf(cart: PharmacyCart): ReportedCoupon | undefined {
  const { coupon, couponDiscount: discount } = cartView(cart);
  if (!coupon) return undefined;
  const used = usedIn(coupon);
  return { source: used?.source, isReferral: !!used?.isReferral, discount };
}

/** Reports a coupon once, with the first cart that has its price: the answer to the coupon itself doesn't. */
export function reportCoupon(cart: PharmacyCart, page: Surroundings['page']) {
  const used = usedIn(cartView(cart).coupon);
  if (!used || used.isReported) return;
  used.isReported = true;
  const coupon = couponOf(cart);
  analyticsCouponApplied(page, cart, coupon);
  const { screen_name, page_type } = page;
  const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;
  const told = { ...couponFields(coupon), screen_name, page_type, pellio_category };
  UserManager.getInstance().setCouponAnalyticsData(told);
}
