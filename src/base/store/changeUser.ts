import { store } from './handle';
import type { LoggedInUser } from './slices/user';
import { userPreferencesCreators } from './slices/userPreferences';

/**
 * Changes these fields of the signed-in record. `userId` is the account that they were read for: an answer that comes
 * after a change of account is dropped.
 */
export function changeLoggedInUser(userId: string, fields: Partial<LoggedInUser>) {
  const current = store.getState().userReducer.loggedInUser;
  if (current.userId !== userId) return;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...current, ...fields }));
}
