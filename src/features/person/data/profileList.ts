import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { ask } from '@/server/network/wrapper';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import type { LoggedInUser } from '@/base/store/slices/user';
import { greetingOf, selectedUserOf } from '@/server/session/userRecord';
import { getPatientProfileList } from './profiles';

/** Goes on with what somebody was added or completed for: given all profiles, and this one. */
export type ProfileCompleted = (profiles: LoggedInUser['userProfileList'], patient: Patient) => void;

const signedIn = () => store.getState().userReducer.loggedInUser;

/** Grows when the list is asked for or changes here: an answer from before would undo what has come since. */
let round = 0;

/** Keeps another list of profiles, and what changes with it. */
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
  const { entry } = await ask(getPatientProfileList, { phone: phoneOf(user), showLoader });
  if (entry && asked === round) changeLoggedInUser(user.userId, { userProfileList: entry });
}

/**
 * After a registration: the account goes by the record that the hospital has answered, with the profiles of it. A
 * relative's record changes the profiles alone.
 */
export async function adoptPatient({ id = '', extension }: Patient) {
  const user = signedIn();
  const { entry } = await ask(getPatientProfileList, { phone: phoneOf(user) });
  if (!entry?.length) return;
  const { primaryUserId, selectedUser, userProfileList } = signedIn();
  // The hospital needn't say so of those whom the account knows.
  const isKnown = id !== primaryUserId && userProfileList.some(({ resource }) => resource.id === id);
  const isRelative = isKnown || getExtension(extension, 'isPrimary') === false;
  changeProfiles(user.userId, {
    userProfileList: entry,
    ...(!isRelative && { userId: id, primaryUserId: id }),
    ...(!isRelative &&
      selectedUser.userId === primaryUserId && { selectedUser: { ...selectedUser, userId: id } }),
  });
}

/** Puts a profile that the server has just answered in its place in the signed-in record; a new one is the last. */
export function keepProfile(patient: Patient) {
  const { userId, userProfileList } = signedIn();
  const profiles = [...userProfileList];
  const at = profiles.findIndex(({ resource }) => resource.id === patient.id);
  profiles.splice(at < 0 ? profiles.length : at, 1, { resource: patient });
  changeProfiles(userId, { userProfileList: profiles });
}

/** Takes over an edited profile: who has corrected their name is greeted by it from now on. */
export function applyPatient(patient: Patient) {
  keepProfile(patient);
  const { userId, primaryUserId, selectedUser } = signedIn();
  changeLoggedInUser(userId, {
    ...(patient.id === primaryUserId && greetingOf(patient)),
    ...(patient.id === selectedUser.userId && { selectedUser: selectedUserOf(patient) }),
  });
}
