import type { TextKey } from '@/base/texts/text';

/** The states of a booking, as the server writes them. Some answers contain the same state in capitals. */
export const APPOINTMENT_STATUS = {
  COMPLETED: 'Completed',
  CONFIRMED: 'Confirmed',
  CONFIRMED_CAPS: 'CONFIRMED',
  PENDING: 'Pending',
  PENDING_PAYMENT: 'Pending Payment',
  PAYMENT_PENDING: 'Payment Pending',
  PAYMENT_PROCESSING: 'Payment Processing',
  FEE_UNDER_PROCESS: 'Fee Under Process',
  PENDING_FEE: 'Fee To Be Confirmed',
  MISSED: 'Missed',
  NOSHOW: 'Noshow',
  CANCELLED: 'Cancelled',
  CANCELLED_CAPS: 'CANCELLED',
  RESERVED_CAPS: 'RESERVED',
  ARRIVED: 'Arrived',
  BOOKED: 'Booked',
  FULFILLED: 'Fulfilled',
} as const;

export const APPOINTMENT_STATUS_BOOKED = 'booked';
/** @public */
export const APPOINTMENT_STATUS_FULFILLED = 'fulfilled';
/** @public */
export const APPOINTMENT_STATUS_INPROGRESS = 'in-progress';
/** @public */
export const APPOINTMENT_COMPLETE = 'Completed';
export const RESOURCE_TYPE_APPOINTMENT = 'Appointment';

/** Upcoming and past are values of an appointment's `flag`. The modes are in lower case. */
export const APPOINTMENT_TYPE = {
  UPCOMING: 'UPCOMING',
  PAST: 'PAST',
  ALL: 'ALL',
  ONLINE: 'online',
  INPERSON: 'in-person',
} as const;

/** The filters in the patient's list of appointments. */
export const APPT_FILTER_TYPE = {
  ALL: 'all',
  INPESRON: 'inperson',
  VIDEO: 'video',
  HOMECARE: 'homecare',
} as const;

/** The actions of an appointment's button. */
export const APPOINTTMENT_ACTION_TYPE = {
  PAYMENT: 'payment',
  CHECKIN: 'checkin',
  VIEWDETAILS: 'viewdetails',
  REBOOK: 'rebook',
  FOLLOW_UP: 'followup',
} as const;

export const SERVICE_TYPE = {
  PACKAGE: 'package',
  /** The video mode, as the cards of doctors pass it. */
  ONLINE_APPT: 'Online',
  INPERSON: 'in-person',
  ONLINE: 'online',
  RADIOLOGY: 'radiology',
  LAB: 'lab',
} as const;

/**
 * The video mode in lower case.
 *
 * @public
 */
export const ONLINE = 'online';

/** The modes of a consultation. `name` is the key of the text for the screen. */
export const CONSULTATION_TYPE = {
  IN_PERSON: 'IN-PERSON',
  ONLINE: 'ONLINE',
  IN_PERSON_LOWER: 'in-person',
  BOTH: 'BOTH',
  IN_PERSON_OBJ: { name: 'ConsultationMode.inPerson', value: 'In-Person', GA_Event: 'In-Person' },
  ONLINE_OBJ: { name: 'ConsultationMode.video', value: 'Online', GA_Event: 'Online' },
} as const satisfies Record<string, string | { name: TextKey; value: string; GA_Event: string }>;

/** The server's error if another patient has booked the slot meanwhile. */
export const INVALID_SLOT_ERROR = { CODE: 409, ERROR: 'INVALID_SLOT' } as const;

/**
 * How a consultation was paid.
 * @public
 */
export const PAYMENT_METHOD = {
  APPLE_PAY: 'ApplePay',
  SAVED_CARD: 'SavedCard',
  NEW_CARD: 'NewCard',
} as const;

/**
 * The names of the buttons on an appointment's card, in reports.
 * @public
 */
export const APPOINTMENT_DETAIL_BUTTON_TITLE = {
  PAY_NOW: 'display pay now button',
  CHECK_IN: 'display checkin button',
  CHECK_APPOINTMENT_DETAILS_BUTTON: 'display appointment details button',
  PROCEED_TO_WAITING_ROOM: 'display proceed to waiting room button',
} as const;

// These tell the hospital that a booking isn't paid online.
export const PAY_LATER_BOOKING = 'PayLaterBooking' as const;
export const PAY_AT_CLINIC_BOOKING = 'PayAtClinicBooking' as const;
