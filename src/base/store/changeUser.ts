import { store } from './handle';
import type { LoggedInUser } from './slices/user';
import { userPreferencesCreators } from './slices/userPreferences';

/**
 * Changes the named fields of the signed-in record as it stands now. `userId` says whose record the sender means:
 * an answer that comes after a change of account is not written into the next one's.
 */
export function changeLoggedInUser(userId: string, fields: Partial<LoggedInUser>) {
  const current = store.getState().userReducer.loggedInUser;
  if (current.userId !== userId) return;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...current, ...fields }));
}
