import { useSelector } from 'react-redux';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import type { RootState } from '@/base/store/state';
import { needsCompleting } from '@/server/session/profileEntry';

/** The people of the account, and how it stands with its holder. */
export function useFamily() {
  const { userProfileList, primaryUserId } = useSelector(
    (state: RootState) => state.userReducer.loggedInUser,
  );
  const holder = userProfileList.find(({ resource }) => resource.id === primaryUserId);
  const status = getExtension(holder?.resource.extension, 'status')?.toLowerCase();
  return {
    holder: holder?.resource,
    members: userProfileList.filter(entry => entry !== holder),
    isUnderReview: status === USER_PROFILE_STATUS.UNDER_REVIEW,
    isIncomplete: !!holder && needsCompleting(holder),
  };
}
