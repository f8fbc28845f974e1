import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { getLocalizedText } from '@/base/texts/text';
import { defineComputedEvent } from '../eventTable';
import type { ReportedCart } from '../items/deliveries';
import type { AnalyticsEventParams } from '../params';

type Page = Pick<AnalyticsEventParams, 'screen_name' | 'page_type'>;
type Cart = ReportedCart & { total_discount?: number | string };

export interface ReportedCoupon {
  isReferral: boolean;
  /** Where it was chosen; "" for a code that was typed. */
  source?: 'coupon card' | 'coupon list popup' | '';
  /** What it takes off. */
  discount?: number;
}

export const couponFields = (coupon?: ReportedCoupon) =>
  coupon && {
    coupon_applied_type: coupon.source,
    coupon_discount: coupon.discount,
    coupon_type: coupon.isReferral ? 'referral coupon' : 'regular coupon',
  };

const guestPage = { screen_name: 'guest checkout', page_type: 'guest checkout page' };

const about = ({ screen_name, page_type }: Page) => ({
  screen_name,
  page_type,
  pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
  // The reports know no other.
  currency: getLocalizedText('GaPharmacy.AED'),
});

export const analyticsCouponApplied = defineComputedEvent(
  GA_LOG_EVENT_CHECKOUT.APPLY_COUPON,
  (page: Page, cart: Cart, coupon?: ReportedCoupon) => ({
    ...about(page),
    currency: cart.currency,
    ...couponFields(coupon),
    coupon_name: cart.coupon_code ?? '',
    total_discount: cart.total_discount,
    order_value: cart.sub_total,
    order_value_before_promotion: cart.sub_total,
    payment_amount: cart.total,
  }),
);

interface Refused {
  page: Page;
  cart: Cart;
  tried: ReportedCoupon & { code: string };
  error: string;
}

export const analyticsCouponRefused = defineComputedEvent(
  'coupon_error',
  ({ page, cart, tried, error }: Refused) => ({
    ...about(page),
    coupon_name: tried.code,
    error,
    err_type: 'api',
    ...couponFields(tried),
    order_value: cart.sub_total,
    payment_amount: cart.total,
  }),
);

/** `cart` is as it was before. A guest has no page here: theirs goes by one name. */
export const analyticsCouponRemoved = defineComputedEvent(
  GA_LOG_EVENT_CHECKOUT.REMOVE_COUPON,
  (page: Page | undefined, cart: Cart, coupon?: ReportedCoupon) => ({
    ...about(page ?? guestPage),
    ...couponFields(coupon),
    coupon_name: cart.coupon_code ?? '',
  }),
);
