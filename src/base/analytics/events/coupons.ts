import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { getLocalizedText } from '@/base/texts/text';
import { defineComputedEvent } from '../eventTable';
import type { ReportedCart } from '../items/deliveries';
import type { AnalyticsEventParams } from '../params';

type Page = Pick<AnalyticsEventParams, 'screen_name' | 'page_type'>;
type Cart = ReportedCart & { total_discount?: number | string };

export interface ReportedCoupon {
  /** If it is missing, the cart has the code. */
  code?: string;
  isReferral: boolean;
  /** Where the buyer chose the coupon; "" for a typed code. */
  source?: 'coupon card' | 'coupon list popup' | '';
  /** The amount that the coupon takes off the price. */
  discount?: number;
}

export const couponFields = (coupon?: ReportedCoupon) =>
  coupon && {
    coupon_applied_type: coupon.source,
    coupon_discount: coupon.discount,
    coupon_type: coupon.isReferral ? 'referral coupon' : 'regular coupon',
  };

const guestPage = { screen_name: 'guest checkout', page_type: 'guest checkout page' };

const pageFields = ({ screen_name, page_type }: Page) => ({
  screen_name,
  page_type,
  pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
  // For other markets, `updateCurrency` replaces this currency.
  currency: getLocalizedText('GaPharmacy.AED'),
});

export const analyticsCouponApplied = defineComputedEvent(
  GA_LOG_EVENT_CHECKOUT.APPLY_COUPON,
  (page: Page, cart: Cart, coupon?: ReportedCoupon) => ({
    ...pageFields(page),
    currency: cart.currency,
    ...couponFields(coupon),
    coupon_name: coupon?.code ?? cart.coupon_code ?? '',
    total_discount: cart.total_discount,
    order_value: cart.sub_total,
    order_value_before_promotion: cart.sub_total,
    payment_amount: cart.total,
  }),
);

interface RefusedCoupon {
  page: Page;
  cart: Cart;
  coupon: ReportedCoupon & { code: string };
  error: string;
}

export const analyticsCouponRefused = defineComputedEvent(
  'coupon_error',
  ({ page, cart, coupon, error }: RefusedCoupon) => ({
    ...pageFields(page),
    coupon_name: coupon.code,
    error,
    err_type: 'api',
    ...couponFields(coupon),
    order_value: cart.sub_total,
    payment_amount: cart.total,
  }),
);

/** `cart` is the cart before the coupon was removed. Guests have no page here, so they share one page name. */
export const analyticsCouponRemoved = defineComputedEvent(
  GA_LOG_EVENT_CHECKOUT.REMOVE_COUPON,
  (page: Page | undefined, cart: Cart, coupon?: ReportedCoupon) => ({
    ...pageFields(page ?? guestPage),
    ...couponFields(coupon),
    coupon_name: coupon?.code ?? cart.coupon_code ?? '',
  }),
);
