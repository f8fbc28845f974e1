import {
  bookingId,
  getDoctorReference,
  getFacilityReference,
  getDoctorName,
  getFacilityType,
  type AppointmentFields,
} from '@/base/helpers/appointmentRecord';
import { BOOLEAN_TEXT, FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import { marketTime } from '../appointment';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { toHundredths, type AnalyticsItem } from '../items/item';

interface Given {
  appointment?: AppointmentFields | null;
  currency?: string;
}

/** An amount that is still being worked out stands there as "-". */
const amountOf = (appointment: AppointmentFields | null | undefined, url: ExtensionUrlWithField<'valueString'>) =>
  Number.parseFloat(getExtension(appointment?.extension, url) ?? '') || 0;

const paid = ({ appointment }: Given) => amountOf(appointment, 'paymentAmount');
const insurer = ({ appointment }: Given) => getExtension(appointment?.extension, 'insuranceName') || '';
const speciality = ({ appointment }: Given) =>
  getExtension(getDoctorReference(appointment)?.extension, 'department') || '';
const currency = { from: 'currency', or: { text: 'GaTeleconsultation.AED' } } as const;

const hospital = ({ appointment }: Given) =>
  getFacilityReference(appointment)?.display || getLocalizedText('BookAppointment.BookAppointmentHeader');

function item(given: Given): AnalyticsItem {
  const isInPerson = getExtension(given.appointment?.extension, 'appointmentMode') === FB_CONSTANT.IN_PERSON;
  return {
    item_id: getDoctorName(given.appointment),
    item_name: getLocalizedText(isInPerson ? 'Checkout.InPersonConsultation' : 'Checkout.VideoConsultation'),
    coupon: '',
    currency: given.currency || getLocalizedText('GaTeleconsultation.AED'),
    discount: 0,
    index: '',
    item_brand: '',
    item_category: speciality(given),
    item_list_id: '',
    item_list_name: hospital(given),
    price: paid(given),
    quantity: 1,
  };
}

/** A consultation is paid. What the insurer and the patient each pay tells apart only an insured one. */
export const analyticsPurchaseEvent = withPositionalArguments(
  ['transactionId', 'currency', 'appointment', null, 'bookingType', 'paymentType'],
  defineEvent(GA_LOG_EVENT_CHECKOUT.PURCHASE, {
    items: (given: Given) => [item(given)],
    currency,
    transaction_id: { from: 'transactionId', or: '' },
    value: paid,
    coupon: '',
    shipping: 0,
    tax: 0,
    loyalty_points_used: '',
    purchase_type: { text: 'GaTeleconsultation.doctorConsult' },
    teleconsult_insurance_amount: (given: Given) =>
      insurer(given) ? toHundredths(amountOf(given.appointment, 'netPrice') - paid(given)) : 0,
    teleconsult_copay_amount: (given: Given) => (insurer(given) ? paid(given) : 0),
    payment_type: { from: 'paymentType', or: '' },
    secure_points_used: BOOLEAN_TEXT.FALSE,
    appointment_mode: ({ appointment }: Given) => getExtension(appointment?.extension, 'appointmentMode'),
    doctor_name: ({ appointment }: Given) => getDoctorName(appointment),
    hospital_name: hospital,
    insurance_provider: insurer,
    payment_method: ({ appointment }: Given) => getExtension(appointment?.extension, 'payerType'),
    appointment_date: ({ appointment }: Given) => marketTime(appointment?.start, DATE_FORMATTER.yyyymmdd),
    appointment_time: ({ appointment }: Given) => marketTime(appointment?.start, DATE_FORMATTER.HHmmss),
    booking_id: ({ appointment }: Given) => bookingId(appointment),
    speciality,
    facility_type: ({ appointment }: Given) => getFacilityType(appointment),
    distance: ({ appointment }: Given) => getExtension(getFacilityReference(appointment)?.extension, 'distance'),
    visit_type: ({ appointment }: Given) => getExtension(appointment?.extension, 'visitParticulars') || '',
    booking_type: { from: 'bookingType', ifMissing: '' },
    date_time: () => convertToGST({ format: DATE_FORMATTER.yyyymmddhhmmss }),
  }),
);
