/*
 * Declares the events for viewing appointments and booking follow-ups. Callers pass positional
 * arguments, or a record for the follow-up, and these become one record of named arguments from
 * which each field takes its value. Most fields are small functions that read the appointment
 * through the shared helpers. Each is evaluated on its own when the event is sent, so a function
 * that throws costs only its own field.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT, GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { EXISTING, FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { DATE_FORMATTER, FALSE, TRUE } from '@/base/constants/app';
import { APPOINTMENT_STATUS, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import {
  bookingId,
  getDoctorReference,
  getDoctorName,
  getFacilityType,
  getHospitalName,
  type AppointmentFields,
} from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { reportedFacilityType, formatStartTime } from '../appointment';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { tabsAndChips } from '../recordTabs';

/**
 * Everything except the in-person value counts as video, including a missing mode.
 */
const modeOf = (mode?: string) =>
  mode === FB_CONSTANT.IN_PERSON
    ? GA_APPOINTMENTS.IN_PERSON_CONSULTATION
    : GA_APPOINTMENTS.VIDEO_CONSULTATION;

/**
 * The arguments that the field functions below read. `defineEvent` finds them by name, so these
 * names have to match those in `argumentNames` and in the positional order. Each is optional
 * because callers may leave it out.
 */
interface Params {
  appointment?: AppointmentFields | null;
  mode?: string;
  screen?: string;
  isCDP?: boolean;
}

/**
 * This and `booking_id` are named like the fields they fill, so the tables can include them in
 * shorthand.
 */
const facility_type = ({ appointment }: Params) => reportedFacilityType(getFacilityType(appointment));
const booking_id = ({ appointment }: Params) => bookingId(appointment);

/** The user opens the details of an appointment from the confirmation of its booking. */
export const analyticsCheckAppointmentsClickEvent = defineEvent(
  GA_BOOK_APPOINTMENT.CHECK_APPOINTMENT_DETAILS_CLICK,
  {
    screen_name: GA_APPOINTMENTS.APPOINTMENT_CHECKOUT,
    facility_name: ({ appointment }: Params) => getHospitalName(appointment),
    facility_type,
    appointment_date: ({ appointment }: Params) =>
      formatStartTime(appointment?.start, DATE_FORMATTER.yyyymmdd),
    appointment_time: ({ appointment }: Params) => formatStartTime(appointment?.start, DATE_FORMATTER.hhmmss),
    appointment_mode: ({ appointment }: Params) =>
      modeOf(getExtension(appointment?.extension, 'appointmentMode')),
    doctor_name: ({ appointment }: Params) => getDoctorName(appointment),
    booking_id,
    // Only a confirmed booking is reported as confirmed. Any other status, or none, is reported as
    // under process.
    appointment_status: ({ appointment }: Params) =>
      getExtension(appointment?.extension, 'bookingStatus') === APPOINTMENT_STATUS.CONFIRMED
        ? GA_APPOINTMENTS.CONFIRMED
        : GA_APPOINTMENTS.UNDER_PROCESS,
    doctor_id: ({ appointment }: Params) => getDoctorReference(appointment)?.reference,
    // The department is an extension of the reference to the doctor, not of the appointment
    // itself.
    speciality: ({ appointment }: Params) =>
      getExtension(getDoctorReference(appointment)?.extension, 'practitionerDepartment'),
    appointment_id: { from: 'appointment.id' },
    booking_type: { from: 'bookingType' },
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    referrer_page: GA_EVENT_SCREEN_NAMES.CHECKOUT_SCREEN,
    page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
  },
  { argumentNames: ['appointment', 'bookingType'] },
);

/**
 * Reports have names of their own for this page.
 *
 * @public
 */
export const analyticsAppointmentView = defineEvent(
  GA_RX_PREORDER.APPOINTMENT_VIEW_DETAIL,
  {
    screen_name: 'Doctor Consult - Appointment Details',
    page_type: 'Doctor Consult - Appointment Details',
    pellio_category: 'Doctor consult',
    page_title: 'Appointment Details',
    page_referrer: { from: 'referrer' },
  },
  { argumentNames: ['referrer'] },
);

/**
 * Takes the appointment, the type and the referrer by position. The type is reported in lower
 * case, so 'Upcoming' becomes 'upcoming', and a missing referrer becomes an empty text.
 */
export const analyticsViewAppointmentDetails = defineEvent(
  GA_APPOINTMENTS.VIEW_APPOINTMENT_DETAILS,
  {
    booking_id,
    speciality: ({ appointment }: Params) =>
      getExtension(getDoctorReference(appointment)?.extension, 'practitionerDepartment'),
    doctor_name: ({ appointment }: Params) => getDoctorName(appointment),
    facility_name: ({ appointment }: Params) => getHospitalName(appointment),
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    referrer_page: { from: 'referrer', ifMissing: '' },
    appointment_date: ({ appointment }: Params) =>
      formatStartTime(appointment?.start, DATE_FORMATTER.yyyymmdd),
    appointment_time: ({ appointment }: Params) => formatStartTime(appointment?.start, DATE_FORMATTER.hhmmss),
    appointment_id: { from: 'appointment.id' },
    // Unlike the event from the booking confirmation, this passes on the status as it is stored,
    // or an empty text if there is none.
    appointment_status: ({ appointment }: Params) =>
      getExtension(appointment?.extension, 'bookingStatus') ?? '',
    appointment_mode: ({ appointment }: Params) =>
      modeOf(getExtension(appointment?.extension, 'appointmentMode')),
    facility_type,
    screen_name: GA_APPOINTMENTS.APPOINTMENT_DETAIL,
    page_type: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    visit_type: ({ appointment }: Params) => getExtension(appointment?.extension, 'visitType')?.toLowerCase(),
    booking_type: GA_APPOINTMENTS.BOOKING_TYPE,
    cdp_covered: ({ appointment }: Params) => (getExtension(appointment?.extension, 'isCDP') ? TRUE : FALSE),
    type: { from: 'type', lower: true },
  },
  { argumentNames: ['appointment', 'type', 'referrer'] },
);

/**
 * The values of `screen` that are chips and not screen names. Each needs an entry in
 * `tabsAndChips`, or `screen_name` below fails and is left undefined. The wider type lets
 * `includes` accept any text.
 */
const filterChips: readonly string[] = [
  APPT_FILTER_TYPE.ALL,
  APPT_FILTER_TYPE.INPESRON,
  APPT_FILTER_TYPE.VIDEO,
];

/**
 * Six arguments are more than `argumentNames` allows, so the order is declared separately. Two or
 * more arguments are matched to these names by position. A single argument is taken as the record
 * itself, so a caller can't pass just the screen as a text.
 */
export const analyticsBookFollowUpEvent = withPositionalArguments(
  ['screen', 'appointment', 'consultation', 'mode', 'appointmentId', 'isCDP'],
  defineEvent(GA_APPOINTMENTS.BOOK_FOLLOW_UP_CLICK, {
    booking_id,
    speciality: { from: 'consultation.speciality' },
    doctor_name: { from: 'consultation.doctorName' },
    // An empty text becomes undefined, so a missing start time isn't reported as a blank date.
    appointment_date: ({ appointment }: Params) =>
      formatStartTime(appointment?.start, DATE_FORMATTER.yyyymmdd) || undefined,
    appointment_time: ({ appointment }: Params) =>
      formatStartTime(appointment?.start, DATE_FORMATTER.hhmmss) || undefined,
    // The mode comes from the caller here, not from the appointment's extension as in the events
    // above.
    appointment_mode: ({ mode }: Params) => modeOf(mode),
    appointment_id: { from: 'appointmentId' },
    facility_name: { from: 'consultation.address' },
    facility_type,
    // A chip is translated into the name of its screen, and any other value is reported unchanged.
    // An undefined `screen` is looked up as an empty text, isn't found and stays undefined.
    screen_name: ({ screen }: Params) =>
      filterChips.includes(screen ?? '') ? tabsAndChips[screen!]!.screen : screen,
    page_type: GA_RX_PREORDER.APPOINTMENTS_PAGE,
    pellio_category: GA_RX_PREORDER.DOCTOR_CONSULT,
    cdp_covered: ({ isCDP }: Params) => (isCDP ? TRUE : FALSE),
    // Filled only together with a positive `cdp_covered`; otherwise there is no user type to
    // report.
    cdp_user_type: ({ isCDP }: Params) => (isCDP ? EXISTING : undefined),
  }),
);
