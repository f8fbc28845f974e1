import { getLocalizedText } from '@/base/texts/text';

/** Specialities with special rules for booking, in lower case. */
export const SPECIALITIES = {
  GENERAL_MEDICINE: 'general medicine',
  INTERNAL_MEDICINE: 'internal medicine',
  PEDIATRICS: 'pediatrics',
  OBS: 'obstetrics and gynaecology',
  /** A search for this title uses the prepared query below, which is already encoded for the search service. */
  OBS_CODE: 'Obstetrics & Gynaecology',
  OBS_QUERY: 'Obstetrics%20and%20Gynaecology',
} as const;

/** Specialisations whose doctors can't be booked in the app, in lower case. */
export const SPECIALIZATION = { DENTISTRY: 'dentistry', DIETETICS: 'dietetics' } as const;

export const GENDER = { MALE: 'male' } as const;

/** The two labels of doctors who have worked for the group for many years. */
export const tenureLabels = { legend: 'legend', icon: 'icon' } as const;

/**
 * The kind of card for a doctor in the list of new doctors. The misspelt value is the one that the cards expect.
 *
 * @public
 */
export const NEW_DOCTOR_LISTING = 'NewDotorListing';

/** The `message` of an answer with a doctor's details. */
/** @public */
export const STATUS = { SUCCESS: 'success' } as const;

/** Matches line breaks, which editors also type within the sentences of a description. */
export const ENTER_REMOVE_REGEX = /\r?\n|\r/g;

/**
 * The word after the number of a doctor's other clinics.
 *
 * @public
 */
export const getClinicsText = (count: number) => getLocalizedText('outside:Clinics.word', { count });

/** The keys of a query for the doctor search. Terms are joined with ":", and several values of one term with "$,". */
export const DoctorSearchQueryKeys = {
  SPECIALISATION: 'specialization:',
  FACILITY: 'facility:',
  FACILITY_TYPE: 'facilityType:',
  HAS_TODAY: 'hasToday:',
  APPOINTMENT_MODE: 'appointmentMode:',
  /** A complete term, with its value. */
  NEW_DOCTOR: 'newDoctor:true',
  TRUE: 'true',
  FALSE: 'false',
  ONLINE: 'online',
  OFFLINE: 'offline',
} as const;

/** The key of the search filter that the app never shows. */
export const EXCLUDED_FILTER = 'location';

// The kinds of cards in lists. The misspelt values are those that the cards expect.
/** @public */
export const DOCTOR_LISTING = 'DotorListing';
/** @public */
export const MY_DOCTOR = 'MyDotor';
/** @public */
export const CLINIC_DETAILS = 'clinicDetails';
/** @public */
export const TELE_SEARCH = 'TeleSearch';
