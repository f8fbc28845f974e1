import type { RootState } from './state';

/** The signed-in record; a guest's is empty. */
const account = (state: RootState) => state.userReducer.loggedInUser;

/**
 * Somebody of the account by their id. A visit, a cart or an answer names its own patient, whoever is in use meanwhile.
 */
export const memberCalled = (id?: string) => (state: RootState) =>
  account(state).userProfileList.find(({ resource }) => resource.id === id)?.resource;

/** Whose account it is, whoever of the family is in use. */
export const holderId = (state: RootState) => account(state).primaryUserId;
export const accountHolder = (state: RootState) => memberCalled(holderId(state))(state);

/** The profile in use: the account holder or a family member; "" for a guest. */
export const patientInUse = (state: RootState) => account(state)?.selectedUser?.userId ?? '';

export const profileInUse = (state: RootState) => memberCalled(patientInUse(state))(state);

/** With whom a new booking begins, when somebody has chosen so. A booking that has begun keeps its own patient. */
export const nextBookingFor = (state: RootState) => account(state).bookingForUser?.id;

/** Whom something is done for: the account and the profile in use; "" for a guest. */
export const personInUse = (state: RootState) => {
  const { userId } = account(state);
  return userId && `${userId} ${patientInUse(state)}`;
};
