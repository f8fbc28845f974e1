import { useSelector } from 'react-redux';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { getSelectedProfileItem } from '@/base/helpers/fhirPatient';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { bookFor } from '@/features/person/data/family';

const incomplete: readonly (string | undefined)[] = [
  USER_PROFILE_STATUS.INCOMPLETE,
  USER_PROFILE_STATUS.INCOMPLETE_PROFILE,
];

/** Who is to be visited: whoever the last booking was for, and otherwise the account holder. */
export function useVisitPatient() {
  const { userId, userProfileList, bookingForUser } = useSelector(loggedInUserSelector());
  const holder = getSelectedProfileItem(userProfileList, userId)?.resource;
  const patient = getSelectedProfileItem(userProfileList, bookingForUser?.id)?.resource ?? holder;
  return {
    isGuest: !userId,
    patient,
    choose: bookFor,
    /** The account holder has to say who they are before anybody of the account is visited. */
    needsCompleting: incomplete.includes(getExtension(holder?.extension, 'status')?.toLowerCase()),
  };
}
