/*
 * Derives the family from the store and keeps no state of its own, so the results follow the
 * signed-in account.
 */
import { useSelector } from 'react-redux';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { accountHolder, signedInAccount } from '@/base/store/patient';
import { isProfileIncomplete } from '@/server/session/profileEntry';

/** The members of the family, and the status of the account holder's profile. */
export function useFamily() {
  const { userProfileList } = useSelector(signedInAccount);
  // The holder is taken out of the members by object identity, so this selector has to return the
  // very object that is in the list; an equal copy would show the holder as a member.
  const holder = useSelector(accountHolder);
  // Lower-cased because the comparison below is exact.
  const status = getExtension(holder?.extension, 'status')?.toLowerCase();
  return {
    holder,
    members: userProfileList.filter(({ resource }) => resource !== holder),
    isUnderReview: status === USER_PROFILE_STATUS.UNDER_REVIEW,
    isIncomplete: !!holder && isProfileIncomplete({ resource: holder }),
  };
}
