import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { getPatientProfile } from '@/features/person/data/profiles';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

const { COMPLETE, INCOMPLETE, REJECTED, UNDER_REVIEW, VERIFICATION_PENDING, VERIFIED } = USER_PROFILE_STATUS;

/** For each status from the hospital, the one that the checkout expects. */
const checkoutStatuses: Record<string, string | undefined> = {
  [VERIFIED]: COMPLETE,
  [VERIFICATION_PENDING]: COMPLETE,
  [REJECTED]: REJECTED,
  [UNDER_REVIEW]: UNDER_REVIEW,
};

async function readStatus(userId: string, previousStatus = '') {
  const params = { _query: 'checkPatientInHis', userId } as const;
  const answer = await sendRequest(getPatientProfile, { params, showLoader: false }).catch(() => undefined);
  const patient = answer?.entry?.[0]?.resource as Patient | undefined;
  return patient ? (getExtension(patient.extension, 'status')?.toLowerCase() ?? '') : previousStatus;
}

/**
 * The status of the profile at the hospital. It is loaded each time the screen opens or the user returns to it. Until
 * the hospital has answered, the profile counts as incomplete.
 */
export function useProfileStatus() {
  const { userId } = useSelector(signedInAccount);
  const { data: status = '', refetch } = useQuery(userId || null, readStatus);
  useOnReturn(refetch);
  return { userProfileStatus: checkoutStatuses[status] ?? INCOMPLETE, isVerified: status === VERIFIED };
}
