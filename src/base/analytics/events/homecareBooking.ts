/*
 * Declares the events of a homecare booking, from checkout and payment to document upload,
 * rescheduling and cancelling. The tables draw on shared parameters: `entries` gives the items and
 * service types, `booking` the total and `outcome` what was paid. Arguments are named by position,
 * so the order of each name list is part of that event's interface and must change together with
 * its callers. Events that read `entries` also name it as `required`.
 */
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { getGenericHCItemsArray, serviceTypes, type ReportedHomecareEntry } from '../items/homecareItems';

const homecare = { text: 'GAHomecare.purchaseType' } as const;
/**
 * Purchase type and product type carry the same text, so tables spread this pair instead of
 * listing both.
 */
const productTypeFields = { purchase_type: homecare, product_type: homecare } as const;
const homecarePage = { text: 'GAHomecare.screenName' } as const;
const page_type = { text: 'GAHomecare.checkoutPageType' } as const;
const marketCurrency = { text: 'GaPharmacy.AED' } as const;
const screen_name = { from: 'screenName' } as const;
const screenOrCheckout = { from: 'screenName', or: 'Checkout - Homecare' } as const;
const payment_type = { from: 'paymentType' } as const;
/**
 * The tables reach the total through this path, while the loyalty points below read the same
 * property in code. A renamed property must be changed in both places.
 */
const totalPath = 'booking.totalAmountOfAllServices';
/**
 * A single space, not an empty string. It fills fields for which these events have no value, such
 * as the coupon, shipping and tax.
 */
const blank = ' ';

/**
 * Types only what the functions in the tables read, plus the booking's currency and id. Each level
 * may be missing or null, so code that reads it needs optional chaining.
 */
interface Params {
  entries?: readonly ReportedHomecareEntry[] | null;
  booking?: { totalAmountOfAllServices?: number; CurrencyCode?: string; bookingId?: string } | null;
  outcome?: {
    amount?: { value?: number; currencyCode?: string };
    reference?: string;
    transactionId?: string;
  } | null;
}

const items = ({ entries }: Params) => getGenericHCItemsArray(entries);

/** The service types of the entries. `kindOf` reads the type of one entry, which depends on where the entry is from. */
const serviceTypesBy =
  (kindOf: (entry?: ReportedHomecareEntry | null) => string | undefined, fallback = 'Service Only') =>
  ({ entries }: Params) =>
    serviceTypes(entries ?? [], kindOf, fallback);
/**
 * Used from the start of checkout to the purchase. The three readers look in different places and
 * don't fall back on each other: an entry that has only `type` gives undefined here.
 */
const typeOfCartEntry = (entry?: ReportedHomecareEntry | null) => entry?.additionalDetails?.dataType;
/**
 * Used by the booking and upload events, whose entries hold the type at the top level.
 */
const typeOfCatalogueEntry = (entry?: ReportedHomecareEntry | null) => entry?.dataType;
/**
 * Used for failed payments and rescheduling, where the type is under `type` rather than
 * `dataType`.
 */
const typeOfBookedEntry = (entry?: ReportedHomecareEntry | null) => entry?.type;

/**
 * Falls back on the market's text without consulting the booking's own `CurrencyCode`, which the
 * checkout event does use.
 */
const paidCurrency = { from: 'outcome.amount.currencyCode', or: marketCurrency } as const;
/**
 * What was paid comes first, then the booking's total, then 0. With no outcome and a total of 350,
 * the value is 350.
 */
const paidValue = { from: 'outcome.amount.value', or: { from: totalPath, or: 0 } } as const;

/**
 * Nothing is paid yet, so currency and value come from the booking alone.
 */
export const analyticsCheckoutHCEvent = defineEvent(
  GA_LOG_EVENT_CHECKOUT.BEGIN_CHECKOUT,
  {
    items,
    currency: { from: 'booking.CurrencyCode', or: marketCurrency },
    value: { from: totalPath, or: 0 },
    coupon: blank,
    screen_name: { from: 'screenName', or: '' },
    page_type,
    referrer_page: homecarePage,
    ...productTypeFields,
    service_type: serviceTypesBy(typeOfCartEntry),
  },
  { argumentNames: ['booking', 'entries', 'screenName'], required: 'entries' },
);

/**
 * The booking id is an argument of its own here and isn't read from `booking`.
 */
export const analyticsHCBookingEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'bookingId', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.HOMECARE_BOOKING,
    {
      ...productTypeFields,
      screen_name: screenOrCheckout,
      page_type,
      service_type: serviceTypesBy(typeOfCatalogueEntry),
      payment_amount: { from: totalPath, or: '' },
      booking_id: { from: 'bookingId', or: '' },
      payment_type,
    },
    { required: 'entries' },
  ),
);

/**
 * The order matches the successful booking except in fourth place, where the error stands instead
 * of the booking id.
 */
export const analyticsHCBookingErrorEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'error', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.HOMECARE_BOOKING_ERROR,
    {
      error: { from: 'error', or: '' },
      ...productTypeFields,
      screen_name,
      page_type,
      Service_type: serviceTypesBy(typeOfCatalogueEntry),
      payment_amount: { from: totalPath, or: 0 },
      payment_type,
    },
    { required: 'entries' },
  ),
);

/**
 * `outcome` comes before `error` and `status`, so a caller without an outcome must still fill its
 * place or the later arguments shift.
 */
export const analyticsAddpaymentInfoHCEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'outcome', 'error', 'status', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO,
    {
      error: { from: 'error', or: blank },
      items,
      currency: paidCurrency,
      value: paidValue,
      screen_name,
      page_type,
      referrer_page: { text: 'GAHomecare.homecareCheckout' },
      service_type: serviceTypesBy(typeOfCartEntry),
      ...productTypeFields,
      payment_status: { from: 'status', or: '' },
      payment_type: { from: 'paymentType', or: blank },
      coupon: blank,
    },
    {
      required: 'entries',
    },
  ),
);

/** The booking is paid. The amount is in whole units of money, each worth four points. */
export const analyticsPaymentHCEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'outcome', 'bookingId', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.PURCHASE,
    {
      items,
      currency: paidCurrency,
      transaction_id: { from: 'outcome.reference', or: { from: 'outcome.transactionId' } },
      booking_id: { from: 'bookingId' },
      value: paidValue,
      coupon: blank,
      shipping: blank,
      tax: blank,
      // `||` makes a paid amount of 0 fall through to the booking's total. A payment of 250 gives
      // 1000 points, a missing outcome with a total of 80 gives 320, and neither gives 0. Nothing
      // is rounded, so 99.5 gives 398.
      loyalty_points_used: ({ outcome, booking }: Params) =>
        4 * (outcome?.amount?.value || booking?.totalAmountOfAllServices || 0),
      ...productTypeFields,
      service_type: serviceTypesBy(typeOfCartEntry),
      screen_name: screenOrCheckout,
      page_type,
      secure_points_used: blank,
      payment_type,
    },
    { required: 'entries' },
  ),
);

/**
 * The booking id is read from `booking` itself, so the argument list has no separate id.
 */
export const analyticsPaymentCancelOrFailHCEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.PAYMENT_CANCELLED_FAILED,
    {
      screen_name,
      purchase_type: homecare,
      service_type: serviceTypesBy(typeOfBookedEntry),
      payment_type,
      booking_id: { from: 'booking.bookingId' },
    },
    { required: 'entries' },
  ),
);

/**
 * Needs no entries, because it reports the screen and fixed texts without a service type.
 */
export const analyticsCheckoutPayHCEvent = defineEvent(
  GA_LOG_EVENT_CHECKOUT.CHECKOUT_PAY,
  { ...productTypeFields, screen_name: { from: 'screenName', or: '' }, page_type },
  { argumentNames: ['screenName'] },
);

/**
 * The gender comes first in the call, before the screen name.
 */
export const analyticsGenderPrefHCEvent = defineEvent(
  GA_LOG_EVENT_CHECKOUT.GENDER_PREFERENCE,
  { gender: { from: 'gender' }, screen_name: screenOrCheckout, page_type, ...productTypeFields },
  { argumentNames: ['gender', 'screenName'] },
);

/**
 * Shared by both upload events. It passes its own fallback for the service type, which replaces
 * the default 'Service Only'.
 */
const upload = {
  screen_name: { from: 'screenName', or: '' },
  page_type,
  ...productTypeFields,
  service_type: serviceTypesBy(typeOfCatalogueEntry, ''),
} as const;

/**
 * No field reads `booking`, but its name must stay in the list so that `entries` is taken from the
 * second argument.
 */
export const analyticsUploadDocumentHCEvent = defineEvent(GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS, upload, {
  argumentNames: ['booking', 'entries', 'screenName'],
  required: 'entries',
});

/**
 * Takes no booking, so `entries` comes first here and second in the event above. Arguments can't
 * be carried over from one call to the other unchanged.
 */
export const analyticsUploadDocumentHCEventError = defineEvent(
  GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS_ERROR,
  { ...upload, error: { from: 'error' } },
  { argumentNames: ['entries', 'screenName', 'error'], required: 'entries' },
);

const reschedule = { text: 'BookAppointment.rescheduleAppointment' } as const;
/**
 * The amount is the one the caller passes, not the booking's total. Rescheduling and cancelling
 * share these fields, so both must name their arguments `amount` and `bookingId`.
 */
const amounts = {
  payment_amount: { from: 'amount', or: '' },
  booking_id: { from: 'bookingId', or: '' },
} as const;

export const analyticsHcReschedule = defineEvent(
  GA_LOG_EVENT_CHECKOUT.RESCHEDULE_APPOINTMENT,
  {
    screen_name: reschedule,
    page_type: reschedule,
    ...productTypeFields,
    service_type: serviceTypesBy(typeOfBookedEntry, ''),
    ...amounts,
  },
  { argumentNames: ['entries', 'bookingId', 'amount'], required: 'entries' },
);

const cancel = { text: 'BookAppointment.CancelAppointment' } as const;

/**
 * Reports no service type, so it takes no entries and has nothing to require.
 */
export const analyticsHcCancelAppointment = defineEvent(
  GA_LOG_EVENT_CHECKOUT.CANCEL_APPOINTMENT,
  {
    screen_name: cancel,
    page_type: cancel,
    ...productTypeFields,
    ...amounts,
    reason_of_cancel: { from: 'reason' },
  },
  { argumentNames: ['bookingId', 'amount', 'reason'] },
);
