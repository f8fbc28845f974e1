/*
 * Reports app events to the social network's SDK, which knows events and parameters by different
 * names on iOS and elsewhere. Two tables map the app's own keys to these names.
 * `defineSocialEvent` ties an event to the parameters it accepts when the module loads; each later
 * call picks the arguments, splits off the amount, translates the names and sends the event inside
 * `catchAndLog`. `definePositionalEvent` puts a positional signature on top of that. The exported
 * functions return nothing that callers could wait for.
 */
import { Platform } from 'react-native';
import { FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { socialEvents } from '@/platform/analytics/socialEvents';
import { withPositionalArguments } from './eventTable';
import { catchAndLog } from './guard';

// Each name as it is on iOS, and on all other platforms.
type PlatformNames = readonly [ios: string, other: string];

/**
 * The iOS name comes first in each pair. The keys also form the public names below: `PACKAGE_SOLD`
 * yields `PACKAGE_SOLD_IOS` and `PACKAGE_SOLD_ANDROID`, so renaming a key changes what outside
 * pages read. The names follow no single pattern and have to be written out.
 */
const eventNames = {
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
} as const satisfies Record<string, PlatformNames>;

/** @public Pages outside this repository read each platform's name of an event under a key of its own. */
export const FB_EVENTS_NAMES: Readonly<Record<string, string>> = Object.freeze(
  Object.fromEntries(
    Object.entries(eventNames).flatMap(([event, [ios, other]]) => [
      [`${event}_IOS`, ios],
      [`${event}_ANDROID`, other],
    ]),
  ),
);

/** @public Sends an event under the name that the service itself uses. */
export const FBEvents = {
  // The name goes out as given, without a lookup in the tables, so the caller has to choose the
  // one for the platform. Without a `value` the amount is 0.
  logFBEvent: (name: string, params?: Record<string, Value | undefined>, value = 0) =>
    void catchAndLog(() => socialEvents.logEvent(name, params, value)),
};

/**
 * Outside iOS, `speciality` and `nameSpeciality` have the same name, as do the other two such
 * pairs. An event that declared both of a pair would keep only the later value there.
 */
const parameterNames = {
  contentType: ['FBSDKAppEventParameterContentType', 'EVENT_PARAM_CONTENT_TYPE'],
  contentId: ['FBSDKAppEventParameterNameContentID', 'EVENT_PARAM_CONTENT_ID'],
  currency: ['FBSDKAppEventParameterNameCurrency', 'EVENT_PARAM_CURRENCY'],
  numItems: ['FBSDKAppEventParameterNameNumItems', 'EVENT_PARAM_NUM_ITEMS'],
  paymentInfo: ['FBSDKAppEventParameterNamePaymentInfoAvailable', 'EVENT_PARAM_PAYMENT_INFO_AVAILABLE'],
  success: ['FBSDKAppEventParameterNameSuccess', 'EVENT_PARAM_SUCCESS'],
  speciality: ['FBSDKAppEventParameterSpeciality', 'EVENT_PARAM_SPECIALITY'],
  doctorName: ['FBSDKAppEventParameterDoctorName', 'EVENT_PARAM_DOCTOR_NAME'],
  bookingMode: ['FBSDKAppEventParameterBookingMode', 'EVENT_PARAM_BOOKING_MODE'],
  // On iOS, content and cart events of consultations have other names for the three parameters above.
  nameSpeciality: ['FBSDKAppEventParameterNameSpeciality', 'EVENT_PARAM_SPECIALITY'],
  nameDoctorName: ['FBSDKAppEventParameterNameDoctorName', 'EVENT_PARAM_DOCTOR_NAME'],
  nameBookingMode: ['FBSDKAppEventParameterNameBookingMode', 'EVENT_PARAM_BOOKING_MODE'],
  packageId: ['FBSDKAppEventParameterNamePackageId', 'EVENT_PARAM_PACKAGE_ID'],
  packageName: ['FBSDKAppEventParameterNamePackageName', 'EVENT_PARAM_PACKAGE_NAME'],
  clinicName: ['FBSDKAppEventParameterNameClinicName', 'EVENT_PARAM_CLINIC_NAME'],
} as const satisfies Record<string, PlatformNames>;

/**
 * Derived from the table, so a new row can be used in event definitions at once. 'value' has no
 * row, which is why the definitions add it to the type separately.
 */
type ParameterKey = keyof typeof parameterNames;
/**
 * A null counts as missing when an event is built; 0 and '' are real values.
 */
type Value = string | number | null;

/**
 * Neither option affects the amount, which is taken out before the parameters are built.
 */
interface Options {
  /** Parameters whose value is always the same. */
  fixedParameters?: Partial<Record<ParameterKey, Value>>;
  /** The value of parameters that the caller leaves out. */
  defaultValue?: Value;
}

/**
 * For `currency` this gives 'FBSDKAppEventParameterNameCurrency' on iOS and 'EVENT_PARAM_CURRENCY'
 * on Android.
 */
const nameOnPlatform = (pair: PlatformNames) => pair[Platform.OS === 'ios' ? 0 : 1];

/** Declares an event that takes these parameters by name. `value` is the amount that the event is worth. */
const defineSocialEvent = <const Names extends readonly (ParameterKey | 'value')[]>(
  event: keyof typeof eventNames,
  argumentNames: Names,
  { fixedParameters, defaultValue }: Options = {},
) =>
  withPositionalArguments(
    argumentNames,
    (args: { [Name in Names[number]]?: Value } = {}) =>
      void catchAndLog(() => {
        // Goes through the declared names and not through `args`, so undeclared properties are
        // dropped and missing ones are entered as undefined.
        const named = new Map<string, Value | undefined>(
          argumentNames.map((name: Names[number]) => [name, args[name]]),
        );
        // Amounts may come as texts: '49.50' becomes 49.5. A missing, null or unreadable amount
        // gives NaN, which turns into 0, so the SDK gets a number in these cases too.
        const value = Number.parseFloat(String(named.get('value'))) || 0;
        // Has to come after the amount is read and before the names are translated. 'value' has no
        // row in `parameterNames`, so the lookup below would throw and the event wouldn't be sent.
        named.delete('value');
        // Fixed parameters come first, so a caller's argument of the same name would replace them.
        // The default fills in for null and undefined only; without a default, the name stays with
        // the value undefined.
        const parameters = [...Object.entries(fixedParameters ?? {}), ...named].map(
          ([name, parameterValue]) => [
            nameOnPlatform(parameterNames[name as ParameterKey]),
            parameterValue ?? defaultValue,
          ],
        );
        // On Android, `fbAnalyticsViewPackageDetails` with the package id 'P7' and the value '250'
        // sends the id 'P7', a blank name, a blank currency and the amount 250. An event that
        // declares no parameters besides the amount passes undefined in place of an empty record.
        socialEvents.logEvent(
          nameOnPlatform(eventNames[event]),
          parameters.length ? Object.fromEntries(parameters) : undefined,
          value,
        );
      }),
  );

/** Like `defineSocialEvent`, for an event with few parameters, which callers pass by position. */
function definePositionalEvent<const Names extends readonly (ParameterKey | 'value')[]>(
  event: keyof typeof eventNames,
  argumentNames: Names,
  options?: Options,
) {
  // Built once for each definition, not on every call.
  const send = defineSocialEvent(event, argumentNames, options);
  // Pairs arguments with names by index, so the order in `argumentNames` is the signature. As all
  // arguments share one type, reordering the names would assign callers' values wrongly without a
  // type error. Missing arguments become undefined, and surplus ones are ignored.
  return (...args: { [Index in keyof Names]?: Value }) =>
    send(
      Object.fromEntries(argumentNames.map((name, index) => [name, args[index]])) as Parameters<
        typeof send
      >[0],
    );
}

/**
 * Also spread into the checkout event further down, so a change here reaches that one as well.
 */
const productParameters = { fixedParameters: { contentType: FB_CONSTANT.PRODUCT } };
/**
 * Sends '' where the caller has no value, so that the parameter still arrives with a text.
 */
const blankIfMissing = { defaultValue: '' };

/**
 * With no names declared, this event and the next two send no parameters and the amount 0.
 */
export const fbAnalyticsCompleteRegistration = definePositionalEvent('COMPLETED_REGISTRATION', []);
export const fbAnalyticsProfileCompletion = definePositionalEvent('PROFILE_COMPLETION', []);
export const fbAnalyticsViewContent = definePositionalEvent('VIEWED_CONTENT', []);

export const fbAnalyticsInitiateCheckoutTeleConsultation = definePositionalEvent('INITIATED_CHECKOUT', [
  'speciality',
  'currency',
  'value',
]);
/**
 * Declares no amount, so it is reported with 0.
 */
export const fbAnalyticsAddPaymentInfo = definePositionalEvent('ADDED_PAYMENT_INFO', [
  'speciality',
  'doctorName',
  'bookingMode',
]);
/**
 * A missing speciality, doctor, mode or currency is sent as '', but a missing amount as 0.
 */
export const fbAnalyticsConfirmAppointment = defineSocialEvent(
  'CONFIRM_APPOINTMENT',
  ['speciality', 'doctorName', 'bookingMode', 'currency', 'value'],
  blankIfMissing,
);
/** @public */
export const fbAnalyticsViewContentTeleConsultation = definePositionalEvent(
  'VIEW_CONTENT_TELE_CONSULTATION',
  ['nameSpeciality', 'nameDoctorName'],
);
/**
 * Uses the keys with the prefix `name`, which matter on iOS only. There is no default, so missing
 * parameters stay undefined.
 */
export const fbAnalyticsAddToCartDC = defineSocialEvent('ADD_TO_CART_DC', [
  'nameBookingMode',
  'nameSpeciality',
  'currency',
  'value',
]);

/**
 * Fixes one argument order for the product events: `fbAnalyticsAddToCartPharmacy('A1', 'AED', 20)`
 * sends the content id 'A1', the currency 'AED', the product content type and the amount 20.
 */
const defineProductEvent = (event: keyof typeof eventNames) =>
  definePositionalEvent(event, ['contentId', 'currency', 'value'], productParameters);

export const fbAnalyticsViewedContentPharmacy = defineProductEvent('VIEWED_CONTENT_PHARMACY');
export const fbAnalyticsAddToCartPharmacy = defineProductEvent('ADD_TO_CART_PHARMACY');
/** A changed quantity is reported as an addition to the cart. */
export const fbAnalyticsUpdateProductQuantityPharmacy = defineProductEvent('ADD_TO_CART_PHARMACY');
export const fbAnalyticsAddToWishListPharmacy = defineProductEvent('ADD_TO_WISHLIST_PHARMACY');
export const fbAnalyticsSpendCreditPharmacy = defineProductEvent('SPEND_CREDIT_PHARMACY');
/** @public */
export const fbAnalyticsPurchasePharmacy = defineProductEvent('PURCHASE_PHARMACY');

/** @public */
export const fbAnalyticsAddedPaymentInfoPharmacy = definePositionalEvent('ADDED_PAYMENT_INFO_PHARMACY', [
  'currency',
  'value',
]);
/**
 * Shares its event name with the function above; the `success` parameter sets it apart, and its
 * amount is 0.
 */
export const fbAnalyticsAddedPaymentSuccessPharmacy = definePositionalEvent('ADDED_PAYMENT_INFO_PHARMACY', [
  'success',
]);
/**
 * The spread keeps the content type next to `paymentInfo`, since `fixedParameters` is given as a
 * whole and not merged with anything else.
 */
export const fbAnalyticsInitiatedCheckoutPharmacy = defineSocialEvent(
  'INITIATED_CHECKOUT_PHARMACY',
  ['currency', 'value', 'numItems', 'contentId'],
  { fixedParameters: { ...productParameters.fixedParameters, paymentInfo: 0 } },
);

export const fbAnalyticsViewPackageDetails = defineSocialEvent(
  'VIEW_PACKAGE_DETAILS',
  ['packageId', 'packageName', 'currency', 'value'],
  blankIfMissing,
);
export const fbAnalyticsProceedToBuyPackage = defineSocialEvent(
  'PROCEED_TO_BUY_PACKAGE',
  ['packageId', 'packageName', 'currency', 'value'],
  blankIfMissing,
);
/**
 * Takes the clinic's name in addition to what the two package events above take.
 */
export const fbAnalyticsPackageSold = defineSocialEvent(
  'PACKAGE_SOLD',
  ['packageId', 'packageName', 'clinicName', 'currency', 'value'],
  blankIfMissing,
);
