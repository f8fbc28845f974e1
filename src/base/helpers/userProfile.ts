import type { Extension, Patient } from 'fhir/r4';
import { USER_PROFILE_KEYS, VISA_STATUS } from '@/base/constants/profiles';

const member = (extensions: Extension[] | undefined, url: string) =>
  extensions?.find(extension => extension.url === url);

/** A profile is complete once it has the front of its identity document: a tourist's passport, else the identity card. */
export function shouldFetchUserProfile(entry?: { resource?: Patient } | null): boolean {
  const extensions = entry?.resource?.extension;
  const isTourist = member(extensions, USER_PROFILE_KEYS.VISA_STATUS)?.valueString === VISA_STATUS.TOURIST;
  const documents = member(extensions, USER_PROFILE_KEYS.DOCUMENT_LIST)?.extension;
  const document = member(documents, USER_PROFILE_KEYS[isTourist ? 'PASSPORT' : 'EMIRATES_ID']);
  return !member(document?.extension, USER_PROFILE_KEYS.FRONT_SIDE)?.valueAttachment;
}
