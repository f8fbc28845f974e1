import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { afterFirstRender } from '@/base/navigation/lazyComponent';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';

const search = () => afterFirstRender(() => import('./findPerson'));
const ignore = () => {
  // Without a network the file can't be loaded. The next look at the screen tries again.
};

const findPerson = () => search().then(({ findPerson: find }) => find(), ignore);
export const openLocationSettings = () => search().then(({ openLocationSettings: open }) => open(), ignore);

const personOf = (state: RootState) => signedInAccount(state).userId || tokenRecordOf(state).token;

/** Finds the person whenever the screen comes into view, and when somebody else is there. */
export function useFindPerson() {
  useOnVisible(findPerson);
  const person = useSelector(personOf);
  useEffect(() => void findPerson(), [person]);
}
