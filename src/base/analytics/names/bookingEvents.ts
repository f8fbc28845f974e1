/*
 * Holds the fixed texts for booking an appointment, grouped by the step of the booking. Callers
 * pick a text by its key, so a key can be renamed together with its uses, but a changed text
 * changes what is reported.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * Key and text can differ: `DOCTOR_CLICK` gives "doctor_card_click".
 */
export const GA_DOCTOR_BOOK_APPOINTMENT = fixedNames({
  CHANGE_FACILITY: 'change_facility',
  VIEW_MORE_SLOTS: 'view_more_slots',
  CHANGE_PATIENT: 'change_patient',
  DOCTOR_CLICK: 'doctor_card_click',
  APPOINTMENT_MODE_CHANGED: 'appointment_mode_changed',
  PENDING_FEES: 'pending_fees',
});

/**
 * `BOOK_APPOINTMENT` and `BOOK_APPOINTMENT_CLICK` have separate texts, so they aren't
 * interchangeable. The last two entries are written with spaces, unlike the underscored names
 * above them.
 */
export const GA_BOOK_APPOINTMENT = fixedNames({
  CHECK_APPOINTMENT_DETAILS_CLICK: 'check_appointment_details_click',
  CONFIRM_APPOINTMENT: 'confirm_appointment',
  CONFIRM_APPOINTMENT_ERROR: 'confirm_appointment_error',
  RESCHEDULE_APPOINTMENT: 'reschedule_appointment',
  BOOK_APPOINTMENT: 'book_appointment',
  BOOK_APPOINTMENT_CLICK: 'book_appointment_click',
  BOOK_APPOINTMENT_ERROR: 'book_appointment_error',
  BOOK_PACKAGE_CLICK: 'book_package_click',
  GO_TO_MY_APPOINTMENT: 'go_to_my_appointment',
  DROPDOWN_SELECTION: 'dropdown_selection',
  FIRST_TIME: 'first time',
  FOLLOWUP_APPOINTMENT: 'followup appointment',
});

/**
 * The step is part of the text, so each of the steps 1 to 3 has its own name.
 */
export const GA_QUICK_BOOKING = fixedNames({
  QUICK_BOOKING_STEP_1: 'quick_booking_step_1',
  QUICK_BOOKING_STEP_2: 'quick_booking_step_2',
  QUICK_BOOKING_STEP_3: 'quick_booking_step_3',
  QUICK_BOOKING_ERROR: 'quick_booking_error',
  HOME_BANNER: 'home banner',
});

/** Events and names of the pages on which patients see a booked appointment, and order its medicines. */
export const GA_RX_PREORDER = fixedNames({
  RX_PREORDER_TOGGLE: 'rx_preorder_toggle',
  APPOINTMENT_VIEW_DETAIL: 'appointment_view_detail',
  CHANGE_LOCATION: 'change_location',
  ADDRESS_LIST: 'address_list',
  DOCTOR_CONSULT: 'doctor consult',
  APPOINTMENT_CHECKOUT: 'appointment checkout',
  APPOINTMENT_DETAIL: 'appointment detail',
  BOOKING_CONFIRMATION: 'booking confirmation',
  ZEKO_HOMEPAGE: 'zeko homepage',
  APPOINTMENTS_PAGE: 'appointments page',
  CHECKOUT_PAGE: 'checkout page',
  IN_PERSON_CONSULTATION: 'in-person consultation',
  VIDEO_CONSULTATION: 'video consultation',
});
