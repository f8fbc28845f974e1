/*
 * Declares the events of buying a package, from opening the checkout through the payment to the
 * answer of the server and the purchase. Most of them are tables of fields for `defineEvent`; the
 * booking's answer is a plain function, because it chooses between two events and may send none.
 * The functions in `packageItems` and `paymentTypes` derive prices, types and payment names.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { BOOLEAN_TEXT } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_PACKAGES, GA_PACKAGE_LIST_NAME } from '@/base/analytics/names/packageEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { SERVICE_TYPE } from '@/base/constants/appointments';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { createEvent } from '../events';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { getEcommerceItemObject } from '../items/consultationItems';
import {
  DEFAULT_PACKAGE_FACILITY_ID,
  DEFAULT_PACKAGE_FACILITY_NAME,
  packageDiscount,
  packageFacilityType,
  packagePrice,
  packageServiceCount,
  packageType,
  type ReportedPackage,
} from '../items/packageItems';
import type { AnalyticsEventParams } from '../params';
import { onlinePaymentType, paymentType } from '../paymentTypes';

const pellio_category = GA_SCREEN_VIEW.DOCTOR_CONSULT;
const currency = 'AED';
const checkout = {
  screen_name: GA_SCREEN_VIEW.PACKAGE_CHECKOUT,
  page_type: GA_SCREEN_VIEW.PACKAGE_PAGE,
} as const;

/**
 * The arguments that the functions in the tables below read. Values that are reached through a
 * `from` path aren't listed here.
 */
interface Params {
  item?: ReportedPackage;
  packageDetail?: ReportedPackage;
  /** The payment choice. */
  key?: string;
  hasFailed?: boolean;
}

/**
 * The price and the order value are both the net price. What the buyer pays after discounts is
 * reported separately, as the payment amount.
 */
export const analyticsBeginCheckoutPackage = defineEvent(GA_LOG_EVENT_PACKAGES.BEGIN_CHECKOUT_PACKAGE, {
  screen_name: GA_SCREEN_NAME.Package_Listing_Screen,
  referrer_page: { from: 'referrerPage' },
  page_type: GA_EVENT_PAGE_TYPE.PACKAGE_LISTING_PAGE,
  pellio_category,
  package_name: { from: 'packageDetail.name' },
  package_type: ({ packageDetail }: Params) => packageType(packageDetail),
  price: { from: 'packageDetail.netPrice' },
  promotion_discount: { from: 'packageDetail.savedAmount' },
  no_of_services: { from: 'packageDetail.packageContentSize' },
  package_id: { from: 'packageDetail.packageId' },
  facility_id: { from: 'selectedClinicItem.id' },
  facility_name: { from: 'selectedClinicItem.name' },
  // Capitalized in this event alone: 'hospital' is reported as 'Hospital' here and stays in lower
  // case when the booking is confirmed.
  facility_type: ({ packageDetail }: Params) => capitalizeFirstLetter(packageFacilityType(packageDetail)),
  payment_type: { from: 'paymentType' },
  payment_amount: { from: 'finalDiscountedAmount' },
  order_value: { from: 'packageDetail.netPrice' },
  currency,
  speciality: { from: 'packageDetail.speciality' },
});

export const analyticsPackagePaymentInfoInitiatedEvent = defineEvent(
  GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_INITIATED,
  {
    currency,
    screen_name: checkout.screen_name,
    pellio_category,
    // Translates the key of the payment choice into its reported name, for example
    // 'payviannewcards' into 'pay via new card'.
    payment_type: ({ key }: Params) => onlinePaymentType(key),
    page_type: checkout.page_type,
    payment_amount: { from: 'amount' },
  },
  { argumentNames: ['key', 'amount'] },
);

/**
 * Reports how the payment ended. Besides the positional order given here, the event also accepts a
 * single object with these names.
 */
export const analyticsPackageAddPaymentInfoEvent = withPositionalArguments(
  ['hasFailed', 'key', 'amount', 'screenName'],
  defineEvent(GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_STATUS, {
    currency,
    screen_name: { from: 'screenName' },
    pellio_category,
    payment_type: ({ key }: Params) => onlinePaymentType(key),
    // A missing flag counts as success, and the two error fields below then stay undefined.
    payment_status: ({ hasFailed }: Params) => (hasFailed ? 'failure' : 'successful'),
    payment_amount: { from: 'amount' },
    error: ({ hasFailed }: Params) => (hasFailed ? 'Payment could not be processed' : undefined),
    err_type: ({ hasFailed }: Params) => (hasFailed ? 'API error' : undefined),
  }),
);

/**
 * The key is reported as it is, without the translation used by the events above, so
 * 'payviannewcards' stays unchanged.
 */
export const analyticsPackagePaymentFailed = defineEvent(
  GA_LOG_EVENT_PACKAGES.paymentCancelledOrFailed,
  {
    purchase_type: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
    service_type: SERVICE_TYPE.PACKAGE,
    payment_type: { from: 'key' },
  },
  { argumentNames: ['key'] },
);

/** The booking is sent, with a payment choice. */
export const analyticsConfirmPackageClickEvent = withPositionalArguments(
  ['referrer', 'item', 'facility', 'key', 'amount', 'promotion'],
  defineEvent(GA_LOG_EVENT_PACKAGES.CONFIRM_PACKAGE_CLICK, {
    ...checkout,
    referrer_page: { from: 'referrer', lower: true },
    package_name: { from: 'item.name' },
    // If the item doesn't say whether collection at home is allowed, no type is reported. A flag
    // of false is an answer and still goes to `packageType`.
    package_type: ({ item }: Params) =>
      item?.isHomeSampleCollectionAllowed === undefined ? undefined : packageType(item),
    // This can differ from the order value below, which is the plain `netPrice`. An item with a
    // net price of 0 and a payable amount of 120 reports a price of 120 and an order value of 0.
    price: ({ item }: Params) => packagePrice(item),
    promotion_discount: ({ item }: Params) => packageDiscount(item),
    no_of_services: ({ item }: Params) => packageServiceCount(item),
    // Reported as text: 7 becomes '7', and a missing ID becomes an empty text.
    package_id: ({ item }: Params) => String(item?.packageId ?? ''),
    facility_id: {
      from: 'facility.facilityId',
      or: { from: 'facility.id', or: DEFAULT_PACKAGE_FACILITY_ID },
    },
    facility_name: {
      from: 'facility.name',
      or: { from: 'facility.facilityName', or: DEFAULT_PACKAGE_FACILITY_NAME },
    },
    facility_type: ({ item }: Params) => packageFacilityType(item),
    pellio_category,
    payment_type: ({ key }: Params) => paymentType(key),
    payment_amount: { from: 'amount' },
    order_value: { from: 'item.netPrice' },
    promotion_applied: { from: 'promotion' },
    currency,
    secure_points_earned: { from: 'item.securePoints' },
    speciality: { from: 'item.speciality' },
  }),
);

/** The server has answered the booking. A refusal contains an `error`. Network errors aren't reported. */
export function analyticsPackageBookEvent(booking?: AnalyticsEventParams) {
  // Both conditions are needed. A booking that has this `err_type` but no `error` is still
  // reported, as a successful one.
  if (booking?.error && booking.err_type === ERROR_ANALYTICS.NETWORK) return;
  const { PACKAGE_BOOKING, PACKAGE_BOOKING_ERROR } = GA_LOG_EVENT_PACKAGES;
  // The event isn't awaited, so the caller continues at once. `payment_type` must follow the
  // spread, because it replaces the raw key in `booking` with its reported name, such as 'pay at
  // hospital' for 'payathospital'. Callers therefore pass the untranslated key.
  void createEvent(booking?.error ? PACKAGE_BOOKING_ERROR : PACKAGE_BOOKING, {
    ...booking,
    payment_type: paymentType(booking?.payment_type as string),
  });
}

interface BoughtPackage {
  packageId?: string | number;
  packageName?: string;
  netPrice?: number | string;
}

/**
 * Reports a paid package as a purchase with a single item. The net price serves both as the item's
 * price and as the value of the purchase.
 */
export const analyticsPurchasePackageEvent = defineEvent(GA_LOG_EVENT_CHECKOUT.PURCHASE, {
  // The cast changes only the type: a numeric ID such as 7 is still the number 7 in the event.
  items: ({ packageId, packageName, netPrice }: BoughtPackage) => [
    getEcommerceItemObject({
      id: packageId as string,
      name: packageName,
      listName: GA_PACKAGE_LIST_NAME,
      price: netPrice,
    }),
  ],
  currency,
  transaction_id: { from: 'transactionId' },
  booking_id: { from: 'bookingId' },
  value: { from: 'netPrice' },
  coupon: '',
  shipping: 0,
  tax: 0,
  loyalty_points_used: '',
  purchase_type: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
  service_type: SERVICE_TYPE.PACKAGE,
  payment_type: { from: 'paymentType' },
  screen_name: { from: 'screenName' },
  page_type: { from: 'pageType' },
  secure_points_used: BOOLEAN_TEXT.FALSE,
});
