/*
 * Reports how patients meet the care programme, from its card and pop-up to an instant
 * consultation paid by insurance. The card and booking-click events share one set of fields, while
 * the checkout events declare their own fixed page names and copy the rest from the caller. Two
 * exports report the same booking event: one passes the caller's fields through unchanged, the
 * other builds the event from a consultation and adds the fixed values. A change to the fields of
 * that event therefore concerns both.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CDM_EVENTS, TC_INSIDER_COMMON_EVENT } from '@/base/analytics/names/consultationEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { BOOLEAN_TEXT } from '@/base/analytics/names/eventValues';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getAvailableInMinutesValue, formatStartTime } from '../appointment';
import { defineComputedEvent, defineEvent, copyFields } from '../eventTable';
import type { AnalyticsEventParams } from '../params';

/** Fields about a member of the care programme, and about the page on which they see or press something. */
const fields = {
  screen_name: { from: 'screen_name' },
  page_type: { from: 'page_type' },
  pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
  referrer_page: { from: 'referrer_page' },
  // A user type given by the caller wins, even an empty text. Otherwise `isNewUser` decides: true
  // gives "New", and false or a missing value gives "Existing".
  cdp_user_type: ({ cdp_user_type, isNewUser }: { cdp_user_type?: string; isNewUser?: boolean }) =>
    cdp_user_type ?? (isNewUser ? 'New' : 'Existing'),
  cdp_type: { from: 'cdp_type', ifMissing: { from: 'condition' } },
} as const;

/**
 * Viewing and pressing the card send the same fields, so the two differ only by the name of the
 * event.
 */
export const analyticsCdpCardViewed = defineEvent(GA_CDM_EVENTS.CARD_VIEWED, fields);
export const analyticsCdpCardClick = defineEvent(GA_CDM_EVENTS.CARD_CLICK, fields);
/**
 * Uses the fields of the card, so the caller passes the same details here, including `condition`
 * as the substitute for a missing `cdp_type`.
 */
export const analyticsCdmBookAppointmentClick = defineEvent(
  GA_BOOK_APPOINTMENT.BOOK_APPOINTMENT_CLICK,
  fields,
);

const { CHECKOUT_PAGE, DOCTOR_CONSULT } = GA_SCREEN_VIEW;

/**
 * The part of the booking from which the date, the time and the waiting minutes are calculated.
 * The caller passes the start once, and the three fields can't contradict each other about which
 * start they mean.
 */
interface Consultation {
  /** When the consultation begins. */
  start?: string;
}
/**
 * The name is that of the event field, because the booking event includes it by shorthand.
 * Renaming the constant alone would rename the reported field.
 */
const available_in_minutes = ({ start }: Consultation) => getAvailableInMinutesValue(start);

/** The user reads about the benefits of the programme. */
export const analyticsProgrammePopUp = defineEvent(GA_CDM_EVENTS.INFO_POPUP_VIEWED, {
  screen_name: GA_EVENT_SCREEN_NAMES.INSTANT_GP_CHECKOUT_STEP_1,
  page_type: GA_SCREEN_VIEW.INSTANTGP_PAGE,
  pellio_category: DOCTOR_CONSULT,
  popup_type: 'CDP wellness bottom sheet',
});

/** The patient chooses another insurance card for the payment. */
export const analyticsProgrammeInsurance = defineEvent(GA_CDM_EVENTS.SELECT_INSURANCE, {
  screen_name: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
  page_type: CHECKOUT_PAGE,
  pellio_category: DOCTOR_CONSULT,
  ...copyFields('insurance_provider', 'insurance_network', 'insurance_coverage', 'cdp_type', 'cdp_covered'),
});

/** The patient has finished the first step of an instant consultation. */
export const analyticsContinueClickedInstantGp = defineEvent(GA_CDM_EVENTS.CONTINUE_CLICKED_INSTANTGP, {
  ...copyFields('screen_name', 'page_type'),
  pellio_category: DOCTOR_CONSULT,
  ...copyFields('available_in_minutes', 'doctor_name', 'speciality', 'referrer_page', 'cdp_covered'),
  ...copyFields('cdp_user_type', 'insurance_coverage', 'insurance_provider', 'insurance_network', 'cdp_type'),
});

/**
 * The consultation is booked. Pages outside this repository pass all fields themselves.
 * @public
 */
export const analyticsBookAppointmentClickedInstantGp = defineComputedEvent(
  TC_INSIDER_COMMON_EVENT.INSTANT_GP_BOOK_APPOINTMENT_CLICKED,
  (booking: AnalyticsEventParams) => booking,
);

/** The consultation is booked. */
export const analyticsProgrammeBooking = defineEvent(
  TC_INSIDER_COMMON_EVENT.INSTANT_GP_BOOK_APPOINTMENT_CLICKED,
  {
    screen_name: GA_EVENT_SCREEN_NAMES.INSTANT_GP_CHECKOUT_STEP_2,
    ...copyFields('facility_name', 'facility_type', 'payment_type'),
    payment_method: GA_APPOINTMENTS.PAY_VIA_INSURANCE,
    ...copyFields('payment_amount', 'secure_points_earned'),
    // Date and time come from the same start and differ only in the format. As functions, they are
    // evaluated with the booking's own data, not when the module loads.
    appointment_date: ({ start }: Consultation) => formatStartTime(start, DATE_FORMATTER.yyyymmdd),
    appointment_time: ({ start }: Consultation) => formatStartTime(start, DATE_FORMATTER.hhmmss),
    appointment_mode: GA_APPOINTMENTS.APPT_VIDEO,
    ...copyFields('doctor_name', 'speciality'),
    currency: { text: 'GaPharmacy.AED' },
    pellio_category: DOCTOR_CONSULT,
    available_in_minutes,
    ...copyFields('cdp_user_type', 'insurance_provider', 'insurance_network'),
    insurance_coverage: BOOLEAN_TEXT.TRUE,
    ...copyFields('cdp_type', 'cdp_covered'),
  },
);
