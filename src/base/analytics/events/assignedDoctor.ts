/*
 * Reports the doctor found for an instant consultation as one event; `startTime` is passed through
 * `getAvailableInMinutesValue`, the other values go out as given, and callers can't wait for the
 * sending.
 */
import { getAvailableInMinutesValue } from '../appointment';
import { createEvent } from '../events';
import { GA_TABBAR_EVENT } from '../names/businessLines';
import { TC_INSIDER_COMMON_EVENT } from '../names/consultationEvents';
import { GA_SCREEN_VIEW } from '../names/screenViews';

/**
 * Nothing here is required, so a doctor with unknown details can still be reported.
 */
interface AssignedDoctor {
  name?: string;
  /**
   * Leaves under the key `speciality`.
   */
  specialization?: string;
  /** When the doctor is free. */
  startTime?: string;
}

/** The user sees which doctor was found for an instant consultation. */
export const analyticsDoctorAssigned = (doctor: AssignedDoctor, screenName?: string, referrerPage?: string) =>
  void createEvent(TC_INSIDER_COMMON_EVENT.INSTANT_GP_DOCTOR_SELECTED, {
    screen_name: screenName,
    page_type: GA_SCREEN_VIEW.INSTANTGP_PAGE,
    pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    available_in_minutes: getAvailableInMinutesValue(doctor.startTime),
    doctor_name: doctor.name,
    speciality: doctor.specialization,
    referrer_page: referrerPage,
  });
