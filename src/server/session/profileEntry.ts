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
 * The account's own profile. Where none says that it is, it is the only one, or the only one with the account's number:
 * among several nobody can tell.
 */
export function holderIn(profiles: readonly ProfileEntry[], mobile: string) {
  const digits = (phone = '') => phone.replace(/\D/g, '');
  const own = digits(mobile);
  const unsaid = profiles.filter(
    ({ resource }) => getExtension(resource.extension, 'isPrimary') === undefined,
  );
  const [found, another] =
    profiles.length === 1
      ? unsaid
      : unsaid.filter(({ resource }) => own && digits(telecomOf(resource, 'phone')) === own);
  return profiles.find(isPrimary) ?? (another ? undefined : found);
}

const incomplete: readonly (string | undefined)[] = [
  USER_PROFILE_STATUS.INCOMPLETE_PROFILE,
  USER_PROFILE_STATUS.INCOMPLETE,
];

export const needsCompleting = ({ resource }: ProfileEntry) =>
  incomplete.includes(getExtension(resource.extension, 'status')?.toLowerCase());

/** What the services that are told of a sign-in learn of the person. */
export const identityOf = (patient: Patient) => ({
  userId: patient.id,
  name: nameOf(patient),
  email: telecomOf(patient, 'email'),
  telephone: telecomOf(patient, 'phone'),
  type: patient.resourceType,
});
