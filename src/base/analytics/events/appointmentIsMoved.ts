/*
 * Reports that an appointment was moved, using the record before the move and the one after it.
 * The old record supplies the payment amount, the practitioner's reference and the facility type,
 * the new one the doctor, the mode, the booking and the insurance. All fields are computed in one
 * function, so if a helper throws, the whole event is lost and not just one field.
 */
import type { Appointment } from 'fhir/r4';
import { facilityKind, getPaymentMethod, marketTime } from '../appointment';
import { defineComputedEvent } from '../eventTable';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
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

/**
 * Ignores upper and lower case. An appointment without a mode counts as in person.
 */
const isVideo = ({ extension }: Appointment) =>
  getExtension(extension, 'appointmentMode')?.toLowerCase() === CONSULTATION_TYPE.ONLINE.toLowerCase();

interface Move {
  before: Appointment;
  moved: Appointment;
  isPaid: boolean;
  /** When the chosen time begins. */
  start: string;
  /** How far away the clinic is. */
  km?: number;
}

/** Tells reports of an appointment that has a new time. */
export const appointmentIsMoved = defineComputedEvent(
  GA_BOOK_APPOINTMENT.RESCHEDULE_APPOINTMENT,
  ({ before, moved, isPaid, start, km }: Move) => {
    // A text, where '-' means that the payment is under process. Otherwise '250' becomes 250, and
    // a missing or unreadable amount becomes 0.
    const amount = getExtension(before.extension, 'paymentAmount');
    const doctor = getDoctorName(moved);
    // A distance of 0 is still reported, as '0 kms'; only an undefined one becomes an empty text.
    // The currency given here is replaced by that of the user's country where the common
    // parameters are added, for example SAR for `SA`.
    return {
      doctor_name: doctor,
      screen_name: doctor,
      speciality: getSpeciality(moved),
      appointment_mode: isVideo(moved)
        ? GA_APPOINTMENTS.VIDEO_CONSULTATION
        : GA_APPOINTMENTS.IN_PERSON_CONSULTATION,
      appointment_date: marketTime(start, DATE_FORMATTER.yyyymmdd),
      appointment_time: marketTime(start, DATE_FORMATTER.hhmmss),
      new_appointment_date: marketTime(moved.start, DATE_FORMATTER.yyyymmdd),
      new_appointment_time: marketTime(moved.start, DATE_FORMATTER.hhmmA),
      booking_id: bookingId(moved),
      page_type: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
      page_id: getParticipant(before, 'Practitioner')?.reference,
      pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
      booking_type: GA_APPOINTMENTS.BOOKING_TYPE,
      facility_type: facilityKind(getFacilityType(before)),
      referrer_page: GA_EVENT_SCREEN_NAMES.FOLLOWUP_APPOINTMENTS,
      facility_name: getHospitalName(moved),
      payment_method: getPaymentMethod(moved),
      payment_status: isPaid ? GA_CHECKOUT.PAID : GA_CHECKOUT.UNPAID,
      payment_amount: amount === '-' ? GA_APPOINTMENTS.UNDER_PROCESS : Number(amount) || 0,
      distance: km === undefined ? '' : `${km} kms`,
      insurance_provider: getExtension(moved.extension, 'insuranceName') ?? '',
      insurance_network: getExtension(moved.extension, 'insuranceNetwork') ?? '',
      currency: 'AED',
    };
  },
);
