import { useSelector } from 'react-redux';
import { getSelectedProfileItem } from '@/base/helpers/fhirPatient';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { bookFor } from '@/features/person/data/family';
import { needsCompleting } from '@/server/session/profileEntry';

/** Who is to be visited: whoever the last booking was for, and otherwise the account holder. */
export function useVisitPatient() {
  const { userId, userProfileList, bookingForUser } = useSelector(loggedInUserSelector());
  const holder = getSelectedProfileItem(userProfileList, userId);
  const patient = (getSelectedProfileItem(userProfileList, bookingForUser?.id) ?? holder)?.resource;
  return {
    isGuest: !userId,
    patient,
    choose: bookFor,
    /** The account holder has to say who they are before anybody of the account is visited. */
    needsCompleting: !!holder && needsCompleting(holder),
  };
}
