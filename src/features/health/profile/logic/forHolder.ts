import { store } from '@/base/store/handle';
import { errorToast } from '@/server/network/toasts';

/** What tells of the account holder leads to the account holder's health, whoever of the family was in use. */
export async function forHolder(open: () => void) {
  const { selectedUser, primaryUserId, userProfileList } = store.getState().userReducer.loggedInUser;
  const holder = userProfileList.find(({ resource }) => resource.id === primaryUserId);
  try {
    if (holder && selectedUser.userId !== primaryUserId) {
      const { actFor } = await import('@/features/person/data/family');
      actFor(holder.resource);
    }
    open();
  } catch (error) {
    errorToast(error);
  }
}
