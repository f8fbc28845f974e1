import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { getGenericHCItemsArray, serviceTypes, type ReportedHomecareEntry } from '../items/homecareItems';

const homecare = { text: 'GAHomecare.purchaseType' } as const;
const kind = { purchase_type: homecare, product_type: homecare } as const;
const homecarePage = { text: 'GAHomecare.screenName' } as const;
const page_type = { text: 'GAHomecare.checkoutPageType' } as const;
const marketCurrency = { text: 'GaPharmacy.AED' } as const;
const screen_name = { from: 'screenName' } as const;
const screenOrCheckout = { from: 'screenName', or: 'Checkout - Homecare' } as const;
const payment_type = { from: 'paymentType' } as const;
const total = 'booking.totalAmountOfAllServices';
const blank = ' ';

interface Given {
  entries?: readonly ReportedHomecareEntry[] | null;
  booking?: { totalAmountOfAllServices?: number; CurrencyCode?: string; bookingId?: string } | null;
  outcome?: {
    amount?: { value?: number; currencyCode?: string };
    reference?: string;
    transactionId?: string;
  } | null;
}

const items = ({ entries }: Given) => getGenericHCItemsArray(entries);

/** What the entries are, by the field in which they say it. */
const kindsBy =
  (kindOf: (entry?: ReportedHomecareEntry | null) => string | undefined, otherwise = 'Service Only') =>
  ({ entries }: Given) =>
    serviceTypes(entries ?? [], kindOf, otherwise);
const ofCart = (entry?: ReportedHomecareEntry | null) => entry?.additionalDetails?.dataType;
const ofCatalogue = (entry?: ReportedHomecareEntry | null) => entry?.dataType;
const ofBooking = (entry?: ReportedHomecareEntry | null) => entry?.type;

const paidCurrency = { from: 'outcome.amount.currencyCode', or: marketCurrency } as const;
const paidValue = { from: 'outcome.amount.value', or: { from: total, or: 0 } } as const;

export const analyticsCheckoutHCEvent = defineEvent(
  GA_LOG_EVENT_CHECKOUT.BEGIN_CHECKOUT,
  {
    items,
    currency: { from: 'booking.CurrencyCode', or: marketCurrency },
    value: { from: total, or: 0 },
    coupon: blank,
    screen_name: { from: 'screenName', or: '' },
    page_type,
    referrer_page: homecarePage,
    ...kind,
    service_type: kindsBy(ofCart),
  },
  { argumentNames: ['booking', 'entries', 'screenName'], required: 'entries' },
);

export const analyticsHCBookingEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'bookingId', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.HOMECARE_BOOKING,
    {
      ...kind,
      screen_name: screenOrCheckout,
      page_type,
      service_type: kindsBy(ofCatalogue),
      payment_amount: { from: total, or: '' },
      booking_id: { from: 'bookingId', or: '' },
      payment_type,
    },
    { required: 'entries' },
  ),
);

export const analyticsHCBookingErrorEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'error', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.HOMECARE_BOOKING_ERROR,
    {
      error: { from: 'error', or: '' },
      ...kind,
      screen_name,
      page_type,
      Service_type: kindsBy(ofCatalogue),
      payment_amount: { from: total, or: 0 },
      payment_type,
    },
    { required: 'entries' },
  ),
);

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
      service_type: kindsBy(ofCart),
      ...kind,
      payment_status: { from: 'status', or: '' },
      payment_type: { from: 'paymentType', or: blank },
      coupon: blank,
    },
    {
      required: 'entries',
    },
  ),
);

/** The booking is paid. The outcome's amount is in whole units of money, each worth four points. */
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
      loyalty_points_used: ({ outcome, booking }: Given) =>
        4 * (outcome?.amount?.value || booking?.totalAmountOfAllServices || 0),
      ...kind,
      service_type: kindsBy(ofCart),
      screen_name: screenOrCheckout,
      page_type,
      secure_points_used: blank,
      payment_type,
    },
    { required: 'entries' },
  ),
);

export const analyticsPaymentCancelOrFailHCEvent = withPositionalArguments(
  ['booking', 'entries', 'screenName', 'paymentType'],
  defineEvent(
    GA_LOG_EVENT_CHECKOUT.PAYMENT_CANCELLED_FAILED,
    {
      screen_name,
      purchase_type: homecare,
      service_type: kindsBy(ofBooking),
      payment_type,
      booking_id: { from: 'booking.bookingId' },
    },
    { required: 'entries' },
  ),
);

export const analyticsCheckoutPayHCEvent = defineEvent(
  GA_LOG_EVENT_CHECKOUT.CHECKOUT_PAY,
  { ...kind, screen_name: { from: 'screenName', or: '' }, page_type },
  { argumentNames: ['screenName'] },
);

export const analyticsGenderPrefHCEvent = defineEvent(
  GA_LOG_EVENT_CHECKOUT.GENDER_PREFERENCE,
  { gender: { from: 'gender' }, screen_name: screenOrCheckout, page_type, ...kind },
  { argumentNames: ['gender', 'screenName'] },
);

const upload = {
  screen_name: { from: 'screenName', or: '' },
  page_type,
  ...kind,
  service_type: kindsBy(ofCatalogue, ''),
} as const;

export const analyticsUploadDocumentHCEvent = defineEvent(GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS, upload, {
  argumentNames: ['booking', 'entries', 'screenName'],
  required: 'entries',
});

export const analyticsUploadDocumentHCEventError = defineEvent(
  GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS_ERROR,
  { ...upload, error: { from: 'error' } },
  { argumentNames: ['entries', 'screenName', 'error'], required: 'entries' },
);

const reschedule = { text: 'BookAppointment.rescheduleAppointment' } as const;
const amounts = {
  payment_amount: { from: 'amount', or: '' },
  booking_id: { from: 'bookingId', or: '' },
} as const;

export const analyticsHcReschedule = defineEvent(
  GA_LOG_EVENT_CHECKOUT.RESCHEDULE_APPOINTMENT,
  {
    screen_name: reschedule,
    page_type: reschedule,
    ...kind,
    service_type: kindsBy(ofBooking, ''),
    ...amounts,
  },
  { argumentNames: ['entries', 'bookingId', 'amount'], required: 'entries' },
);

const cancel = { text: 'BookAppointment.CancelAppointment' } as const;

export const analyticsHcCancelAppointment = defineEvent(
  GA_LOG_EVENT_CHECKOUT.CANCEL_APPOINTMENT,
  { screen_name: cancel, page_type: cancel, ...kind, ...amounts, reason_of_cancel: { from: 'reason' } },
  { argumentNames: ['bookingId', 'amount', 'reason'] },
);
