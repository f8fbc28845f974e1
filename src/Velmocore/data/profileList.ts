import type { Patient } from 'fhir/r4';
import { ask } from '@/App/network/wrapper';
import { changeLoggedInUser } from '@/App/store/changeUser';
import { store } from '@/App/store/handle';
import type { LoggedInUser } from '@/App/store/slices/user';
import { getPatientProfileList } from './profiles';

const signedIn = () => store.getState().userReducer.loggedInUser;

/** The account's number as requests look people up by it: encoded, with its calling code. */
export const phoneOf = ({ mobileNumber, countryCode }: Pick<LoggedInUser, 'mobileNumber' | 'countryCode'>) =>
  encodeURIComponent(mobileNumber.includes('+') ? mobileNumber : `${countryCode}-${mobileNumber}`);

/** Reads the profiles of the account anew and keeps them in the signed-in record. */
export async function refreshProfiles({ showLoader = true } = {}) {
  const user = signedIn();
  const { entry = [] } = await ask(getPatientProfileList, { phone: phoneOf(user), showLoader });
  changeLoggedInUser(user.userId, { userProfileList: entry });
  return entry;
}

/** Puts a profile that the server has just answered in place of the one in the signed-in record. */
export function keepProfile(patient: Patient) {
  const { userId, userProfileList } = signedIn();
  changeLoggedInUser(userId, {
    userProfileList: userProfileList.map(entry =>
      entry.resource.id === patient.id ? { ...entry, resource: patient } : entry,
    ),
  });
}
