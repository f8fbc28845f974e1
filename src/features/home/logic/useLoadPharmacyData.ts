/*
 * Starts the pharmacy's requests when the screen mounts, and writes the account holder's fresh
 * data to the store. The requests run side by side, and a failure of one is ignored without
 * stopping the others. For the account holder, the profiles have to be refreshed first, because
 * the later steps read them from the store.
 */
import { useEffect } from 'react';
import { getExtension } from '@/base/helpers/fhir';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { accountHolder, accountHolderId, activePatientId } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { refreshProfiles } from '@/features/person/data/profileList';
import { checkPatientInTavrinHis } from '@/features/person/data/profiles';
import { landing } from '@/features/pharmacy/data/landing';
import { getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { toSelectedUser } from '@/server/session/userRecord';

const noop = () => undefined;

/** Updates the account holder's data. The active patient stays the same. */
async function refreshAccountHolder(userId: string) {
  await refreshProfiles({ showLoader: false });
  // The state is read only after the refresh, so that it contains the new profiles.
  const state = store.getState();
  const holder = accountHolder(state);
  const { isKYCVerified } = state.userReducer.loggedInUser;
  // Somebody else may have signed in, or the user signed out, during the request.
  if (!holder || holder.id !== userId) return;
  store.dispatch(sessionCreators.setProfileStatus(getExtension(holder.extension, 'status') ?? ''));
  // `selectedUser` is replaced only if the account holder is the active patient. Otherwise a
  // selected family member would be lost. `isKYCVerified` comes after the spread, so the stored
  // value wins.
  changeLoggedInUser(userId, {
    ...(activePatientId(state) === userId && { selectedUser: { ...toSelectedUser(holder), isKYCVerified } }),
    profilePercentage: getExtension(holder.extension, 'profilePercentage') ?? '',
  });
}

/** Loads the data that the pharmacy needs. The screen doesn't wait for any of it. */
export function useLoadPharmacyData() {
  useEffect(() => {
    const userId = accountHolderId(store.getState());
    if (userId) {
      sendRequest(checkPatientInTavrinHis, { params: { userId } }).catch(noop);
      refreshAccountHolder(userId).catch(noop);
    }
    // These two requests don't need an account, so they are sent for guests too.
    sendRequest(getAppConfig).catch(noop);
    sendRequest(landing.commands.getLandingPageData, { params: { slug: 'deals' } }).catch(noop);
  }, []);
}
