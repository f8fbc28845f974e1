import type { Patient } from 'fhir/r4';
import { GENDER, SPECIALITIES, SPECIALIZATION } from '@/base/constants/doctors';
import { getExtension } from '@/base/helpers/fhir';
import { getPatientAge } from '@/base/helpers/patientAge';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

export interface Speciality {
  /** In the current language. */
  primarySpeciality?: string;
}

interface Profile {
  resource: Patient;
}

const { GENERAL_MEDICINE, INTERNAL_MEDICINE, PEDIATRICS, OBS } = SPECIALITIES;

/**
 * The content service names specialities in the current language, so the rules need their Arabic names too. Some names
 * are also written in several ways.
 */
const otherNames: Record<string, string> = {
  'الطب العام': GENERAL_MEDICINE,
  'الطب الباطني': INTERNAL_MEDICINE,
  'طب الأطفال': PEDIATRICS,
  paediatrics: PEDIATRICS,
  'أمراض النساء والولادة': OBS,
  'النساء والولادة': OBS,
  'obstetrics & gynaecology': OBS,
  'طب الأسنان': SPECIALIZATION.DENTISTRY,
  'التغذية العلاجية': SPECIALIZATION.DIETETICS,
};

function getEnglishName({ primarySpeciality = '' }: Speciality) {
  const name = primarySpeciality.toLowerCase();
  return otherNames[name] ?? name;
}

const ageOf = ({ birthDate }: Patient) => getPatientAge(birthDate);
const isMale = ({ gender }: Patient) => gender?.toLowerCase() === GENDER.MALE;
const isUnder13 = (patient: Patient) => (ageOf(patient) ?? 13) < 13;

interface Rule {
  isRefused: (patient: Patient) => boolean;
  message: TextKey;
  /** The text for guests, whose age and gender aren't known. */
  guestMessage?: TextKey;
  /** Whether a family member can be chosen as the patient. If this is missing, everybody can. */
  isOffered?: (patient: Patient) => boolean;
  /** The texts if no family member can be chosen. */
  emptyTexts: { title: TextKey; description: TextKey };
}

const rules: Record<string, Rule> = {
  [GENERAL_MEDICINE]: {
    isRefused: isUnder13,
    message: 'BookingConfirmation.kidsNotAllowGp',
    guestMessage: 'quickBooking.guestGeneralMedicineNotAllow',
    isOffered: patient => (ageOf(patient) ?? 0) >= 13,
    emptyTexts: {
      title: 'BookAppointment.familyMemberAbove13',
      description: 'BookAppointment.familyMemberAbove12Desc',
    },
  },
  [INTERNAL_MEDICINE]: {
    isRefused: isUnder13,
    message: 'BookingConfirmation.kidsNotAllowIm',
    emptyTexts: {
      title: 'BookAppointment.familyMemberAbove13',
      description: 'BookAppointment.familyMemberDesc',
    },
  },
  [OBS]: {
    isRefused: isMale,
    message: 'BookingConfirmation.maleNotAllow',
    guestMessage: 'quickBooking.guestGynecologyNotAllow',
    isOffered: ({ gender }) => gender?.toLowerCase() === 'female',
    emptyTexts: {
      title: 'BookAppointment.femaleFamilyMember',
      description: 'BookAppointment.femaleFamilyMemberDesc',
    },
  },
  [PEDIATRICS]: {
    isRefused: patient => (ageOf(patient) ?? 0) >= 18,
    message: 'BookingConfirmation.above18',
    guestMessage: 'quickBooking.guestPediatricsNotAllow',
    isOffered: patient => (ageOf(patient) ?? 18) < 18,
    emptyTexts: {
      title: 'BookAppointment.familyMemberbelow12',
      description: 'BookAppointment.familyMemberbelow12Desc',
    },
  },
};

/** The reason why a patient of this age and gender can't see a doctor of this speciality; "" if they can. */
export function getIneligibilityReason(doctor: Speciality, { resource }: Profile) {
  const rule = rules[getEnglishName(doctor)];
  return rule?.isRefused(resource) ? getLocalizedText(rule.message) : '';
}

/**
 * The reason why a patient can't see a doctor, on the doctor's page: "" as long as the patient's profile isn't
 * complete.
 */
export const getBookAppointmentMessage: typeof getIneligibilityReason = (doctor, profile) =>
  getExtension(profile.resource.extension, 'completeProfile') === true
    ? getIneligibilityReason(doctor, profile)
    : '';

/** The family's children who can't be chosen as patients, because they are too young for this speciality. */
export function getTooYoungChildren(doctor: Speciality, profiles: readonly Profile[]) {
  const rule = rules[getEnglishName(doctor)];
  if (rule?.isRefused !== isUnder13 || !rule.isOffered) return [];
  return profiles.map(({ resource }) => resource).filter(isUnder13);
}

/** The text that tells guests for whom a speciality is; undefined if it is for everybody. */
export function getGuestMessage(doctor: Speciality) {
  const message = rules[getEnglishName(doctor)]?.guestMessage;
  return message && getLocalizedText(message);
}

/** Insurances pay for all specialities but these two. */
export const isThisSpecialityAllowed = (doctor: Speciality) =>
  ![SPECIALIZATION.DENTISTRY, SPECIALIZATION.DIETETICS].some(name => name === getEnglishName(doctor));

/**
 * The patients who can be chosen. For most specialities the list is empty if the account holder has no family members.
 */
export function getProfileListArray<Entry extends Profile>(doctor: Speciality, profiles: readonly Entry[]) {
  const offers = rules[getEnglishName(doctor)]?.isOffered;
  if (offers) return profiles.filter(({ resource }) => offers(resource));
  return profiles.length === 1 ? [] : [...profiles];
}

/** The text that invites to add a family member whom the doctor treats. */
export function noMemberMessage(doctor: Speciality) {
  const { title, description } = rules[getEnglishName(doctor)]?.emptyTexts ?? {
    title: 'BookAppointment.familyMember',
    description: 'BookAppointment.familyMemberDesc',
  };
  return { title: getLocalizedText(title), description: getLocalizedText(description) };
}
