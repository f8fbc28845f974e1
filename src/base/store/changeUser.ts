import type { LoggedInUser } from './slices/user';
import { userPreferencesCreators } from './slices/userPreferences';
import { store } from './store';

/**
 * Changes these fields of the signed-in user's record. `userId` is the account for which the fields were requested: if
 * another account has signed in meanwhile, nothing changes.
 */
export function changeLoggedInUser(userId: string, fields: Partial<LoggedInUser>) {
  const current = store.getState().userReducer.loggedInUser;
  if (current.userId !== userId) return;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...current, ...fields }));
}
