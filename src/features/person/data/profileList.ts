import type { Patient } from 'fhir/r4';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { getExtension } from '@/base/helpers/fhir';
import { isSameId } from '@/base/helpers/ids';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { processValues } from '@/base/store/singletons/processValues';
import type { LoggedInUser } from '@/base/store/slices/user';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { updateMobileNumber } from '@/server/session/updateMobileNumber';
import { getNameAndEmail, toSelectedUser } from '@/server/session/userRecord';
import { getPatientProfileList } from './profiles';

/** Called when a profile has been added or completed, with all profiles and this one. */
export type OnProfileCompleted = (profiles: LoggedInUser['userProfileList'], patient: Patient) => void;

const getAccount = () => store.getState().userReducer.loggedInUser;

/** Increased by each request for the list and each change of it. An answer from before a change is outdated. */
let version = 0;

/**
 * Changes the stored list of profiles, and other fields of the account with it. Answers to earlier requests for the
 * list are then dropped.
 */
export function changeProfiles(userId: string, fields: Partial<LoggedInUser>) {
  version += 1;
  changeLoggedInUser(userId, fields);
  if (!fields.userId || fields.userId !== getAccount().userId) return;
  // The sign-in has stored the former id here, too.
  processValues.userId = fields.userId;
  void saveValueToAsyncStorage(AsyncStorageKey.appUserId, fields.userId);
}

/** The account's phone number as requests expect it: URL-encoded, with its calling code. */
export const phoneOf = ({ mobileNumber, countryCode }: Pick<LoggedInUser, 'mobileNumber' | 'countryCode'>) =>
  encodeURIComponent(mobileNumber.includes('+') ? mobileNumber : `${countryCode}-${mobileNumber}`);

/**
 * Reads the profiles of the account again, and stores them in the account's record, as well as the account holder's
 * name and e-mail address. If the active patient was removed from the family on another device, the account holder
 * becomes the active patient, also for new bookings.
 */
export async function refreshProfiles({ showLoader = true } = {}) {
  await updateMobileNumber();
  const user = getAccount();
  const requestVersion = ++version;
  const { entry } = await sendRequest(getPatientProfileList, { phone: phoneOf(user), showLoader });
  // Every signed-in user has a profile, so an empty list would be wrong.
  if (!entry?.length || requestVersion !== version) return;
  const findProfile = (id: string) => entry.find(({ resource }) => isSameId(resource.id, id))?.resource;
  const holder = findProfile(user.primaryUserId);
  const { selectedUser, bookingForUser } = getAccount();
  changeLoggedInUser(user.userId, {
    userProfileList: entry,
    ...(holder && { ...getNameAndEmail(holder), isCDPMember: getExtension(holder.extension, 'isCDP') }),
    ...(holder && !findProfile(selectedUser.userId) && { selectedUser: toSelectedUser(holder) }),
    ...(bookingForUser?.id && !findProfile(bookingForUser.id) && { bookingForUser: undefined }),
  });
}

/** The fields of the account that change when a hospital gives a patient another id. */
function getFieldsWithNewId(formerId: string, id: string): Partial<LoggedInUser> {
  const { primaryUserId, selectedUser, bookingForUser } = getAccount();
  return {
    ...(formerId === primaryUserId && { userId: id, primaryUserId: id }),
    ...(formerId === selectedUser.userId && { selectedUser: { ...selectedUser, userId: id } }),
    ...(formerId === bookingForUser?.id && { bookingForUser: { ...bookingForUser, id } }),
  };
}

/**
 * Called after a registration. The hospital may have given the account holder another id, which the account takes over
 * with the new list of profiles. For a relative only the list changes.
 */
export async function updateAccountAfterRegistration({ id = '', extension }: Patient) {
  await updateMobileNumber();
  const user = getAccount();
  const { entry } = await sendRequest(getPatientProfileList, { phone: phoneOf(user) });
  if (!entry?.length) return;
  const { primaryUserId, userProfileList } = getAccount();
  // "isPrimary" may be missing in the record of a relative who is in the account already.
  const isListed = id !== primaryUserId && userProfileList.some(({ resource }) => resource.id === id);
  const isRelative = isListed || getExtension(extension, 'isPrimary') === false;
  changeProfiles(user.userId, {
    userProfileList: entry,
    ...(!isRelative && getFieldsWithNewId(primaryUserId, id)),
  });
}

/**
 * Stores a profile from an answer of the server: in its former position, or at the end if it is new. If a hospital has
 * known the patient before, the answer can have the id of that older record. The account then takes it over.
 */
export function storeProfile(patient: Patient, formerId = patient.id) {
  const { userId, userProfileList } = getAccount();
  const profiles = [...userProfileList];
  const index = profiles.findIndex(({ resource }) => resource.id === formerId);
  profiles.splice(index < 0 ? profiles.length : index, 1, { resource: patient });
  changeProfiles(userId, {
    userProfileList: profiles,
    ...(patient.id && formerId && getFieldsWithNewId(formerId, patient.id)),
  });
}

/** Stores an edited profile. If it is the account holder's, the app greets the user with the new name. */
export function storeEditedProfile(patient: Patient, formerId = patient.id) {
  storeProfile(patient, formerId);
  const { userId, primaryUserId, selectedUser } = getAccount();
  changeLoggedInUser(userId, {
    ...(patient.id === primaryUserId && getNameAndEmail(patient)),
    ...(patient.id === selectedUser.userId && { selectedUser: toSelectedUser(patient) }),
  });
}
