/*
 * Reports coupons that were applied, refused or removed, and supplies the coupon fields for the
 * report on an order. How a coupon was chosen isn't read from the cart, so reportApplied keeps the
 * last use in a module variable, where couponOf finds it later. It stays there until another
 * coupon is reported as applied or the session ends.
 */
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import type { Surroundings } from '../../shared/surroundings';

/** Where a coupon was chosen; "" for a code that was typed. */
export type CouponSource = 'coupon card' | 'coupon list popup' | '';

interface Used {
  code: string;
  isReferral: boolean;
  source: CouponSource;
}

const typeOf = (isReferral: boolean) => (isReferral ? 'referral coupon' : 'regular coupon');
const about = ({ screen_name, page_type }: Surroundings['page']) => ({
  screen_name,
  page_type,
  pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
  // Reports always have this currency.
  currency: getLocalizedText('GaPharmacy.AED'),
});
const guestPage = { screen_name: 'guest checkout', page_type: 'guest checkout page' };

let last: Used | undefined;
onSessionEnd(() => void (last = undefined));

/** The coupon's fields in the report on an order. */
export const couponOf = (cart: PharmacyCart) => {
  const { coupon, couponDiscount } = cartView(cart);
  if (!coupon) return undefined;
  // Capital letters don't matter here: a remembered "save10" belongs to a cart with "SAVE10". If
  // the codes differ or nothing is remembered, the source is undefined and the type is 'regular
  // coupon'.
  const used = last?.code.toLowerCase() === coupon.toLowerCase() ? last : undefined;
  return {
    coupon_applied_type: used?.source,
    coupon_discount: couponDiscount,
    coupon_type: typeOf(!!used?.isReferral),
  };
};

export function reportApplied(page: Surroundings['page'], cart: PharmacyCart, used: Used) {
  // Must come before couponOf below, which reads it for the source and type of this coupon. The
  // cart has to contain the coupon already, or couponOf returns undefined and its fields are
  // absent from the event.
  last = used;
  void createEvent(GA_LOG_EVENT_CHECKOUT.APPLY_COUPON, {
    ...about(page),
    currency: cart.currency,
    ...couponOf(cart),
    coupon_name: cartView(cart).coupon,
    total_discount: cart.total_discount,
    order_value: cart.sub_total,
    order_value_before_promotion: cart.sub_total,
    payment_amount: cart.total,
  });
}

/**
 * Type and source come from the attempt itself and `last` stays untouched, since it may still
 * describe the coupon that is in the cart.
 */
export const reportRefused = (page: Surroundings['page'], cart: PharmacyCart, tried: Used, error: string) =>
  void createEvent('coupon_error', {
    ...about(page),
    coupon_name: tried.code,
    error,
    err_type: 'api',
    coupon_type: typeOf(tried.isReferral),
    coupon_applied_type: tried.source,
    order_value: cart.sub_total,
    payment_amount: cart.total,
  });

/** `cart` is as it was before. */
export const reportRemoved = (page: Surroundings['page'], cart: PharmacyCart) =>
  void createEvent(GA_LOG_EVENT_CHECKOUT.REMOVE_COUPON, {
    ...about(store.getState().userReducer.loggedInUser.userId ? page : guestPage),
    ...couponOf(cart),
    coupon_name: cartView(cart).coupon,
  });
