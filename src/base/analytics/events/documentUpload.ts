/*
 * Sends one analytics event about documents added to an appointment, whether that worked or
 * failed. The caller picks a screen from a table that gives its reported names, and helpers read
 * the doctor, hospital and payment from the FHIR appointment.
 */
import type { Appointment } from 'fhir/r4';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_UPLOAD_DOCUMENT } from '@/base/analytics/names/recordEvents';
import {
  getDoctorName,
  getFacilityType,
  getHospitalName,
  getSpeciality,
} from '@/base/helpers/appointmentRecord';
import { getPaymentMethod } from '../appointment';
import { createEvent } from '../events';

const { VIDEO_CONSULTATION, VIDEO_CONSULTATION_PAGE } = GA_EVENT_SCREEN_NAMES;

/** The screens on which patients add documents, with their names and page types in reports. */
const screens = {
  waitingRoom: ['waiting room', 'waiting room page'],
  videoConsultation: [VIDEO_CONSULTATION, VIDEO_CONSULTATION_PAGE],
  records: ['my_record_selection', 'my_record_selection'],
} as const;

/**
 * Derived from the table's keys, so a new screen starts as a row there, and the compiler refuses
 * other names.
 */
export type UploadScreen = keyof typeof screens;

/** Reports that documents were added to an appointment, or that adding them has failed. */
export function reportDocumentUpload(appointment: Appointment, screen: UploadScreen, hasFailed = false) {
  const { UPLOAD_DOCUMENTS, UPLOAD_DOCUMENTS__ERROR, UPLOAD_FROM_DEVICE, SELECT_FROM_RECORDS } =
    GA_UPLOAD_DOCUMENT;
  // Success and failure differ in the event name alone. `void` drops the result, so callers can't
  // wait for the sending. The 'records' screen counts as a choice from the records, the other two
  // as uploads from the device.
  void createEvent(hasFailed ? UPLOAD_DOCUMENTS__ERROR : UPLOAD_DOCUMENTS, {
    screen_name: screens[screen][0],
    page_type: screens[screen][1],
    product_type: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
    doctor_name: getDoctorName(appointment),
    speciality: getSpeciality(appointment),
    hospital_name: getHospitalName(appointment),
    payment_method: getPaymentMethod(appointment),
    document_type: screen === 'records' ? SELECT_FROM_RECORDS : UPLOAD_FROM_DEVICE,
    facility_type: getFacilityType(appointment),
  });
}
