import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { afterFirstRender } from '@/base/navigation/lazyComponent';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { tokenRecordOf } from '@/server/network/tokenSelectors';

const loadModule = () => afterFirstRender(() => import('./locateUser'));
const ignore = () => {
  // Without a network, the module can’t be loaded. The app tries again when the screen is next visible.
};

const locateUser = () => loadModule().then(({ locateUser: locate }) => locate(), ignore);
export const openLocationSettings = () =>
  loadModule().then(({ openLocationSettings: open }) => open(), ignore);

const getUserOrToken = (state: RootState) => signedInAccount(state).userId || tokenRecordOf(state).token;

/** Looks for the user's position when the screen becomes visible, and after another user has signed in. */
export function useLocateUser() {
  useOnVisible(locateUser);
  const userOrToken = useSelector(getUserOrToken);
  useEffect(() => void locateUser(), [userOrToken]);
}
