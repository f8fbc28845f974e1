import type { Appointment } from 'fhir/r4';
import {
  doctorOf,
  facilityKind,
  getDoctorName,
  getFacilityType,
  getHospitalName,
  getPaymentMethod,
  getSpeciality,
  marketTime,
} from '@/base/analytics/appointment';
import { createAdjustEvent, eventKey } from '@/base/analytics/attribution';
import { createEvent } from '@/base/analytics/events';
import {
  analyticsBookAppointmentErrorEvent,
  analyticsBookAppointmentEvent,
} from '@/base/analytics/events/consultationCheckout';
import {
  analyticsAddPaymentInfoEvent,
  analyticsAddPaymentInfoInitiatedEvent,
} from '@/base/analytics/events/consultationPayments';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { paymentType } from '@/base/analytics/paymentTypes';
import { fbAnalyticsConfirmAppointment } from '@/base/analytics/socialEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { handleErrorMessage } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import { isVideo } from '../../shared/modes';
import { textIn } from './record';
import { isPaidOnline } from '@/features/payment/shared/ways';
import type { CheckoutVariant } from './variants';

/** In reports a fee that isn't known yet counts as nothing. */
const amountOf = (appointment: Appointment) => (feeOf(appointment) ?? 0) / 100;

export const reportCreation = (appointment: Appointment) =>
  createAdjustEvent(eventKey.INITIATE_CHECKOUT, { speciality: getSpeciality(appointment) });

/** The patient goes on with an appointment that stands, to pay for it or not. */
export function reportBooking(
  { bookingType }: CheckoutVariant,
  appointment: Appointment,
  method: string,
  insurer: string,
) {
  const mode = textIn(appointment, 'appointmentMode') ?? '';
  const amount = amountOf(appointment);
  analyticsBookAppointmentEvent({
    screen_name: GA_APPOINTMENTS.APPOINTMENT_CHECKOUT,
    facility_name: getHospitalName(appointment),
    facility_type: facilityKind(getFacilityType(appointment)),
    payment_type: paymentType(method),
    payment_method: getPaymentMethod(appointment),
    payment_amount: amount,
    insurance_provider: insurer,
    insurance_network: '',
    secure_points_earned: textIn(appointment, 'loyaltyPointsEarned'),
    appointment_date: marketTime(appointment.start, DATE_FORMATTER.yyyymmdd),
    appointment_time: marketTime(appointment.start, DATE_FORMATTER.hhmmss),
    doctor_name: getDoctorName(appointment),
    doctor_id: doctorOf(appointment)?.reference,
    speciality: getSpeciality(appointment),
    currency: getLocalizedText('GaPharmacy.AED'),
    insurance_coverage: `${!!insurer}`,
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  });
  if (isPaidOnline(method)) analyticsAddPaymentInfoInitiatedEvent(bookingType, method, amount);
  const currency = getLocalizedText('GaTeleconsultation.AED');
  fbAnalyticsConfirmAppointment(
    getSpeciality(appointment),
    getDoctorName(appointment),
    mode,
    currency,
    amount,
  );
}

export function reportPayment(
  { bookingType }: CheckoutVariant,
  appointment: Appointment,
  method: string,
  isPaid: boolean,
) {
  const amount = amountOf(appointment);
  const item = {
    item_id: getDoctorName(appointment),
    item_name: getLocalizedText(
      isVideo(textIn(appointment, 'appointmentMode')) ? 'Checkout.video' : 'Checkout.inPerson',
    ),
    coupon: '',
    currency: getLocalizedText('GaTeleconsultation.AED'),
    discount: 0,
    index: '' as const,
    item_brand: '',
    item_category: getSpeciality(appointment),
    item_list_id: '',
    item_list_name: getHospitalName(appointment) || getLocalizedText('BookAppointment.BookAppointmentHeader'),
    price: amount,
    quantity: 1,
  };
  analyticsAddPaymentInfoEvent(
    method,
    [item],
    isPaid ? GA_APPOINTMENTS.SUCCESS : GA_APPOINTMENTS.FAILURE,
    isPaid ? GA_CHECKOUT.SUCCESS : GA_CHECKOUT.PAYMENT_FAILED,
    { payment_amount: amount },
    bookingType,
  );
}

/** A booking, or the question for its price, was refused. */
export function reportRefusal(
  variant: CheckoutVariant,
  error: unknown,
  params: CheckoutParams,
  isCreation: boolean,
) {
  const message = handleErrorMessage(error as object);
  const { speciality, selectedClinic, doctorDetails } = params;
  if (isCreation)
    void createEvent(GA_BOOK_APPOINTMENT.CONFIRM_APPOINTMENT_ERROR, {
      screen_name: variant.screenName,
      error: message,
    });
  analyticsBookAppointmentErrorEvent({
    speciality,
    doctor_name: doctorDetails.fullName,
    facility_type: selectedClinic?.clinicType,
    facility_id: selectedClinic?.facilityId,
    hospital_name: selectedClinic?.facilityName,
    screen_name: variant.pageType,
    booking_type: variant.refusedType,
    error: message,
  });
}
