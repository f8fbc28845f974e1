import { analyticsCouponApplied, couponFields, type ReportedCoupon } from '@/base/analytics/events/coupons';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { UserManager } from '@/base/store/singletons/userManager';
import type { PharmacyCart } from '../../data/pharmacyCart';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { cartView } from '../../shared/cartView';

interface UsedCoupon extends ReportedCoupon {
  code: string;
  isReported?: boolean;
}

let lastUsed: UsedCoupon | undefined;
export const rememberCoupon = (used: UsedCoupon) => void (lastUsed = used);
/** The coupon that was last seen in a cart. */
let seenCoupon: { cartId: string; code: string; isLossShown?: boolean } | undefined;
/** Called when the user removes the coupon, so that the app doesn't report it as lost. */
export const forgetSeenCoupon = () => void (seenCoupon = undefined);
export function forgetCoupon() {
  lastUsed = undefined;
  forgetSeenCoupon();
  UserManager.getInstance().setCouponAnalyticsData({});
}
onSessionEnd(forgetCoupon);

const usedIn = (coupon: string) =>
  lastUsed?.code.toLowerCase() === coupon.toLowerCase() ? lastUsed : undefined;

export function rememberSeenCoupon(cart: PharmacyCart) {
  const { coupon: code } = cartView(cart);
  if (code) seenCoupon = { cartId: cart.cart_id, code };
}

/** The coupon that this cart no longer has, although the user hasn't removed it. */
export const lostCoupon = (cart: PharmacyCart) =>
  seenCoupon?.cartId === cart.cart_id && !cartView(cart).coupon ? seenCoupon?.code : undefined;

/** Whether the user hasn't been told about the loss yet. True only once, since the coupon section keeps showing it. */
export function isFirstLossNotice() {
  if (!seenCoupon || seenCoupon.isLossShown) return false;
  return (seenCoupon.isLossShown = true);
}

/** The coupon of a cart for the reports, with the way in which it was applied. */
export function couponOf(cart: PharmacyCart): ReportedCoupon | undefined {
  const { coupon, couponDiscount: discount } = cartView(cart);
  if (!coupon) return undefined;
  const used = usedIn(coupon);
  return { code: coupon, source: used?.source, isReferral: !!used?.isReferral, discount };
}

/** Reports a coupon once, with the first cart that contains its discount: the answer to the coupon request doesn't. */
export function reportCoupon(cart: PharmacyCart, page: AnalyticsContext['page']) {
  const used = usedIn(cartView(cart).coupon);
  if (!used || used.isReported) return;
  used.isReported = true;
  const coupon = couponOf(cart);
  analyticsCouponApplied(page, cart, coupon);
  const { screen_name, page_type } = page;
  const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;
  const reportedFields = { ...couponFields(coupon), screen_name, page_type, pellio_category };
  UserManager.getInstance().setCouponAnalyticsData(reportedFields);
}
