/*
 * Defines the events of a doctor's page, from opening it to choosing a slot, a clinic or a
 * patient. The constants below describe single fields and are named after the reported keys, so
 * the tables can list them in shorthand and the rules for lower case and null stay the same across
 * events. Senders with many values name their arguments in order, and the tables find each value
 * by that name. Some events at the end skip the shared constants and copy the caller's fields.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_DOCTOR_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { GA_VELMO_HOME, INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { defineEvent, withPositionalArguments, copyFields } from '../eventTable';

/**
 * A fixed value, so callers of the events that list it don't pass a category.
 */
const pellio_category = GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY;
/**
 * Also serves as the screen name in `analyticsChangePatient`.
 */
const page_type = INITIATION_SOURCES.DOCTOR_DETAILS_PAGE;
/**
 * Reported in lower case: 'Dr. Noor' becomes 'dr. noor'. `as const` keeps the literal type of
 * `from`, which would otherwise widen to string.
 */
const screen_name = { from: 'screenName', lower: true } as const;
const page_id = { from: 'pageId' } as const;
const speciality = { from: 'speciality' } as const;
/**
 * Keeps its capitals, unlike `screen_name`, even when a caller passes the same text for both.
 */
const doctor_name = { from: 'doctor' } as const;
/**
 * 'Video Consultation' is reported as 'video consultation'.
 */
const appointment_mode = { from: 'mode', lower: true } as const;
/**
 * With `or`, an empty referrer also becomes null, not just a missing one.
 */
const referrer_page = { from: 'referrer', or: null } as const;
/**
 * Passed on as it is, whether a text such as 'no slots' or a number such as 4.
 */
const slot_availability = { from: 'slots' } as const;
const distance = { from: 'distance' } as const;
/**
 * Spread where both fields are wanted together. `analyticsSlotSelection` picks them one by one to
 * put the distance between them.
 */
const facility = { facility_name: { from: 'facility' }, facility_type: { from: 'facilityType' } } as const;

/**
 * The order of the names is what a positional call relies on. The table below may be reordered
 * freely, because it looks values up by name, but moving a name in this list changes the meaning
 * of such calls.
 */
export const analyticsDoctorDetails = withPositionalArguments(
  [
    'screenName',
    'pageId',
    'speciality',
    'doctor',
    'referrer',
    'inPerson',
    'video',
    'slots',
    'distance',
    'facility',
    'facilityType',
  ],
  defineEvent(GA_DOCTORS.VIEW_DOCTOR_DETAILS, {
    screen_name,
    page_id,
    page_type,
    speciality,
    doctor_name,
    referrer_page,
    consultation_inperson: { from: 'inPerson' },
    consultation_video: { from: 'video' },
    slot_availability,
    distance,
    ...facility,
    pellio_category,
  }),
);

/**
 * Takes three values in this order: 'Dr. Noor', 'd1' and 'Reviews' give the tab name 'reviews'.
 * The page type and the category are filled in here.
 */
export const analyticsDoctorDetailsTabsClick = defineEvent(
  GA_DOCTORS.DOCTOR_DETAILS_TABS_CLICK,
  { screen_name, page_id, page_type, tab_name: { from: 'tab', lower: true }, pellio_category },
  { argumentNames: ['screenName', 'pageId', 'tab'] },
);

/**
 * The order differs from `analyticsDoctorDetails`: here the referrer comes before the speciality,
 * and the distance stands between the clinic and its type. An empty or missing date or time is
 * reported as null.
 */
export const analyticsSlotSelection = withPositionalArguments(
  [
    'screenName',
    'pageId',
    'referrer',
    'speciality',
    'mode',
    'doctor',
    'slots',
    'date',
    'time',
    'facility',
    'distance',
    'facilityType',
  ],
  defineEvent(GA_DOCTORS.SLOT_SELECTION, {
    screen_name,
    page_id,
    page_type,
    referrer_page,
    speciality,
    appointment_mode,
    doctor_name,
    slot_availability,
    appointment_date: { from: 'date', or: null },
    appointment_time: { from: 'time', or: null },
    facility_name: facility.facility_name,
    distance,
    facility_type: facility.facility_type,
    pellio_category,
  }),
);

/**
 * Builds a sender for one event name. Both clinic events come from it, so they share the argument
 * order and the fields, and a change here affects both.
 */
const facilityEvent = (event: string) =>
  withPositionalArguments(
    ['screenName', 'pageId', 'speciality', 'mode', 'doctor', 'facility', 'facilityType'],
    defineEvent(event, {
      screen_name,
      page_type,
      page_id,
      speciality,
      appointment_mode,
      doctor_name,
      ...facility,
      pellio_category,
    }),
  );

/** The user wants to choose another clinic of the doctor. */
export const analyticsChangeFacilityClick = facilityEvent(GA_DOCTORS.CHANGE_FACILITY_CLICK);
/** The user has chosen a clinic. */
export const analyticsSelectFacility = facilityEvent(GA_DOCTORS.SELECT_FACILITY);

/**
 * Copies `page_type` and `pellio_category` from the caller instead of using the constants above,
 * so a call without a category reports none.
 */
export const analyticsContactCallCenter = defineEvent(
  GA_APPOINTMENTS.CONTACT_CALL_CENTER,
  copyFields(
    'page_type',
    'speciality',
    'appointment_mode',
    'doctor_name',
    'facility_name',
    'facility_type',
    'pellio_category',
  ),
);

/** A guest continues to the sign-in. */
export const analyticsLoginRegisterInitiation = defineEvent(GA_VELMO_HOME.LOGIN_REGISTRATION_INITIATION, {
  screen_name: { from: 'screenName' },
  referrer_page: { from: 'referrerPage' },
  pellio_category,
});

/** The patient switches between a video consultation and a visit at the clinic. */
export const analyticsAppointmentModeChanged = defineEvent(
  GA_DOCTOR_BOOK_APPOINTMENT.APPOINTMENT_MODE_CHANGED,
  {
    screen_name: { from: 'doctor_name' },
    ...copyFields('doctor_name', 'page_type'),
    page_id: { from: 'page_id', ifMissing: '' },
    ...copyFields(
      'pellio_category',
      'appointment_mode',
      'default_appointment',
      'facility_name',
      'facility_type',
    ),
    speciality: { from: 'speciality', ifMissing: '' },
  },
);

/**
 * Carries no page fields and no category, just the two that the caller supplies.
 */
export const analyticsViewMoreSlots = defineEvent(
  GA_DOCTOR_BOOK_APPOINTMENT.VIEW_MORE_SLOTS,
  copyFields('doctor_name', 'appointment_mode'),
);

/**
 * Needs nothing from the caller. The shared `screen_name` can't be used here, since it reads an
 * argument, so the fixed page type fills both fields.
 */
export const analyticsChangePatient = defineEvent(GA_DOCTOR_BOOK_APPOINTMENT.CHANGE_PATIENT, {
  screen_name: page_type,
  page_type,
  pellio_category,
});

/** The fee of a visit isn't known yet. */
export const analyticsPendingFees = defineEvent(
  GA_DOCTOR_BOOK_APPOINTMENT.PENDING_FEES,
  { screen_name: 'Doctor Details page', insurance_provider: { from: 'insurer', ifMissing: '' } },
  { argumentNames: ['insurer'] },
);
