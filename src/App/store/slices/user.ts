/*
 * Describes the signed-in user and the guest as records and gives a blank one of each. Both blanks
 * spread the same base, so they share one `selectedUser` object and one `userProfileList` array:
 * replace these two, never change them in place, or the other blank changes as well.
 */
import type { Patient } from 'fhir/r4';

/** A profile in use: the account holder or a family member. */
export interface SelectedUser {
  name: string;
  userId: string;
  profilePhoto: string;
  birthDate: string;
  gender: string;
}

export interface LoggedInUser {
  name: string;
  /** The calling code of the mobile number. */
  countryCode: string;
  /** Calling code and number joined by "-". */
  mobileNumber: string;
  userId: string;
  selectedUser: SelectedUser;
  primaryUserId: string;
  profilePercentage: string;
  userProfileList: { resource: Patient }[];
  deviceToken: string;
  isCDPMember?: boolean;
  phoneNumber?: string;
  isKYCVerified?: boolean | string;
  nameInitials?: string;
  loginDate?: string;
  email?: string;
  bookingForUser?: { id: string; name: string; profilePic?: string; status?: string };
}

/**
 * A guest record has no `isCDPMember` key, and must carry a first and a last name beside the joint
 * `name`.
 */
export type GuestUser = Omit<LoggedInUser, 'isCDPMember'> & { firstName: string; lastName: string };

const nobody = {
  name: '',
  countryCode: '',
  mobileNumber: '',
  userId: '',
  selectedUser: { name: '', userId: '', profilePhoto: '', birthDate: '', gender: '' },
  primaryUserId: '',
  profilePercentage: '0%',
  userProfileList: [],
  deviceToken: '',
};

export const emptyLoggedInUser: LoggedInUser = { ...nobody, isCDPMember: false };
export const emptyGuestUser: GuestUser = { ...nobody, firstName: '', lastName: '' };
