/*
 * Holds the event names for completing and editing a profile and for family members, and the
 * values that go with them.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * The codes here have names of their own: 'resent_otp' and 'otp_error', while the login uses
 * 'resend_otp' and 'verify_otp_error'.
 */
export const GA_PROFILE = fixedNames({
  COMPLETE_PROFILE_INITIATION: 'complete_profile_initiation',
  COMPLETE_PROFILE_SUCCESSFUL: 'complete_profile_successful',
  COMPLETE_PROFILE_ERROR: 'complete_profile_error',
  EDIT_PROFILE_ERROR: 'edit_profile_error',
  FAMILY_MEMBER_EDIT: 'family_member_edit',
  OCR_READING_FAILED: 'ocr_reading_failed',
  PATIENT_WITH_DIFFERENT_MOBILE_NUMBER: 'patient_with_different_mobile_number',
  RESENT_OTP: 'resent_otp',
  VERIFY_OTP: 'verify_otp',
  OTP_ERROR: 'otp_error',
  ADD_FAMILY_MEMBER_INITIATION: 'add_family_member_initiation',
  ADD_FAMILY_MEMBER_SUCCESS: 'add_family_member_success',
  ADD_FAMILY_MEMBER_ERROR: 'add_family_member_error',
  PROFILE_UPDATE_SUCCESS: 'profile_update_success',
  NOTIFICATION_TOGGLE: 'notification_toggle',
  NOT_RELATED_BUTTON_CLICK: 'not_related_button_click',
});

/**
 * 'doctor details page' equals the text in `INITIATION_SOURCES`, so both name one page.
 */
export const GA_FAMILY_MEMBER = fixedNames({
  ADD_FAMILY_MEMBERS: 'add family members',
  DOCTOR_DETAILS_PAGE: 'doctor details page',
});

export const TOGGLE = fixedNames({ ENABLE: 'enable', DISABLE: 'disable' });
