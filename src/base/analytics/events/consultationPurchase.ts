/*
 * Turns a paid appointment into the purchase event. Small readers take the event's parameters and
 * pull a value out of the appointment; the event table and the one item inside the event share
 * them, so `price` equals `value` and the item's category equals the speciality. Amounts arrive as
 * text and are parsed on the way.
 */
import { BOOLEAN_TEXT, FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import {
  bookingId,
  getDoctorReference,
  getFacilityReference,
  getDoctorName,
  getFacilityType,
  type AppointmentFields,
} from '@/base/helpers/appointmentRecord';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import { formatStartTime } from '../appointment';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { toHundredths, type AnalyticsItem } from '../items/item';

/**
 * The part of the event's parameters that the functions below read; the table takes the others by
 * name.
 */
interface Params {
  appointment?: AppointmentFields | null;
  currency?: string;
}

/** While an amount is still being calculated, the appointment contains "-" in its place. */
const amountOf = (
  appointment: AppointmentFields | null | undefined,
  url: ExtensionUrlWithField<'valueString'>,
) => Number.parseFloat(getExtension(appointment?.extension, url) ?? '') || 0;

/**
 * "150" gives 150; a missing amount or "-" gives 0, never NaN.
 */
const paid = ({ appointment }: Params) => amountOf(appointment, 'paymentAmount');
/**
 * Doubles as the test for an insured patient: an empty name means that no shares are reported.
 */
const insurer = ({ appointment }: Params) => getExtension(appointment?.extension, 'insuranceName') || '';
const speciality = ({ appointment }: Params) =>
  getExtension(getDoctorReference(appointment)?.extension, 'department') || '';
/**
 * Covers an empty currency as well as a missing one. `toItem` needs its own fallback because the
 * table doesn't resolve fields inside an item.
 */
const currency = { from: 'currency', or: { text: 'GaTeleconsultation.AED' } } as const;

/**
 * Falls back to a general heading, so the hospital isn't blank when the appointment names no
 * facility.
 */
const hospital = ({ appointment }: Params) =>
  getFacilityReference(appointment)?.display || getLocalizedText('BookAppointment.BookAppointmentHeader');

function toItem(params: Params): AnalyticsItem {
  // An appointment without a mode counts as a video consultation.
  const isInPerson = getExtension(params.appointment?.extension, 'appointmentMode') === FB_CONSTANT.IN_PERSON;
  return {
    item_id: getDoctorName(params.appointment),
    item_name: getLocalizedText(isInPerson ? 'Checkout.InPersonConsultation' : 'Checkout.VideoConsultation'),
    coupon: '',
    currency: params.currency || getLocalizedText('GaTeleconsultation.AED'),
    discount: 0,
    index: '',
    item_brand: '',
    item_category: speciality(params),
    item_list_id: '',
    item_list_name: hospital(params),
    price: paid(params),
    quantity: 1,
  };
}

/** A consultation is paid. The shares of the insurer and the patient are reported only if the patient is insured. */
export const analyticsPurchaseEvent = withPositionalArguments(
  ['transactionId', 'currency', 'appointment', null, 'bookingType', 'paymentType'],
  defineEvent(GA_LOG_EVENT_CHECKOUT.PURCHASE, {
    items: (params: Params) => [toItem(params)],
    currency,
    transaction_id: { from: 'transactionId', or: '' },
    value: paid,
    coupon: '',
    shipping: 0,
    tax: 0,
    loyalty_points_used: '',
    purchase_type: { text: 'GaTeleconsultation.doctorConsult' },
    // For a net price of "300" and a payment of "50.5" the insurer's share is 249.5. While the
    // payment is still "-", the whole 300 is reported as the insurer's.
    teleconsult_insurance_amount: (params: Params) =>
      insurer(params) ? toHundredths(amountOf(params.appointment, 'netPrice') - paid(params)) : 0,
    teleconsult_copay_amount: (params: Params) => (insurer(params) ? paid(params) : 0),
    payment_type: { from: 'paymentType', or: '' },
    secure_points_used: BOOLEAN_TEXT.FALSE,
    appointment_mode: ({ appointment }: Params) => getExtension(appointment?.extension, 'appointmentMode'),
    doctor_name: ({ appointment }: Params) => getDoctorName(appointment),
    hospital_name: hospital,
    insurance_provider: insurer,
    payment_method: ({ appointment }: Params) => getExtension(appointment?.extension, 'payerType'),
    // The date and the time must come from the same conversion, since the market's day can differ:
    // 21:30 UTC on 5 March is 01:30 on 6 March.
    appointment_date: ({ appointment }: Params) =>
      formatStartTime(appointment?.start, DATE_FORMATTER.yyyymmdd),
    appointment_time: ({ appointment }: Params) => formatStartTime(appointment?.start, DATE_FORMATTER.HHmmss),
    booking_id: ({ appointment }: Params) => bookingId(appointment),
    speciality,
    // Sent as recorded, for example 'Clinic', without the translation that a rebooking applies.
    facility_type: ({ appointment }: Params) => getFacilityType(appointment),
    distance: ({ appointment }: Params) =>
      getExtension(getFacilityReference(appointment)?.extension, 'distance'),
    visit_type: ({ appointment }: Params) => getExtension(appointment?.extension, 'visitParticulars') || '',
    booking_type: { from: 'bookingType', ifMissing: '' },
    // A function, so that the clock is read for each purchase and not once when the module loads.
    date_time: () => convertToGST({ format: DATE_FORMATTER.yyyymmddhhmmss }),
  }),
);
