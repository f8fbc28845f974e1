/*
 * Builds one event from two versions of an appointment and from what the caller knows about the
 * move. The old appointment supplies the amount, the doctor's reference and the facility type; the
 * new one supplies the names, the booking number, the payment method and the insurance. The chosen
 * slot and the start of the new appointment are reported side by side, in separate fields.
 */
import type { Appointment } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { CONSULTATION_TYPE } from '@/base/constants/appointments';
import {
  getParticipant,
  bookingId,
  getDoctorName,
  getFacilityType,
  getHospitalName,
  getSpeciality,
} from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { reportedFacilityType, getPaymentMethod, formatStartTime } from '../appointment';
import { defineComputedEvent } from '../eventTable';

/**
 * Case is ignored on both sides. An appointment without this extension compares as undefined, so
 * it is reported as a consultation in person.
 */
const isVideo = ({ extension }: Appointment) =>
  getExtension(extension, 'appointmentMode')?.toLowerCase() === CONSULTATION_TYPE.ONLINE.toLowerCase();

/**
 * A distance of 0 is reported as '0 kms', because the check is for undefined and not for a falsy
 * value; without a distance the field is an empty text.
 */
interface Rescheduling {
  oldAppointment: Appointment;
  newAppointment: Appointment;
  /**
   * Comes from the caller and isn't checked against the payment data of either appointment.
   */
  isPaid: boolean;
  /** When the chosen slot begins. */
  chosenStart: string;
  /** The distance to the clinic. */
  distanceKm?: number;
}

/** Reports that an appointment has been moved to another time. */
export const reportRescheduledAppointment = defineComputedEvent(
  GA_BOOK_APPOINTMENT.RESCHEDULE_APPOINTMENT,
  ({ oldAppointment, newAppointment, isPaid, chosenStart, distanceKm }: Rescheduling) => {
    // The text '-' stands for an amount that isn't settled and is reported as under process.
    // Otherwise '150' becomes 150, while a missing or unreadable text becomes NaN and then 0.
    const amount = getExtension(oldAppointment.extension, 'paymentAmount');
    // Read once for two fields, so the screen name and the doctor's name agree.
    const doctor = getDoctorName(newAppointment);
    return {
      doctor_name: doctor,
      screen_name: doctor,
      speciality: getSpeciality(newAppointment),
      appointment_mode: isVideo(newAppointment)
        ? GA_APPOINTMENTS.VIDEO_CONSULTATION
        : GA_APPOINTMENTS.IN_PERSON_CONSULTATION,
      appointment_date: formatStartTime(chosenStart, DATE_FORMATTER.yyyymmdd),
      appointment_time: formatStartTime(chosenStart, DATE_FORMATTER.hhmmss),
      new_appointment_date: formatStartTime(newAppointment.start, DATE_FORMATTER.yyyymmdd),
      new_appointment_time: formatStartTime(newAppointment.start, DATE_FORMATTER.hhmmA),
      booking_id: bookingId(newAppointment),
      page_type: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
      page_id: getParticipant(oldAppointment, 'Practitioner')?.reference,
      pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
      booking_type: GA_APPOINTMENTS.BOOKING_TYPE,
      facility_type: reportedFacilityType(getFacilityType(oldAppointment)),
      referrer_page: GA_EVENT_SCREEN_NAMES.FOLLOWUP_APPOINTMENTS,
      facility_name: getHospitalName(newAppointment),
      payment_method: getPaymentMethod(newAppointment),
      payment_status: isPaid ? GA_CHECKOUT.PAID : GA_CHECKOUT.UNPAID,
      payment_amount: amount === '-' ? GA_APPOINTMENTS.UNDER_PROCESS : Number(amount) || 0,
      distance: distanceKm === undefined ? '' : `${distanceKm} kms`,
      insurance_provider: getExtension(newAppointment.extension, 'insuranceName') ?? '',
      insurance_network: getExtension(newAppointment.extension, 'insuranceNetwork') ?? '',
      currency: 'AED',
    };
  },
);
