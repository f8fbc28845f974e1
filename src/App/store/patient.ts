import type { RootState } from './state';

/** The profile in use: the account holder or a family member; "" for a guest. */
export const patientInUse = (state: RootState) => state.userReducer.loggedInUser?.selectedUser?.userId ?? '';
