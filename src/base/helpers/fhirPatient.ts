import type { HumanName, Patient } from 'fhir/r4';
import { USER_PROFILE_KEYS, VISA_STATUS } from '@/base/constants/profiles';
import { getExtension } from './fhir';

interface ProfileEntry {
  resource?: Patient;
}

/** The profile of a person among all profiles of an account. */
export const getSelectedProfileItem = <Entry extends ProfileEntry>(
  profiles: readonly Entry[] | null | undefined,
  id?: string | null,
) => profiles?.find(entry => entry?.resource?.id === id);

interface NameParts {
  firstName?: string;
  lastName?: string;
  prefix?: string;
}

/** Several given names or prefixes are joined with commas. */
export function getFullNameOfUser(names?: readonly HumanName[] | null): NameParts {
  const name = names?.[0];
  if (!name) return {};
  return {
    firstName: name.given?.join(',') ?? name.text,
    lastName: name.family ?? '',
    prefix: name.prefix?.join(',') ?? '',
  };
}

/** The given names, such as "Abdul Rahman". If a record has none, this is the full name. */
export const getGivenNames = (patient?: Pick<Patient, 'name'>) =>
  getFullNameOfUser(patient?.name).firstName?.replaceAll(',', ' ').trim() ?? '';

export const extractFirstName = (fullName?: string | null) => fullName?.trim().split(/\s+/)[0] ?? '';

/**
 * Whether a profile lacks the front side of its identity document: a tourist's passport, or anybody else's identity
 * card.
 *
 * @public
 */
export function shouldFetchUserProfile(entry?: ProfileEntry | null): boolean {
  const extensions = entry?.resource?.extension;
  const isTourist = getExtension(extensions, USER_PROFILE_KEYS.VISA_STATUS) === VISA_STATUS.TOURIST;
  const documents = getExtension(extensions, USER_PROFILE_KEYS.DOCUMENT_LIST);
  const document = getExtension(documents, USER_PROFILE_KEYS[isTourist ? 'PASSPORT' : 'EMIRATES_ID']);
  return !getExtension(document, USER_PROFILE_KEYS.FRONT_SIDE);
}
