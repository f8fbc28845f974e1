import type { Appointment } from 'fhir/r4';
import { reportedFacilityType, getPaymentMethod, formatStartTime } from '@/base/analytics/appointment';
import { createAdjustEvent, eventKey } from '@/base/analytics/attribution';
import {
  analyticsBookAppointmentEvent,
  analyticsInsuranceChoice,
} from '@/base/analytics/events/consultationCheckout';
import {
  analyticsAddPaymentInfoEvent,
  analyticsAddPaymentInfoInitiatedEvent,
  analyticsInstantGPAddPaymentInfoEvent,
  analyticsPaidInAdvance,
  analyticsPaymentAbandoned,
} from '@/base/analytics/events/consultationPayments';
import { analyticsPurchaseEvent } from '@/base/analytics/events/consultationPurchase';
import { analyticsPaymentCancelledFailed } from '@/base/analytics/events/pharmacyCheckout';
import { analyticsQuickBookingStep3 } from '@/base/analytics/events/quickBooking';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { paymentType } from '@/base/analytics/paymentTypes';
import {
  fbAnalyticsConfirmAppointment,
  fbAnalyticsInitiateCheckoutTeleConsultation,
} from '@/base/analytics/socialEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import {
  getDoctorReference,
  getDoctorName,
  getFacilityType,
  getHospitalName,
  getSpeciality,
} from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { getLocalizedText } from '@/base/texts/text';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { pendingFeesGAEvent } from '../../logic/bookingEvents';
import type { InsuranceEntry } from '../../shared/choice';
import { consultingFee } from '../../shared/consultingFee';
import { isVideo } from '../../shared/modes';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

const isRegular = ({ isBooked, isQuick, isInstant }: CheckoutVariant) => !isBooked && !isQuick && !isInstant;

/** Reports that another insurance card was chosen. */
export function reportCardChoice(variant: CheckoutVariant, { resource }: InsuranceEntry) {
  if (isRegular(variant)) analyticsInsuranceChoice(resource);
}

/** Fees that aren't known yet are reported as 0. */
const amountOf = (appointment: Appointment) => (feeOf(appointment) ?? 0) / 100;

export const reportCreatedAppointment = (appointment: Appointment) =>
  createAdjustEvent(eventKey.INITIATE_CHECKOUT, { speciality: getSpeciality(appointment) });

interface BookingDetails {
  insurer: string;
  payerType: string;
  params: CheckoutParams;
}

const getScreenName = ({ isQuick, isInstant, screenName }: CheckoutVariant) =>
  isQuick || isInstant ? screenName : GA_APPOINTMENTS.APPOINTMENT_CHECKOUT;

/** Reports the booking of an appointment, before it is paid. */
export function reportBooking(
  variant: CheckoutVariant,
  appointment: Appointment,
  method: string,
  details: BookingDetails,
) {
  const mode = getExtension(appointment.extension, 'appointmentMode') ?? '';
  const amount = amountOf(appointment);
  const { insurer, payerType, params } = details;
  if (variant.isQuick)
    analyticsQuickBookingStep3(appointment, {
      insurer,
      payerType,
      method,
      amount,
      distanceKm: chosenFacility(params)?.distanceInKM,
      referrer: params.referrerPage as string | undefined,
    });
  else
    analyticsBookAppointmentEvent({
      screen_name: getScreenName(variant),
      facility_name: getHospitalName(appointment),
      facility_type: reportedFacilityType(getFacilityType(appointment)),
      payment_type: paymentType(method),
      payment_method: getPaymentMethod(appointment),
      payment_amount: amount,
      insurance_provider: insurer,
      insurance_network: getExtension(appointment.extension, 'insuranceNetwork') ?? '',
      secure_points_earned: getExtension(appointment.extension, 'loyaltyPointsEarned'),
      appointment_date: formatStartTime(appointment.start, DATE_FORMATTER.yyyymmdd),
      appointment_time: formatStartTime(appointment.start, DATE_FORMATTER.hhmmss),
      doctor_name: getDoctorName(appointment),
      doctor_id: getDoctorReference(appointment)?.reference,
      speciality: getSpeciality(appointment),
      currency: getLocalizedText('GaPharmacy.AED'),
      insurance_coverage: `${!!insurer}`,
      pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    });
  if (isPaidOnline(method))
    analyticsAddPaymentInfoInitiatedEvent({ bookingType: variant.bookingType, key: method, amount });
  const currency = getLocalizedText('GaTeleconsultation.AED');
  fbAnalyticsConfirmAppointment({
    speciality: getSpeciality(appointment),
    doctorName: getDoctorName(appointment),
    bookingMode: mode,
    currency,
    value: amount,
  });
}

const doctorConsult = () => getLocalizedText('GaTeleconsultation.doctorConsult');

function reportPaid(variant: CheckoutVariant, appointment: Appointment, method: string, reference = '') {
  const bookingType = getLocalizedText(
    variant.isQuick ? 'GaTeleconsultation.quickBooking' : 'GaTeleconsultation.standardBooking',
  );
  const currency = getLocalizedText('GaTeleconsultation.AED');
  analyticsPurchaseEvent({
    transactionId: reference,
    currency,
    appointment,
    bookingType,
    paymentType: paymentType(method),
  });
  if (!isVideo(getExtension(appointment.extension, 'appointmentMode')))
    analyticsPaidInAdvance(amountOf(appointment), appointment.id);
}

export function reportPayment(
  variant: CheckoutVariant,
  appointment: Appointment,
  method: string,
  isPaid: boolean,
  reference?: string,
) {
  const amount = amountOf(appointment);
  if (isPaid) reportPaid(variant, appointment, method, reference);
  else if (variant.isBooked) analyticsPaymentCancelledFailed(doctorConsult(), 'fail');
  const status = isPaid ? GA_APPOINTMENTS.SUCCESS : GA_APPOINTMENTS.FAILURE;
  const paidScreen = isRegular(variant) ? GA_CHECKOUT.SUCCESS : GA_CHECKOUT.BOOKING_CONFIRMATION;
  const screen = isPaid ? paidScreen : GA_CHECKOUT.PAYMENT_FAILED;
  if (variant.isInstant)
    return analyticsInstantGPAddPaymentInfoEvent({
      key: method,
      method: getPaymentMethod(appointment),
      status,
      screenName: screen,
      amount,
      bookingType: variant.bookingType,
    });
  const mode = getExtension(appointment.extension, 'appointmentMode');
  const item = {
    item_id: getDoctorName(appointment),
    item_name: getLocalizedText(isVideo(mode) ? 'Checkout.video' : 'Checkout.inPerson'),
    item_category: getSpeciality(appointment),
  };
  const bookingType = getLocalizedText(
    variant.isQuick ? 'GaTeleconsultation.quickBooking' : 'GaTeleconsultation.standardBooking',
  );
  analyticsAddPaymentInfoEvent({
    key: method,
    status,
    screenName: screen,
    payment: { payment_amount: amount },
    bookingType,
    items: [item],
  });
}

/** Reports that the payment page was closed without a payment. */
export const reportAbandonedPayment = (appointment: Appointment, method: string) =>
  analyticsPaymentAbandoned(appointment, method, amountOf(appointment));

/** Reports that the sheet of Apple Pay couldn't be shown. */
export const reportApplePayError = () =>
  analyticsPaymentCancelledFailed(doctorConsult(), getLocalizedText('MyCart.failedApplePay'));

/** Reports the price that the server has returned. The fee may still be missing. */
export function reportPrice(variant: CheckoutVariant, charges: Appointment) {
  if (feeOf(charges) === undefined && (variant.isQuick || variant.isInstant)) pendingFeesGAEvent(charges);
  if (variant.isInstant)
    fbAnalyticsInitiateCheckoutTeleConsultation(
      getLocalizedText('InstantGP.generalMedicine'),
      getLocalizedText('GaTeleconsultation.AED'),
      consultingFee(charges),
    );
}
