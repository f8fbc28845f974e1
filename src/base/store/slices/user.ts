import { isRecord, shapedLike } from '@/base/helpers/json';
import type { Address, Attachment, HumanName, Patient } from 'fhir/r4';

/** A profile in use: the account holder or a family member. */
export interface SelectedUser {
  name: string;
  userId: string;
  profilePhoto: Attachment | '';
  birthDate: string;
  gender: string;
  isKYCVerified?: boolean | string;
  address?: Address | '';
  nameInitials?: string;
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

export type GuestUser = Omit<LoggedInUser, 'isCDPMember'> & { firstName: string; lastName: string };

const nobody = {
  name: '',
  countryCode: '',
  mobileNumber: '',
  userId: '',
  selectedUser: { name: '', userId: '', profilePhoto: '', birthDate: '', gender: '' } as SelectedUser,
  primaryUserId: '',
  profilePercentage: '0%',
  userProfileList: [] as { resource: Patient }[],
  deviceToken: '',
};

export const emptyLoggedInUser: LoggedInUser = { ...nobody, isCDPMember: false };
export const emptyGuestUser: GuestUser = { ...nobody, firstName: '', lastName: '' };

const listsOfPatient = ['name', 'telecom', 'address', 'photo', 'extension'];

/** A patient whose lists are lists of records, and whose names are texts. */
function likePatient(patient: Patient): Patient {
  const members = Object.entries(patient).map(([name, member]) =>
    listsOfPatient.includes(name) ? [name, shapedLike([], member).filter(isRecord)] : [name, member],
  );
  const mended: Patient = Object.fromEntries(members);
  const withText = (name: HumanName) => ({
    ...name,
    ...('text' in name && { text: shapedLike('', name.text) }),
    ...('given' in name && { given: shapedLike([], name.given) }),
    ...('prefix' in name && { prefix: shapedLike([], name.prefix) }),
  });
  return mended.name ? { ...mended, name: mended.name.map(withText) } : mended;
}

/**
 * Mends such a record: every screen reads it, so a field that is missing or of another kind would break them all. A
 * photo is "" or a record.
 */
export const likeUser =
  <User extends Omit<LoggedInUser, 'isCDPMember'>>(empty: User) =>
  (record: unknown): User => {
    const { profilePhoto: _, ...texts } = empty.selectedUser;
    const user = shapedLike({ ...empty, selectedUser: texts }, record);
    return {
      ...user,
      selectedUser: { ...empty.selectedUser, ...user.selectedUser },
      userProfileList: user.userProfileList
        .filter(({ resource }) => isRecord(resource))
        .map(entry => ({ ...entry, resource: likePatient(entry.resource) })),
    };
  };
