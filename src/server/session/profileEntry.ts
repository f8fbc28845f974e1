import type { Patient } from 'fhir/r4';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';

/** One profile in an answer of the patient service. */
export interface ProfileEntry {
  resource: Patient;
}

export const telecomOf = ({ telecom }: Patient, system: 'email' | 'phone') =>
  telecom?.find(entry => entry.system === system)?.value;

export const nameOf = ({ name }: Patient) => name?.[0]?.text ?? '';

export const isPrimary = ({ resource }: ProfileEntry) =>
  getExtension(resource.extension, 'isPrimary') === true;

/**
 * The account holder's profile. If no profile is marked as the primary one, this is the only profile, or the only one
 * with the account's phone number. With several candidates there is no result.
 */
export function findAccountHolder(profiles: readonly ProfileEntry[], mobile: string) {
  const digits = (phone = '') => phone.replace(/\D/g, '');
  const accountDigits = digits(mobile);
  const unmarkedProfiles = profiles.filter(
    ({ resource }) => getExtension(resource.extension, 'isPrimary') === undefined,
  );
  const [candidate, secondCandidate] =
    profiles.length === 1
      ? unmarkedProfiles
      : unmarkedProfiles.filter(
          ({ resource }) => accountDigits && digits(telecomOf(resource, 'phone')) === accountDigits,
        );
  return profiles.find(isPrimary) ?? (secondCandidate ? undefined : candidate);
}

/** Hospitals write this status in several ways, such as "Incomplete", "INCOMPLETE_PROFILE" and "incomplete-profile". */
export const isProfileIncomplete = ({ resource }: ProfileEntry) =>
  !!getExtension(resource.extension, 'status')?.toLowerCase().startsWith(USER_PROFILE_STATUS.INCOMPLETE);

/** The user's data for the services that are told of a sign-in. */
export const getUserIdentity = (patient: Patient) => ({
  userId: patient.id,
  name: nameOf(patient),
  email: telecomOf(patient, 'email'),
  telephone: telecomOf(patient, 'phone'),
  type: patient.resourceType,
});
