import type { RootState } from './state';

/** The profile in use: the account holder or a family member; "" for a guest. */
export const patientInUse = (state: RootState) => state.userReducer.loggedInUser?.selectedUser?.userId ?? '';

/** Whom something is done for: the account and the profile in use; "" for a guest. */
export const personInUse = (state: RootState) => {
  const { userId } = state.userReducer.loggedInUser;
  return userId && `${userId} ${patientInUse(state)}`;
};
