import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { sendRequest } from '@/server/network/wrapper';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import type { LoggedInUser } from '@/base/store/slices/user';
import { greetingOf, selectedUserOf } from '@/server/session/userRecord';
import { getPatientProfileList } from './profiles';

/** Called when somebody's profile has been added or completed, with all profiles and this one. */
export type ProfileCompleted = (profiles: LoggedInUser['userProfileList'], patient: Patient) => void;

const signedIn = () => store.getState().userReducer.loggedInUser;

/** Counts requests for the list and changes to it. An answer from before a change is out of date and dropped. */
let round = 0;

/** Changes the stored list of profiles, and other fields with it. Answers that are still to come are then dropped. */
export function changeProfiles(userId: string, fields: Partial<LoggedInUser>) {
  round += 1;
  changeLoggedInUser(userId, fields);
}

/** The account's number as requests look people up by it: encoded, with its calling code. */
export const phoneOf = ({ mobileNumber, countryCode }: Pick<LoggedInUser, 'mobileNumber' | 'countryCode'>) =>
  encodeURIComponent(mobileNumber.includes('+') ? mobileNumber : `${countryCode}-${mobileNumber}`);

/** Reads the profiles of the account anew and keeps them in the signed-in record. */
export async function refreshProfiles({ showLoader = true } = {}) {
  const user = signedIn();
  const asked = ++round;
  const { entry } = await sendRequest(getPatientProfileList, { phone: phoneOf(user), showLoader });
  // Whoever is signed in has at least a profile of their own.
  if (entry?.length && asked === round) changeLoggedInUser(user.userId, { userProfileList: entry });
}

/**
 * Called after a registration. The hospital may have given the account holder another id: the account takes it over,
 * and the new list of profiles. For a relative only the list changes.
 */
export async function adoptPatient({ id = '', extension }: Patient) {
  const user = signedIn();
  const { entry } = await sendRequest(getPatientProfileList, { phone: phoneOf(user) });
  if (!entry?.length) return;
  const { primaryUserId, selectedUser, userProfileList } = signedIn();
  // The record may lack "isPrimary" if the account has this relative already.
  const isKnown = id !== primaryUserId && userProfileList.some(({ resource }) => resource.id === id);
  const isRelative = isKnown || getExtension(extension, 'isPrimary') === false;
  changeProfiles(user.userId, {
    userProfileList: entry,
    ...(!isRelative && { userId: id, primaryUserId: id }),
    ...(!isRelative &&
      selectedUser.userId === primaryUserId && { selectedUser: { ...selectedUser, userId: id } }),
  });
}

/** Stores a profile that the server has just answered: in its former place, or at the end if it is new. */
export function keepProfile(patient: Patient) {
  const { userId, userProfileList } = signedIn();
  const profiles = [...userProfileList];
  const at = profiles.findIndex(({ resource }) => resource.id === patient.id);
  profiles.splice(at < 0 ? profiles.length : at, 1, { resource: patient });
  changeProfiles(userId, { userProfileList: profiles });
}

/** Stores an edited profile. If it is the account holder's, the greeting uses the new name. */
export function applyPatient(patient: Patient) {
  keepProfile(patient);
  const { userId, primaryUserId, selectedUser } = signedIn();
  changeLoggedInUser(userId, {
    ...(patient.id === primaryUserId && greetingOf(patient)),
    ...(patient.id === selectedUser.userId && { selectedUser: selectedUserOf(patient) }),
  });
}
