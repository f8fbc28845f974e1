/*
 * Holds the fixed texts for online consultations, instant consultations and care programmes. The
 * larger tables are read one text at a time, while `INSTANT_GP` is a field with its value. Some
 * texts also occur in the booking tables, so a change to one of them has to be weighed against the
 * other.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * Look a text up here instead of deriving it from its key. The ending `_TC` often stands for
 * "teleconsultations" in the text, but `CANCEL_BOOKING_TC` is just "cancel_booking", and
 * `CONFIRM_APPOINTMENT_TC` is "confirmation_appointment", unlike "confirm_appointment" in
 * `GA_BOOK_APPOINTMENT`. The steps of the instant consultation count from 0, whereas those of
 * `GA_QUICK_BOOKING` count from 1.
 */
export const TC_INSIDER_COMMON_EVENT = fixedNames({
  TELECONSULTATIONS_VIEW: 'doctor_consult_button_clicked',
  TOP_SPECIALITY_VIEWALL_TC: 'top_speciality_viewall_teleconsultations',
  MYDOCTOR_VIEWALL_TC: 'my_doctors_viewall_teleconsultations',
  CLINICNEARBYYOU_VIEWALL_TC: 'facilities_nearby_you_viewall_teleconsultations',
  CLINICNEARBYYOU_CARD_TC: 'facilitycard_teleconsultations',
  MYDOCTOR_PAST_APPOINMENT: 'my_doctor_past_appointment',
  MYDOCTOR_ADDFAVOURITE: 'my_doctor_addfavorite',
  MYDOCTOR_REMOVEFAVOURITE: 'my_doctor_removefavorite',
  CALLNOW_TC: 'callnow_teleconsultations',
  FIND_FACILITY_TC: 'find_a_facility_teleconsultations',
  MYDOCTOR_INPERSONTYPE: 'my_doctor_inperson_consultations',
  MYDOCTOR_VIDEOTYPE: 'my_doctor_video_consultations',
  QUICK_BOOKING_CONSULTATIONTYPE_TC: 'quickbooking_consultationtype_teleconsultations',
  QUICK_BOOKING_SPECIALITY_TC: 'quickBooking_speciality_teleconsultations',
  SEARCH_TC: 'search_teleconsultations',
  VIEW_CONTENT: 'view_content',
  TOPSPECIALITY_TC: 'top_speciality_individual_teleconsultations',
  RESCHEDULE_BOOKING_TC: 'reschedule_booking',
  CANCEL_BOOKING_TC: 'cancel_booking',
  NEWDOCTOR_ADD_FAV_TC: 'new_doctor_add_favourite',
  NEWDOCTOR_REMOVE_FAV_TC: 'new_doctor_remove_favourite',
  NEWDOCTOR_VIEW_ALL_TC: 'new_doctors_viewall_teleconsultations',
  NPS_SCREEN: 'nps_screen',
  NEW_DOCTOR_IN_PERSON_TC: 'new_doctor_inperson_consultations',
  NEW_DOCTOR_VIDEO_TC: 'new_doctor_video_consultations',
  MYDOCTOR_SCROLL_RIGHT: 'my_doctor_scroll_right',
  CONFIRM_APPOINTMENT_TC: 'confirmation_appointment',
  BOOK_APPOINTMENT: 'book_appointment',
  DOCTORS_AVAILABLE_TC: 'doctors_available_teleconsultations',
  APPOINTMENT_UPCOMING_TC: 'appointments_upcoming_teleconsultations',
  APPOINTMENT_PAST_TC: 'appointments_past_teleconsultations',
  DOCTOR_DETAILS_INTRO: 'doctor_details_introduction',
  DOCTOR_DETAILS_TC: 'doctor_details_teleconsultations',
  DOCTOR_DETAILS_SPECIALIZATION: 'doctor_details_specializations',
  DOCTORDETAILS_QUALIFICATION: 'doctor_details_qualifications',
  TEL_HOME_PAGE_VIEWED: 'tel_homepage_viewed_common',
  INSTAGP_HOME_VIEWED: 'homepage_viewed_instantgp',
  DOCTOR_PAGE_VIEWEWD: 'doctorpage_viewed_instantgp',
  INSTANT_GP_CONTINUE_STEP0: 'instantgp_step0_continue',
  INSTANT_GP_CONTINUE_STEP1: 'instantgp_step1_continue',
  INSTANT_GP_PAYMENT_OPTION_CLICKED: 'payment_option_clicked',
  INSTANT_GP_DOCTOR_SELECTED: 'doctor_selected_instantgp',
  INSTANT_GP_BOOK_APPOINTMENT_CLICKED: 'book_appointment_clicked_instantgp',
  INSTANT_GP_PAYMENT_INFO_ADDED: 'instantgp_payment_info_added',
  CONFIRM_APPOINTMENT_INSTA_GP: 'confirm_appointment_instantgp',
});

/**
 * The card entries carry the prefix "cdp_" only in their texts, so searching for a reported name
 * such as "cdp_card_click" finds the text, not the key `CARD_CLICK`.
 */
export const GA_CDM_EVENTS = fixedNames({
  SELECT_INSURANCE: 'select_insurance',
  CONTINUE_CLICKED_INSTANTGP: 'continue_clicked_instantgp',
  INFO_POPUP_VIEWED: 'info_popup_viewed',
  CARD_VIEWED: 'cdp_card_viewed',
  CARD_CLICK: 'cdp_card_click',
  MENU_CLICK: 'menu_click',
});

/**
 * The lower-case key is the name of the field, so the whole object can be spread into an event.
 */
export const INSTANT_GP = fixedNames({ banner_name: 'instant gp banner' });

/** The type of error of instant consultations and care programmes. */
export const errorType = 'api';
