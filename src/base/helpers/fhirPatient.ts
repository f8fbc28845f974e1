import type { HumanName, Patient } from 'fhir/r4';
import { USER_PROFILE_KEYS, VISA_STATUS } from '@/base/constants/profiles';
import { getExtension } from './fhir';

interface ProfileEntry {
  resource?: Patient;
}

/** The profile of that person among those of an account. */
export const getSelectedProfileItem = <Entry extends ProfileEntry>(
  profiles: readonly Entry[] | null | undefined,
  id?: string | null,
) => profiles?.find(entry => entry?.resource?.id === id);

interface NameParts {
  firstName?: string;
  lastName?: string;
  prefix?: string;
}

/** Several given names or titles are joined by commas. */
export function getFullNameOfUser(names?: readonly HumanName[] | null): NameParts {
  const name = names?.[0];
  if (!name) return {};
  return {
    firstName: name.given?.join(',') ?? name.text,
    lastName: name.family ?? '',
    prefix: name.prefix?.join(',') ?? '',
  };
}

/** How somebody is called: "Abdul Rahman". A record without given names has only the whole name. */
export const givenNames = (patient?: Pick<Patient, 'name'>) =>
  getFullNameOfUser(patient?.name).firstName?.replaceAll(',', ' ').trim() ?? '';

export const extractFirstName = (fullName?: string | null) => fullName?.trim().split(/\s+/)[0] ?? '';

/**
 * Whether a profile lacks the front of its document: the passport of a tourist, the identity card of everybody else.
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
