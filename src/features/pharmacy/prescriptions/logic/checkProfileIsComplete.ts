import type { Patient } from 'fhir/r4';
import { INCOMPLETE_TEXT, USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';

const incomplete: readonly string[] = [USER_PROFILE_STATUS.INCOMPLETE, ...Object.values(INCOMPLETE_TEXT)];

/**
 * @public Whether a profile from the family's list is complete enough for the pharmacy. A profile without extensions
 * counts as complete.
 */
export function checkProfileIsComplete(profile?: { resource?: Patient } | null) {
  const extension = profile?.resource?.extension;
  if (!extension) return true;
  const status = String(getExtension(extension, 'status') ?? '').toLowerCase();
  const isMarkedComplete = getExtension(extension, 'completeProfile') === true;
  return (
    !!status &&
    !incomplete.includes(status) &&
    (isMarkedComplete || status === USER_PROFILE_STATUS.UNDER_REVIEW)
  );
}
