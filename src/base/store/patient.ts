import type { RootState } from './state';

/** The record of the signed-in account. A guest's is empty. */
export const signedInAccount = (state: RootState) => state.userReducer.loggedInUser;

/**
 * Somebody of the account by their id. A visit, a cart or an answer names its own patient, whoever is in use meanwhile.
 */
export const familyMemberById = (id?: string) => (state: RootState) =>
  signedInAccount(state).userProfileList.find(({ resource }) => resource.id === id)?.resource;

/** Whose account it is, whoever of the family is in use. */
export const accountHolderId = (state: RootState) => signedInAccount(state).primaryUserId;
export const accountHolder = (state: RootState) => familyMemberById(accountHolderId(state))(state);

/** The profile in use: the account holder or a family member; "" for a guest. */
export const activePatientId = (state: RootState) => signedInAccount(state)?.selectedUser?.userId ?? '';

export const activeProfile = (state: RootState) => familyMemberById(activePatientId(state))(state);

/** With whom a new booking begins, when somebody has chosen so. A booking that has begun keeps its own patient. */
export const nextBookingPatientId = (state: RootState) => signedInAccount(state).bookingForUser?.id;

/** Whom something is done for: the account and the profile in use; "" for a guest. */
export const activePersonKey = (state: RootState) => {
  const { userId } = signedInAccount(state);
  return userId && `${userId} ${activePatientId(state)}`;
};
