/*
 * Declares the events for the start, the success and the failure of ordering lab tests from a
 * consultation. They share one set of fields, so the steps of an order can be compared, and the
 * failure adds its error.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { defineEvent } from '../eventTable';

/** Fields about the consultation, and about the page on which the patient orders its tests. */
const fields = {
  doctor_name: { from: 'consultation.Doctor_Name' },
  speciality: { from: 'consultation.Speciality' },
  hospital_name: { from: 'consultation.Hospital_Name' },
  appointment_mode: { from: 'consultation.Appointment_Mode' },
  facility_type: { from: 'facilityType' },
  // A missing flag counts as false, so an order without it is reported from the appointment
  // details.
  screen_name: ({ isFromPostConsultation }: { isFromPostConsultation?: boolean }) =>
    isFromPostConsultation ? GA_EVENT_PAGE_TYPE.POST_CONSULTATION : GA_EVENT_PAGE_TYPE.APPOINTMENT_DETAILS,
  booking_id: { from: 'bookingId' },
} as const;

export const analyticsLabTestsInitiation = defineEvent(GA_APPOINTMENTS.ORDER_LAB_TEST_INITIATION, fields);
export const analyticsLabTestsOrder = defineEvent(GA_APPOINTMENTS.ORDER_LAB_TEST_SUCCESS, fields);
export const analyticsLabTestsError = defineEvent(GA_APPOINTMENTS.ORDER_LAB_TEST_ERROR, {
  ...fields,
  error: { from: 'error' },
});
