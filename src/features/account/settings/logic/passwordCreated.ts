import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { ask } from '@/server/network/wrapper';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { getPatientProfile } from '@/features/person/data/profiles';
import { holderOf } from '@/features/person/shared/holderOf';
import { errorToast } from '@/server/network/toasts';

const signedIn = ({ userReducer }: RootState) => userReducer.loggedInUser;

/** Notes in the stored profile whether the account has a password. */
export function rememberPassword(isCreated: boolean, user = signedIn(store.getState())) {
  const holder = holderOf(user);
  const userProfileList = user.userProfileList.map(entry => {
    if (entry.resource !== holder) return entry;
    const extension = withExtension(holder.extension, 'passwordCreated', isCreated);
    return { ...entry, resource: { ...holder, extension } };
  });
  changeLoggedInUser(user.userId, { userProfileList });
}

/** Asks the server whether the account has a password. */
export async function readPasswordCreated() {
  const { primaryUserId } = signedIn(store.getState());
  const params = { resourceType: 'Patient', userId: primaryUserId } as const;
  const profile = await ask(getPatientProfile, { params, showLoader: false });
  const isCreated = getExtension(profile.extension, 'passwordCreated') === true;
  rememberPassword(isCreated);
  return isCreated;
}

/** Whether the account has a password; nothing while nobody knows. */
export function usePasswordCreated() {
  const user = useSelector(signedIn);
  useEffect(() => {
    if (user.primaryUserId) readPasswordCreated().catch(errorToast);
  }, [user.primaryUserId]);
  return getExtension(holderOf(user)?.extension, 'passwordCreated');
}
