import { isSameId } from '@/base/helpers/ids';
import type { RootState } from './state';

/** The record of the signed-in account. For a guest it is empty. */
export const signedInAccount = (state: RootState) => state.userReducer.loggedInUser;

/**
 * The profile of a family member by id. Appointments, carts and answers have a patient of their own, who may not be the
 * active one.
 */
export const familyMemberById = (id?: string) => (state: RootState) =>
  signedInAccount(state).userProfileList.find(({ resource }) => isSameId(resource.id, id))?.resource;

/** The person who owns the account, also while another family member's profile is active. */
export const accountHolderId = (state: RootState) => signedInAccount(state).primaryUserId;
export const accountHolder = (state: RootState) => familyMemberById(accountHolderId(state))(state);

/** The active profile: the account holder's or a family member's; "" for a guest. */
export const activePatientId = (state: RootState) => signedInAccount(state)?.selectedUser?.userId ?? '';

export const activeProfile = (state: RootState) => familyMemberById(activePatientId(state))(state);

/** The patient for the next booking, if the user has chosen one. A booking that has begun keeps its own patient. */
export const nextBookingPatientId = (state: RootState) => signedInAccount(state).bookingForUser?.id;

/** Identifies the account together with its active profile; "" for a guest. */
export const activePersonKey = (state: RootState) => {
  const { userId } = signedInAccount(state);
  return userId && `${userId} ${activePatientId(state)}`;
};
