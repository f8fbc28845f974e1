import type { Patient } from 'fhir/r4';
import { INCOMPLETE_TEXT, USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';

const incomplete: readonly string[] = [USER_PROFILE_STATUS.INCOMPLETE, ...Object.values(INCOMPLETE_TEXT)];

/** Whether the profile is complete enough for the pharmacy. A profile without any extensions passes. */
export function checkProfileIsComplete(patient?: Patient) {
  if (!patient?.extension) return true;
  const status = String(getExtension(patient.extension, 'status') ?? '').toLowerCase();
  const isDone = getExtension(patient.extension, 'completeProfile') === true;
  return !!status && !incomplete.includes(status) && (isDone || status === USER_PROFILE_STATUS.UNDER_REVIEW);
}
