/*
 * Reports the third step of a quick booking and errors in quick bookings. The step combines two
 * sources: the appointment record supplies the doctor, clinic, mode and start, and the booking
 * details supply the payment, distance and referrer. Missing details become texts, such as "N/A"
 * for the insurer.
 */
import type { Appointment } from 'fhir/r4';
import { GA_BOOK_APPOINTMENT, GA_QUICK_BOOKING } from '@/base/analytics/names/bookingEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import {
  bookingId,
  getDoctorName,
  getFacilityType,
  getHospitalName,
  getSpeciality,
} from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import { formatStartTime } from '../appointment';
import { defineComputedEvent, defineEvent, copyFields } from '../eventTable';

interface BookingDetails {
  /**
   * An empty text means that there is no insurer and is reported as "N/A".
   */
  insurer: string;
  /**
   * Reported as `payment_method`, whereas `method` below is reported as `payment_type`. The names
   * cross over, so take care not to swap them.
   */
  payerType: string;
  method: string;
  amount: number;
  /** The distance to the clinic. */
  distanceKm?: number;
  /**
   * When this is undefined, an empty text is reported. The distance is treated alike, but 0 is a
   * real distance and gives "0 KMS".
   */
  referrer?: string;
}

/** Quick bookings report this step instead of the usual booking event. */
export const analyticsQuickBookingStep3 = defineComputedEvent(
  GA_QUICK_BOOKING.QUICK_BOOKING_STEP_3,
  (
    appointment: Appointment,
    { insurer, payerType, method, amount, distanceKm, referrer = '' }: BookingDetails,
  ) => ({
    doctor_name: getDoctorName(appointment),
    speciality: getSpeciality(appointment),
    payment_method: payerType,
    appointment_mode: getExtension(appointment.extension, 'appointmentMode'),
    appointment_date: formatStartTime(appointment.start, DATE_FORMATTER.yyyymmddhhmmss),
    insurance_provider: insurer || 'N/A',
    hospital_name: getHospitalName(appointment),
    appointment_type: GA_BOOK_APPOINTMENT.FIRST_TIME,
    distance: distanceKm === undefined ? '' : `${distanceKm} KMS`,
    payment_amount: amount,
    payment_type: method,
    facility_type: getFacilityType(appointment),
    referrer_page: referrer,
    booking_type: getLocalizedText('GaTeleconsultation.quickBooking'),
    booking_id: bookingId(appointment),
  }),
);

export const analyticsQuickBookingError = defineEvent(GA_QUICK_BOOKING.QUICK_BOOKING_ERROR, {
  ...copyFields('screen_name', 'error'),
  // A function, so that the time is taken for each error. A plain value would be fixed when the
  // module loads.
  date_time: () => convertToGST({ format: DATE_FORMATTER.yyyymmddhhmmss }),
});
