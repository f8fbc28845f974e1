import { getLocalizedText } from '@/base/texts/text';

/** Specialities that not every patient may book, in lower case. */
export const SPECIALITIES = {
  GENERAL_MEDICINE: 'general medicine',
  INTERNAL_MEDICINE: 'internal medicine',
  PEDIATRICS: 'pediatrics',
  OBS: 'obstetrics and gynaecology',
  /** This title is searched for by the ready query below it, which the search service wants as it stands. */
  OBS_CODE: 'Obstetrics & Gynaecology',
  OBS_QUERY: 'Obstetrics%20and%20Gynaecology',
} as const;

/** Specialisations whose doctors can't be booked here, in lower case. */
export const SPECIALIZATION = { DENTISTRY: 'dentistry', DIETETICS: 'dietetics' } as const;

export const GENDER = { MALE: 'male' } as const;

/** The two tiers of doctors of long standing. */
export const tenureLabels = { legend: 'legend', icon: 'icon' } as const;

/**
 * The card of a doctor in the list of new ones. Cards know it by this spelling.
 *
 * @public
 */
export const NEW_DOCTOR_LISTING = 'NewDotorListing';

/** The `message` of an answer that holds a doctor's details. */
/** @public */
export const STATUS = { SUCCESS: 'success' } as const;

/** Line breaks, which descriptions lose before they are drawn as formatted text. */
export const ENTER_REMOVE_REGEX = /\r?\n|\r/g;

/**
 * The word that follows the number of a doctor's further clinics.
 *
 * @public
 */
export const getClinicsText = (count: number) => getLocalizedText('outside:Clinics.word', { count });

/** Keys of the terms by which the search service finds doctors. Terms are joined by ":", values of one by "$,". */
export const DoctorSearchQueryKeys = {
  SPECIALISATION: 'specialization:',
  FACILITY: 'facility:',
  FACILITY_TYPE: 'facilityType:',
  HAS_TODAY: 'hasToday:',
  APPOINTMENT_MODE: 'appointmentMode:',
  /** A whole term. */
  NEW_DOCTOR: 'newDoctor:true',
  TRUE: 'true',
  FALSE: 'false',
  ONLINE: 'online',
  OFFLINE: 'offline',
} as const;

/** The key of the facet that is never offered. */
export const EXCLUDED_FILTER = 'location';

// Kinds of cards in lists. Their spelling is what the cards know.
/** @public */
export const DOCTOR_LISTING = 'DotorListing';
/** @public */
export const MY_DOCTOR = 'MyDotor';
/** @public */
export const CLINIC_DETAILS = 'clinicDetails';
/** @public */
export const TELE_SEARCH = 'TeleSearch';
