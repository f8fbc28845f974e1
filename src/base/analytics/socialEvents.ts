import { Platform } from 'react-native';
import { FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { socialEvents } from '@/platform/analytics/socialEvents';
import { withPositionalArguments } from './eventTable';
import { catchAndLog } from './guard';

// Each name as iOS knows it, and as every other platform does.
type Pair = readonly [ios: string, other: string];

const names = {
  COMPLETED_REGISTRATION: ['FBSDKAppEventNameCompletedRegistration', 'EVENT_NAME_COMPLETED_REGISTRATION'],
  PROFILE_COMPLETION: ['FBSDKAppEventNameProfileCompletion', 'EVENT_NAME_PROFILE_COMPLETION'],
  VIEWED_CONTENT: ['FBSDKAppEventNameViewedContent', 'EVENT_NAME_VIEWED_CONTENT'],
  INITIATED_CHECKOUT: ['FBSDKAppEventNameInitiatedCheckoutTC', 'EVENT_NAME_INITIATED_CHECKOUT_TC'],
  ADDED_PAYMENT_INFO: ['FBSDKAppEventNameAddedPaymentInfo', 'EVENT_NAME_ADDED_PAYMENT_INFO'],
  CONFIRM_APPOINTMENT: ['FBSDKAppEventNameConfirmAppointment', 'EVENT_NAME_CONFIRM_APPOINTMENT'],
  VIEWED_CONTENT_PHARMACY: ['FBSDKAppEventNameViewedContentPharmacy', 'EVENT_NAME_VIEWED_CONTENT_PHARMACY'],
  ADD_TO_CART_PHARMACY: ['FBSDKAppEventNameAddToCartPharmacy', 'EVENT_NAME_ADD_TO_CART_PHARMACY'],
  ADDED_PAYMENT_INFO_PHARMACY: [
    'FBSDKAppEventAddedPaymentInfoPharmacy',
    'EVENT_NAME_ADDED_PAYMENT_INFO_PHARMACY',
  ],
  INITIATED_CHECKOUT_PHARMACY: [
    'FBSDKAppEventInitiatedCheckoutPharmacy',
    'EVENT_NAME_INITIATED_CHECKOUT_PHARMACY',
  ],
  PURCHASE_PHARMACY: ['FBSDKAppEventNamePurchasePharmacy', 'EVENT_NAME_PURCHASE_PHARMACY'],
  ADD_TO_WISHLIST_PHARMACY: ['FBSDKAppEventNameAddedToWishlist', 'EVENT_NAME_ADDED_TO_WISHLIST'],
  SPEND_CREDIT_PHARMACY: ['FBSDKAppEventNameSpentCredits', 'EVENT_NAME_SPENT_CREDITS'],
  VIEW_PACKAGE_DETAILS: ['FBSDKAppEventNameViewPackageDetails', 'EVENT_NAME_VIEW_PACKAGE_DETAILS'],
  PROCEED_TO_BUY_PACKAGE: ['FBSDKAppEventNameProceedToBuyPackage', 'EVENT_NAME_PROCEED_TO_BUY_PACKAGE'],
  PACKAGE_SOLD: ['FBSDKAppEventNamePackageSold', 'EVENT_NAME_PACKAGE_SOLD'],
  VIEW_CONTENT_TELE_CONSULTATION: [
    'FBSDKAppEventNameViewContentTeleconsult',
    'EVENT_NAME_VIEWED_CONTENT_TELECONSULT',
  ],
  ADD_TO_CART_DC: ['FBSDKAppEventNameAddToCardDC', 'EVENT_NAME_ADD_TO_CART_DC'],
} as const satisfies Record<string, Pair>;

/** @public Likewise, for pages outside this repository: each name under its own key. */
export const FB_EVENTS_NAMES: Readonly<Record<string, string>> = Object.freeze(
  Object.fromEntries(
    Object.entries(names).flatMap(([event, [ios, other]]) => [
      [`${event}_IOS`, ios],
      [`${event}_ANDROID`, other],
    ]),
  ),
);

/** @public An event in the words of the service itself. */
export const FBEvents = {
  logFBEvent: (name: string, params?: Record<string, Given | undefined>, value = 0) =>
    void catchAndLog(() => socialEvents.logEvent(name, params, value)),
};

const keys = {
  contentType: ['FBSDKAppEventParameterContentType', 'EVENT_PARAM_CONTENT_TYPE'],
  contentId: ['FBSDKAppEventParameterNameContentID', 'EVENT_PARAM_CONTENT_ID'],
  currency: ['FBSDKAppEventParameterNameCurrency', 'EVENT_PARAM_CURRENCY'],
  numItems: ['FBSDKAppEventParameterNameNumItems', 'EVENT_PARAM_NUM_ITEMS'],
  paymentInfo: ['FBSDKAppEventParameterNamePaymentInfoAvailable', 'EVENT_PARAM_PAYMENT_INFO_AVAILABLE'],
  success: ['FBSDKAppEventParameterNameSuccess', 'EVENT_PARAM_SUCCESS'],
  speciality: ['FBSDKAppEventParameterSpeciality', 'EVENT_PARAM_SPECIALITY'],
  doctorName: ['FBSDKAppEventParameterDoctorName', 'EVENT_PARAM_DOCTOR_NAME'],
  bookingMode: ['FBSDKAppEventParameterBookingMode', 'EVENT_PARAM_BOOKING_MODE'],
  // Content and cart events of consultations have their own iOS names for the three above.
  nameSpeciality: ['FBSDKAppEventParameterNameSpeciality', 'EVENT_PARAM_SPECIALITY'],
  nameDoctorName: ['FBSDKAppEventParameterNameDoctorName', 'EVENT_PARAM_DOCTOR_NAME'],
  nameBookingMode: ['FBSDKAppEventParameterNameBookingMode', 'EVENT_PARAM_BOOKING_MODE'],
  packageId: ['FBSDKAppEventParameterNamePackageId', 'EVENT_PARAM_PACKAGE_ID'],
  packageName: ['FBSDKAppEventParameterNamePackageName', 'EVENT_PARAM_PACKAGE_NAME'],
  clinicName: ['FBSDKAppEventParameterNameClinicName', 'EVENT_PARAM_CLINIC_NAME'],
} as const satisfies Record<string, Pair>;

type Key = keyof typeof keys;
type Given = string | number | null;

interface Options {
  /** Parameters that are always the same. */
  always?: Partial<Record<Key, Given>>;
  /** Stands in for what is missing. */
  missing?: Given;
}

const ofPlatform = (pair: Pair) => pair[Platform.OS === 'ios' ? 0 : 1];

/** An app event that takes these parameters by name, and "value", the amount by which it counts. */
const appEvent = <const Takes extends readonly (Key | 'value')[]>(
  event: keyof typeof names,
  takes: Takes,
  { always, missing }: Options = {},
) =>
  withPositionalArguments(
    takes,
    (given: { [Name in Takes[number]]?: Given } = {}) =>
      void catchAndLog(() => {
        const named = new Map<string, Given | undefined>(
          takes.map((name: Takes[number]) => [name, given[name]]),
        );
        const value = Number.parseFloat(String(named.get('value'))) || 0;
        named.delete('value');
        const parameters = [...Object.entries(always ?? {}), ...named].map(([name, held]) => [
          ofPlatform(keys[name as Key]),
          held ?? missing,
        ]);
        socialEvents.logEvent(
          ofPlatform(names[event]),
          parameters.length ? Object.fromEntries(parameters) : undefined,
          value,
        );
      }),
  );

/** The same for one that takes a few, in this order. */
function shortEvent<const Takes extends readonly (Key | 'value')[]>(
  event: keyof typeof names,
  takes: Takes,
  options?: Options,
) {
  const send = appEvent(event, takes, options);
  return (...given: { [Index in keyof Takes]?: Given }) =>
    send(Object.fromEntries(takes.map((name, index) => [name, given[index]])) as Parameters<typeof send>[0]);
}

const product = { always: { contentType: FB_CONSTANT.PRODUCT } };
const filled = { missing: '' };

export const fbAnalyticsCompleteRegistration = shortEvent('COMPLETED_REGISTRATION', []);
export const fbAnalyticsProfileCompletion = shortEvent('PROFILE_COMPLETION', []);
export const fbAnalyticsViewContent = shortEvent('VIEWED_CONTENT', []);

export const fbAnalyticsInitiateCheckoutTeleConsultation = shortEvent('INITIATED_CHECKOUT', [
  'speciality',
  'currency',
  'value',
]);
export const fbAnalyticsAddPaymentInfo = shortEvent('ADDED_PAYMENT_INFO', [
  'speciality',
  'doctorName',
  'bookingMode',
]);
export const fbAnalyticsConfirmAppointment = appEvent(
  'CONFIRM_APPOINTMENT',
  ['speciality', 'doctorName', 'bookingMode', 'currency', 'value'],
  filled,
);
/** @public */
export const fbAnalyticsViewContentTeleConsultation = shortEvent('VIEW_CONTENT_TELE_CONSULTATION', [
  'nameSpeciality',
  'nameDoctorName',
]);
export const fbAnalyticsAddToCartDC = appEvent('ADD_TO_CART_DC', [
  'nameBookingMode',
  'nameSpeciality',
  'currency',
  'value',
]);

const ofProduct = (event: keyof typeof names) =>
  shortEvent(event, ['contentId', 'currency', 'value'], product);

export const fbAnalyticsViewedContentPharmacy = ofProduct('VIEWED_CONTENT_PHARMACY');
export const fbAnalyticsAddToCartPharmacy = ofProduct('ADD_TO_CART_PHARMACY');
/** A changed quantity counts as an addition to the cart. */
export const fbAnalyticsUpdateProductQuantityPharmacy = ofProduct('ADD_TO_CART_PHARMACY');
export const fbAnalyticsAddToWishListPharmacy = ofProduct('ADD_TO_WISHLIST_PHARMACY');
export const fbAnalyticsSpendCreditPharmacy = ofProduct('SPEND_CREDIT_PHARMACY');
/** @public */
export const fbAnalyticsPurchasePharmacy = ofProduct('PURCHASE_PHARMACY');

/** @public */
export const fbAnalyticsAddedPaymentInfoPharmacy = shortEvent('ADDED_PAYMENT_INFO_PHARMACY', [
  'currency',
  'value',
]);
export const fbAnalyticsAddedPaymentSuccessPharmacy = shortEvent('ADDED_PAYMENT_INFO_PHARMACY', ['success']);
export const fbAnalyticsInitiatedCheckoutPharmacy = appEvent(
  'INITIATED_CHECKOUT_PHARMACY',
  ['currency', 'value', 'numItems', 'contentId'],
  { always: { ...product.always, paymentInfo: 0 } },
);

export const fbAnalyticsViewPackageDetails = appEvent(
  'VIEW_PACKAGE_DETAILS',
  ['packageId', 'packageName', 'currency', 'value'],
  filled,
);
export const fbAnalyticsProceedToBuyPackage = appEvent(
  'PROCEED_TO_BUY_PACKAGE',
  ['packageId', 'packageName', 'currency', 'value'],
  filled,
);
export const fbAnalyticsPackageSold = appEvent(
  'PACKAGE_SOLD',
  ['packageId', 'packageName', 'clinicName', 'currency', 'value'],
  filled,
);
