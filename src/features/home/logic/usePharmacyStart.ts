/*
 * Sends the pharmacy's start requests on mount and brings the stored account holder up to date,
 * including the name. Nothing is returned to the screen: results reach it through shared state,
 * and failures are swallowed one by one. With no account holder, only the configuration and the
 * landing page are requested.
 */
import { useEffect } from 'react';
import { getExtension } from '@/base/helpers/fhir';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { accountHolder, accountHolderId, activePatientId } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { getAppConfig } from '@/server/configuration/appConfig';
import { refreshProfiles } from '@/features/person/data/profileList';
import { checkPatientInTavrinHis } from '@/features/person/data/profiles';
import { landing } from '@/features/pharmacy/data/landing';
import { sendRequest } from '@/server/network/wrapper';
import { toSelectedUser } from '@/server/session/userRecord';

const ignore = () => undefined;

/** Reads the account holder again. The family member in use stays the same. */
async function readPerson(userId: string) {
  // Has to finish before the state is read, or the old profile would be written back.
  await refreshProfiles({ showLoader: false });
  const state = store.getState();
  const own = accountHolder(state);
  const { isKYCVerified } = state.userReducer.loggedInUser;
  // The answer is dropped if the account holder is gone or has changed since the request began.
  if (!own || own.id !== userId) return;
  store.dispatch(sessionCreators.setProfileStatus(getExtension(own.extension, 'status') ?? ''));
  // The name and the percentage belong to the account and are updated in any case, while
  // `selectedUser` changes only if the holder is the active patient. A missing name or percentage
  // becomes an empty string.
  changeLoggedInUser(userId, {
    ...(activePatientId(state) === userId && { selectedUser: { ...toSelectedUser(own), isKYCVerified } }),
    name: own.name?.[0]?.text ?? '',
    profilePercentage: getExtension(own.extension, 'profilePercentage') ?? '',
  });
}

/** Loads what the pharmacy needs. Each part is used as soon as it is there, and the screen waits for none. */
export function usePharmacyStart() {
  // The empty dependency list means that a later change of account doesn't repeat the requests
  // while the screen stays mounted.
  useEffect(() => {
    const userId = accountHolderId(store.getState());
    if (userId) {
      sendRequest(checkPatientInTavrinHis, { params: { userId } }).catch(ignore);
      readPerson(userId).catch(ignore);
    }
    sendRequest(getAppConfig).catch(ignore);
    sendRequest(landing.commands.getLandingPageData, { params: { slug: 'deals' } }).catch(ignore);
  }, []);
}
