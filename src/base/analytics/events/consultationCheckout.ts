/*
 * Defines the events from the checkout of a consultation to its booking, refusal or repetition.
 * Most are tables in which a field is a constant, a path into the caller's values with an optional
 * fallback, or a function of those values; two events compute their parameters in one function
 * instead. Where callers may pass separate arguments, a list of names assigns them by position, so
 * reordering such a list silently moves values into other fields. The definitions keep no state
 * and don't depend on one another.
 */
import type { Coverage } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CDM_EVENTS } from '@/base/analytics/names/consultationEvents';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { BOOLEAN_TEXT } from '@/base/analytics/names/eventValues';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { getFacilityType, type AppointmentFields } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { reportedFacilityType } from '../appointment';
import { defineComputedEvent, defineEvent, withPositionalArguments, copyFields } from '../eventTable';
import type { AnalyticsEventParams } from '../params';

/**
 * Named like the event field so that the tables can use the shorthand; renaming it would rename
 * the reported field.
 */
const pellio_category = GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY;

/** The user continues from the chosen slot to the checkout. */
export const analyticsBeginCheckout = withPositionalArguments(
  [
    'screenName',
    'pageId',
    'facility',
    'facilityType',
    'mode',
    'time',
    'date',
    'speciality',
    'doctor',
    'doctorId',
    'distance',
    'isInsured',
  ],
  defineEvent(GA_DOCTORS.BEGIN_CHECKOUT_VC, {
    screen_name: { from: 'screenName', lower: true },
    page_type: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
    page_id: { from: 'pageId' },
    facility_name: { from: 'facility' },
    facility_type: { from: 'facilityType' },
    appointment_mode: { from: 'mode', lower: true },
    appointment_time: { from: 'time', or: null },
    appointment_date: { from: 'date', or: null },
    speciality: { from: 'speciality' },
    doctor_name: { from: 'doctor' },
    doctor_id: { from: 'doctorId' },
    distance: { from: 'distance' },
    insurance_coverage: { from: 'isInsured' },
    pellio_category,
  }),
);

/** The patient chooses another insurance card for the payment. */
export const analyticsInsuranceChoice = defineComputedEvent(
  GA_CDM_EVENTS.SELECT_INSURANCE,
  ({ policyHolder, extension }: Pick<Coverage, 'policyHolder' | 'extension'>) => ({
    screen_name: GA_APPOINTMENTS.APPOINTMENT_CHECKOUT,
    page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
    pellio_category,
    insurance_provider: policyHolder?.display ?? '',
    insurance_network: '',
    cdp_covered: BOOLEAN_TEXT.FALSE,
    insurance_coverage:
      getExtension(extension, 'isInsuranceCovered') === true ? BOOLEAN_TEXT.TRUE : BOOLEAN_TEXT.FALSE,
  }),
);

/** The appointment is booked, with a payment choice. */
export const analyticsBookAppointmentEvent = defineComputedEvent(
  GA_BOOK_APPOINTMENT.CONFIRM_APPOINTMENT,
  (booking: AnalyticsEventParams) => booking,
);

/** The server didn't accept the booking. */
export const analyticsConfirmAppointmentError = defineEvent(
  GA_BOOK_APPOINTMENT.CONFIRM_APPOINTMENT_ERROR,
  copyFields('screen_name', 'error'),
);

/** The booking was refused. Bookings of a slot and instant consultations each have some of these fields. */
export const analyticsBookAppointmentErrorEvent = defineEvent(
  GA_BOOK_APPOINTMENT.BOOK_APPOINTMENT_ERROR,
  copyFields(
    'speciality',
    'doctor_name',
    'facility_name',
    'facility_type',
    'facility_id',
    'hospital_name',
    'screen_name',
    'booking_type',
    'payment_type',
    'payment_method',
    'payment_amount',
    'err_type',
    'pellio_category',
    'error',
  ),
);

/**
 * The event table reaches three of these members through text paths such as
 * 'consultation.Doctor_Name', so a renamed member must be renamed in its path, too.
 */
interface Consultation {
  /**
   * Compared as a whole and with its capitals: 'In-Person Consultation' counts as a visit in
   * person, 'in-person consultation' wouldn't.
   */
  Appointment_Mode?: string;
  Doctor_Name?: string;
  /**
   * If this is missing, the event reports '' and doesn't look for the facility in the appointment.
   */
  Hospital_Name?: string;
  Speciality?: string;
}

/** The patient books the same doctor again. */
export const analyticsRebookConsultation = defineEvent(
  GA_LOG_EVENT_CHECKOUT.REBOOK_CONSULTATION,
  {
    screen_name: { from: 'screenName' },
    page_type: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    doctor_name: { from: 'consultation.Doctor_Name', or: '' },
    // Comes from the appointment, unlike the neighbouring fields, and is translated for reporting:
    // a facility of the type 'Clinic' is sent as 'clinic_lt'. A rebooking without its third
    // argument still calls both helpers, with an undefined appointment.
    facility_type: ({ appointment }: { appointment?: AppointmentFields }) =>
      reportedFacilityType(getFacilityType(appointment)),
    facility_name: { from: 'consultation.Hospital_Name', or: '' },
    // Video is the fallback, so a missing consultation, a missing mode and an unknown text are all
    // reported as a video consultation.
    appointment_mode: ({ consultation }: { consultation?: Consultation }) =>
      consultation?.Appointment_Mode === GA_APPOINTMENTS.APPT_INPERSON
        ? GA_APPOINTMENTS.IN_PERSON_CONSULTATION
        : GA_APPOINTMENTS.VIDEO_CONSULTATION,
    speciality: { from: 'consultation.Speciality', or: '' },
    pellio_category,
  },
  { argumentNames: ['screenName', 'consultation', 'appointment'] },
);
