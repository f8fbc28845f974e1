import type { Patient } from 'fhir/r4';
import { todayDate } from '@/base/helpers/dates';
import { getExtension } from '@/base/helpers/fhir';
import { emptyLoggedInUser, type LoggedInUser, type SelectedUser } from '@/base/store/slices/user';
import { nameOf, telecomOf, type ProfileEntry } from './profileEntry';

/** The fields of the active patient in the record of the signed-in user. */
export const toSelectedUser = (patient: Patient): SelectedUser => ({
  name: nameOf(patient),
  userId: patient.id ?? '',
  profilePhoto: patient.photo?.[0] ?? '',
  birthDate: patient.birthDate ?? '',
  isKYCVerified: getExtension(patient.extension, 'isKYCVerified'),
  gender: patient.gender ?? '',
  address: patient.address?.[0] ?? '',
  nameInitials: getExtension(patient.extension, 'nameInitials') ?? '',
});

/** The account holder's name and e-mail address. */
export const getNameAndEmail = (patient: Patient) => ({
  name: nameOf(patient),
  nameInitials: getExtension(patient.extension, 'nameInitials'),
  email: telecomOf(patient, 'email'),
});

/** The fields of the account's mobile number, which looks like "+971-501234567". */
export function toMobileFields(mobile: string) {
  const [countryCode, phoneNumber] = mobile.split('-');
  return { countryCode: countryCode!, phoneNumber: mobile && phoneNumber, mobileNumber: mobile };
}

/** The record of the signed-in user, whose own profile is active at first. `mobile` looks like "+971-501234567". */
export function createLoggedInUser(
  { resource }: ProfileEntry,
  profiles: ProfileEntry[],
  mobile = '',
): LoggedInUser {
  const { extension } = resource;
  return {
    ...emptyLoggedInUser,
    ...getNameAndEmail(resource),
    ...toMobileFields(mobile),
    userId: resource.id ?? '',
    primaryUserId: resource.id ?? '',
    isKYCVerified: getExtension(extension, 'isKYCVerified'),
    loginDate: todayDate(),
    isCDPMember: getExtension(extension, 'isCDP'),
    selectedUser: toSelectedUser(resource),
    userProfileList: profiles,
    profilePercentage: getExtension(extension, 'profilePercentage') ?? '0%',
  };
}
