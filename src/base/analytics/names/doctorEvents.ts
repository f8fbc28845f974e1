/*
 * Holds the texts for finding a doctor, choosing a slot and filtering the results.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * Underscored action names stand beside plain values such as "video card". `NO_SLOTS` and
 * `NO_SLOTS_AVAILABLE` are different texts.
 */
export const GA_DOCTORS = fixedNames({
  VIEW_DOCTOR_DETAILS: 'view_doctor_details',
  DOCTOR_DETAILS_TABS_CLICK: 'doctor_details_tabs_click',
  SLOT_SELECTION: 'slot_selection',
  CHANGE_FACILITY_CLICK: 'change_facility_click',
  SELECT_FACILITY: 'select_facility',
  FILTER_CLICK: 'filter_click',
  SORT_BY: 'sort_by',
  BEGIN_CHECKOUT_VC: 'begin_checkout_vc',
  CONFIRM_BOOKING_CLICK: 'confirm_booking_click',
  /** The server's name, in lower case. */
  CLINIC: 'clinic',
  HOSPITAL: 'hospital',
  LT_CLINIC: 'clinic_lt',
  IN_PERSON_CARD: 'in-person card',
  VIDEO_CARD: 'video card',
  NO_SLOTS: 'no slots',
  NO_SLOTS_AVAILABLE: 'no slots available',
});

/**
 * "enabled" and "disabled" give a filter's state; the entries before them name filters or their
 * choices.
 */
export const GA_FILTERS = fixedNames({
  AVAILABILITY: 'availability',
  AVAILABLE_TODAY: 'available today',
  VIDEO_CONSULTATION: 'video consultation',
  FILTER_ENABLED: 'enabled',
  FILTER_DISABLED: 'disabled',
});

export const GA_TELE_HOME = fixedNames({ DOCTOR_SPECIALITY_CLICK: 'doctor_speciality_click' });
