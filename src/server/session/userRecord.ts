import type { Patient } from 'fhir/r4';
import { emptyLoggedInUser, type LoggedInUser, type SelectedUser } from '@/base/store/slices/user';
import { todayDate } from '@/base/helpers/dates';
import { getExtension } from '@/base/helpers/fhir';
import { nameOf, telecomOf, type ProfileEntry } from './profileEntry';

/** What the signed-in record says of the profile in use. */
export const selectedUserOf = (patient: Patient): SelectedUser => ({
  name: nameOf(patient),
  userId: patient.id ?? '',
  profilePhoto: patient.photo?.[0] ?? '',
  birthDate: patient.birthDate ?? '',
  isKYCVerified: getExtension(patient.extension, 'isKYCVerified'),
  gender: patient.gender ?? '',
  address: patient.address?.[0] ?? '',
  nameInitials: getExtension(patient.extension, 'nameInitials') ?? '',
});

/** How the account holder is greeted and written to. */
export const greetingOf = (patient: Patient) => ({
  name: nameOf(patient),
  nameInitials: getExtension(patient.extension, 'nameInitials'),
  email: telecomOf(patient, 'email'),
});

/** The signed-in record of an account holder, whose own profile is the first in use. `mobile` is as in "+971-501234567". */
export function userRecordOf(
  { resource }: ProfileEntry,
  profiles: ProfileEntry[],
  mobile = '',
): LoggedInUser {
  const { extension } = resource;
  const [countryCode, phoneNumber] = mobile.split('-');
  return {
    ...emptyLoggedInUser,
    ...greetingOf(resource),
    userId: resource.id ?? '',
    primaryUserId: resource.id ?? '',
    countryCode: countryCode!,
    phoneNumber: mobile && phoneNumber,
    mobileNumber: mobile,
    isKYCVerified: getExtension(extension, 'isKYCVerified'),
    loginDate: todayDate(),
    isCDPMember: getExtension(extension, 'isCDP'),
    selectedUser: selectedUserOf(resource),
    userProfileList: profiles,
    profilePercentage: getExtension(extension, 'profilePercentage') ?? '0%',
  };
}
