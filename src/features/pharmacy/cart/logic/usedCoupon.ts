import { analyticsCouponApplied, couponFields, type ReportedCoupon } from '@/base/analytics/events/coupons';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { UserManager } from '@/base/store/singletons/userManager';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import type { AnalyticsContext } from '../../shared/surroundings';

interface Used extends ReportedCoupon {
  code: string;
  isReported?: boolean;
}

let last: Used | undefined;
export const rememberCoupon = (used: Used) => void (last = used);
/** The coupon with which a cart was seen last. */
let seen: { cartId: string; code: string; isMissed?: boolean } | undefined;
/** Somebody removes it: then nobody wonders where it is. */
export const letGoOfCoupon = () => void (seen = undefined);
export function forgetCoupon() {
  last = undefined;
  letGoOfCoupon();
  UserManager.getInstance().setCouponAnalyticsData({});
}
onSessionEnd(forgetCoupon);

const usedIn = (coupon: string) => (last?.code.toLowerCase() === coupon.toLowerCase() ? last : undefined);

export function seeCoupon(cart: PharmacyCart) {
  const { coupon: code } = cartView(cart);
  if (code) seen = { cartId: cart.cart_id, code };
}

/** The coupon that this cart has lost, though nobody has removed it. */
export const lostCoupon = (cart: PharmacyCart) =>
  !cartView(cart).coupon && seen?.cartId === cart.cart_id ? seen.code : undefined;

/** Whether nobody has been told yet. Asked once: the coupon's own place goes on saying it. */
export function isNewLoss() {
  if (!seen || seen.isMissed) return false;
  return (seen.isMissed = true);
}

/** The coupon of a cart for the reports, which also want to know how it came there. */
export function couponOf(cart: PharmacyCart): ReportedCoupon | undefined {
  const { coupon, couponDiscount: discount } = cartView(cart);
  if (!coupon) return undefined;
  const used = usedIn(coupon);
  return { source: used?.source, isReferral: !!used?.isReferral, discount };
}

/** Reports a coupon once, with the first cart that has its price: the answer to the coupon itself doesn't. */
export function reportCoupon(cart: PharmacyCart, page: AnalyticsContext['page']) {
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
