/*
 * Keeps the answer to whether the account has a password in an extension of the account holder's
 * profile in the store. readPasswordCreated fetches it and stores it through storePasswordCreated,
 * and usePasswordCreated selects it from there, so a component also sees changes that other code
 * stores.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getPatientProfile } from '@/features/person/data/profiles';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';

/** Stores in the profile whether the account has a password. */
export function storePasswordCreated(isCreated: boolean) {
  const state = store.getState();
  const user = state.userReducer.loggedInUser;
  const holder = accountHolder(state);
  const userProfileList = user.userProfileList.map(entry => {
    // Finds the holder's entry by identity, so accountHolder has to return the very object that is
    // in the list, not a copy.
    if (entry.resource !== holder) return entry;
    const extension = withExtension(holder.extension, 'passwordCreated', isCreated);
    return { ...entry, resource: { ...holder, extension } };
  });
  changeLoggedInUser(user.userId, { userProfileList });
}

/** Reads from the server whether the account has a password. */
export async function readPasswordCreated() {
  const params = { resourceType: 'Patient', userId: accountHolderId(store.getState()) } as const;
  const profile = await sendRequest(getPatientProfile, { params, showLoader: false });
  // A missing extension counts as false, so after a successful read the value is no longer
  // undefined.
  const isCreated = getExtension(profile.extension, 'passwordCreated') === true;
  storePasswordCreated(isCreated);
  return isCreated;
}

/** Whether the account has a password. Undefined until this is known. */
export function usePasswordCreated() {
  const userId = useSelector(accountHolderId);
  useEffect(() => {
    // Reads again when another account holder appears, and not at all without an id.
    if (userId) readPasswordCreated().catch(errorToast);
  }, [userId]);
  return getExtension(useSelector(accountHolder)?.extension, 'passwordCreated');
}
