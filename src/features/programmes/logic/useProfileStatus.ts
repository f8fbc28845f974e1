import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { getPatientProfile } from '@/features/person/data/profiles';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

const { COMPLETE, INCOMPLETE, REJECTED, UNDER_REVIEW, VERIFICATION_PENDING, VERIFIED } = USER_PROFILE_STATUS;

/** How the checkout calls what the hospital says. */
const heldAs: Record<string, string | undefined> = {
  [VERIFIED]: COMPLETE,
  [VERIFICATION_PENDING]: COMPLETE,
  [REJECTED]: REJECTED,
  [UNDER_REVIEW]: UNDER_REVIEW,
};

async function read(userId: string, last = '') {
  const params = { _query: 'checkPatientInHis', userId } as const;
  const answer = await sendRequest(getPatientProfile, { params, showLoader: false }).catch(() => undefined);
  const patient = answer?.entry?.[0]?.resource as Patient | undefined;
  return patient ? (getExtension(patient.extension, 'status')?.toLowerCase() ?? '') : last;
}

/** What the hospital says of the profile, each time the screen is seen. Until it has answered, the profile is incomplete. */
export function useProfileStatus() {
  const { userId } = useSelector(signedInAccount);
  const { data: status = '', refetch } = useQuery(userId || null, read);
  useOnReturn(refetch);
  return { userProfileStatus: heldAs[status] ?? INCOMPLETE, isVerified: status === VERIFIED };
}
