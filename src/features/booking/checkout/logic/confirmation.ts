import type { Appointment } from 'fhir/r4';
import { getDoctorName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { openInHome } from '@/base/navigation/home';
import { getLocalizedText } from '@/base/texts/text';
import { formatAmount } from '@/features/payment/shared/amounts';
import { feeOf } from './fee';
import type { BookingParams, ConfirmationParams } from './params';

/** The data of a booking for the attribution service. */
export function adjustObjectOf(appointment: Appointment) {
  const fee = feeOf(appointment);
  return {
    Speciality: getSpeciality(appointment),
    currency: getLocalizedText('GaPharmacy.AED'),
    valueToSum: fee === undefined ? '-' : formatAmount(fee),
    DoctorName: getDoctorName(appointment),
    BookingMode: getExtension(appointment.extension, 'appointmentMode'),
  };
}

/** Opens the confirmation. Going back from it opens the home, since the checkout is done. */
export function openConfirmation(given: ConfirmationParams & { appointmentData: Appointment }) {
  const params = {
    isNormalBookingFlow: true,
    adjustObject: adjustObjectOf(given.appointmentData),
    ...given,
  };
  openInHome('BookingConfirmationScreen', params);
}

/** Likewise for what is paid at the clinic, later, or not at all. */
export const openUnpaid = (appointment: Appointment, method: string, booking: BookingParams) =>
  openConfirmation({
    ...booking,
    appointmentData: appointment,
    paymentType: method,
    isPaymentComplete: feeOf(appointment) === 0,
    isUserPayLaterSelected: true,
  });
