import type { Address, Attachment, HumanName, Patient } from 'fhir/r4';
import { isRecord, convertToShape } from '@/base/helpers/json';

/** The active profile: the account holder's or a family member's. */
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
  /** The country calling code of the mobile number. */
  countryCode: string;
  /** The calling code and the number, joined by "-". */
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

const emptyUser = {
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

export const emptyLoggedInUser: LoggedInUser = { ...emptyUser, isCDPMember: false };
export const emptyGuestUser: GuestUser = { ...emptyUser, firstName: '', lastName: '' };

const patientLists = ['name', 'telecom', 'address', 'photo', 'extension'];

/** Repairs a patient: lists contain only records, and names contain only texts. */
function repairPatient(patient: Patient): Patient {
  const members = Object.entries(patient).map(([name, member]) =>
    patientLists.includes(name) ? [name, convertToShape([], member).filter(isRecord)] : [name, member],
  );
  const repaired: Patient = Object.fromEntries(members);
  const repairName = (name: HumanName) => ({
    ...name,
    ...('text' in name && { text: convertToShape('', name.text) }),
    ...('given' in name && { given: convertToShape([], name.given) }),
    ...('prefix' in name && { prefix: convertToShape([], name.prefix) }),
  });
  return repaired.name ? { ...repaired, name: repaired.name.map(repairName) } : repaired;
}

/**
 * Repairs a stored user: all screens read this record, so one missing field, or one of a wrong type, would break them
 * all. A photo is "" or a record.
 */
export const createUserRepair =
  <User extends Omit<LoggedInUser, 'isCDPMember'>>(empty: User) =>
  (record: unknown): User => {
    const { profilePhoto: _, ...textFields } = empty.selectedUser;
    const user = convertToShape({ ...empty, selectedUser: textFields }, record);
    return {
      ...user,
      selectedUser: { ...empty.selectedUser, ...user.selectedUser },
      userProfileList: user.userProfileList
        .filter(({ resource }) => isRecord(resource))
        .map(entry => ({ ...entry, resource: repairPatient(entry.resource) })),
    };
  };
