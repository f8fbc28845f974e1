import type { RootState } from './state';

/** The signed-in record; a guest's is empty. */
const account = (state: RootState) => state.userReducer.loggedInUser;

/**
 * Somebody of the account by their id. A visit, a cart or an answer names its own patient, whoever is in use meanwhile.
 */
export const familyMemberById = (id?: string) => (state: RootState) =>
  account(state).userProfileList.find(({ resource }) => resource.id === id)?.resource;

/** Whose account it is, whoever of the family is in use. */
export const accountHolderId = (state: RootState) => account(state).primaryUserId;
export const accountHolder = (state: RootState) => familyMemberById(accountHolderId(state))(state);

/** The profile in use: the account holder or a family member; "" for a guest. */
export const activePatientId = (state: RootState) => account(state)?.selectedUser?.userId ?? '';

export const activeProfile = (state: RootState) => familyMemberById(activePatientId(state))(state);

/** With whom a new booking begins, when somebody has chosen so. A booking that has begun keeps its own patient. */
export const nextBookingPatientId = (state: RootState) => account(state).bookingForUser?.id;

/** Whom something is done for: the account and the profile in use; "" for a guest. */
export const activePersonKey = (state: RootState) => {
  const { userId } = account(state);
  return userId && `${userId} ${activePatientId(state)}`;
};
