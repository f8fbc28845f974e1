import type { Patient } from 'fhir/r4';
import { GENDER, SPECIALITIES, SPECIALIZATION } from '@/base/constants/doctors';
import { getExtension } from '@/base/helpers/fhir';
import { getPatientAge } from '@/base/helpers/patientAge';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

export interface Speciality {
  /** In the language in use. */
  primarySpeciality?: string;
}

interface Profile {
  resource: Patient;
}

const { GENERAL_MEDICINE, INTERNAL_MEDICINE, PEDIATRICS, OBS } = SPECIALITIES;

/** The content service names specialities in the current language, so the rules need their Arabic names too. */
const arabicNames: Record<string, string> = {
  'الطب العام': GENERAL_MEDICINE,
  'الطب الباطني': INTERNAL_MEDICINE,
  'طب الأطفال': PEDIATRICS,
  'أمراض النساء والولادة': OBS,
  'طب الأسنان': SPECIALIZATION.DENTISTRY,
  'التغذية العلاجية': SPECIALIZATION.DIETETICS,
};

const nameOf = ({ primarySpeciality = '' }: Speciality) =>
  arabicNames[primarySpeciality] ?? primarySpeciality.toLowerCase();

const ageOf = ({ birthDate }: Patient) => getPatientAge(birthDate);
const isMale = ({ gender }: Patient) => gender?.toLowerCase() === GENDER.MALE;
const isSmall = (patient: Patient) => (ageOf(patient) ?? 13) < 13;

interface Rule {
  refuses: (patient: Patient) => boolean;
  message: TextKey;
  /** The text for guests, whose age and gender aren't known. */
  forGuests?: TextKey;
  /** Who can be chosen as another patient. Without it, everybody. */
  offers?: (patient: Patient) => boolean;
  /** The text when nobody can be chosen. */
  nobody: { title: TextKey; description: TextKey };
}

const rules: Record<string, Rule> = {
  [GENERAL_MEDICINE]: {
    refuses: isSmall,
    message: 'BookingConfirmation.kidsNotAllowGp',
    forGuests: 'quickBooking.guestGeneralMedicineNotAllow',
    offers: patient => (ageOf(patient) ?? 0) >= 13,
    nobody: {
      title: 'BookAppointment.familyMemberAbove13',
      description: 'BookAppointment.familyMemberAbove12Desc',
    },
  },
  [INTERNAL_MEDICINE]: {
    refuses: isSmall,
    message: 'BookingConfirmation.kidsNotAllowIm',
    nobody: { title: 'BookAppointment.familyMemberAbove13', description: 'BookAppointment.familyMemberDesc' },
  },
  [OBS]: {
    refuses: isMale,
    message: 'BookingConfirmation.maleNotAllow',
    forGuests: 'quickBooking.guestGynecologyNotAllow',
    offers: ({ gender }) => gender?.toLowerCase() === 'female',
    nobody: {
      title: 'BookAppointment.femaleFamilyMember',
      description: 'BookAppointment.femaleFamilyMemberDesc',
    },
  },
  [PEDIATRICS]: {
    refuses: patient => (ageOf(patient) ?? 0) >= 18,
    message: 'BookingConfirmation.above18',
    forGuests: 'quickBooking.guestPediatricsNotAllow',
    offers: patient => (ageOf(patient) ?? 18) < 18,
    nobody: {
      title: 'BookAppointment.familyMemberbelow12',
      description: 'BookAppointment.familyMemberbelow12Desc',
    },
  },
};

/** The reason why somebody of this age and gender can't see a doctor of this speciality; "" if they can. */
export function refusalByAge(doctor: Speciality, { resource }: Profile) {
  const rule = rules[nameOf(doctor)];
  return rule?.refuses(resource) ? getLocalizedText(rule.message) : '';
}

/** The same on a doctor's page, which judges nobody whose profile isn't complete. */
export const getBookAppointmentMessage: typeof refusalByAge = (doctor, profile) =>
  getExtension(profile.resource.extension, 'completeProfile') === true ? refusalByAge(doctor, profile) : '';

/** The children whom the choice of a patient leaves out: too small for this speciality. */
export function tooSmall(doctor: Speciality, profiles: readonly Profile[]) {
  const rule = rules[nameOf(doctor)];
  if (rule?.refuses !== isSmall || !rule.offers) return [];
  return profiles.map(({ resource }) => resource).filter(isSmall);
}

/** The text for guests about whom a speciality is for; undefined if it is for everybody. */
export function getGuestMessage(doctor: Speciality) {
  const message = rules[nameOf(doctor)]?.forGuests;
  return message && getLocalizedText(message);
}

/** Insurances pay for all specialities but these two. */
export const isThisSpecialityAllowed = (doctor: Speciality) =>
  ![SPECIALIZATION.DENTISTRY, SPECIALIZATION.DIETETICS].some(name => name === nameOf(doctor));

/** Other patients who can be chosen; empty if the account holder is alone. */
export function getProfileListArray<Entry extends Profile>(doctor: Speciality, profiles: readonly Entry[]) {
  const offers = rules[nameOf(doctor)]?.offers;
  if (offers) return profiles.filter(({ resource }) => offers(resource));
  return profiles.length === 1 ? [] : [...profiles];
}

/** The text that invites to add a family member whom the doctor treats. */
export function noMemberMessage(doctor: Speciality) {
  const { title, description } = rules[nameOf(doctor)]?.nobody ?? {
    title: 'BookAppointment.familyMember',
    description: 'BookAppointment.familyMemberDesc',
  };
  return { title: getLocalizedText(title), description: getLocalizedText(description) };
}
