import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { behindFirstSight } from '@/base/navigation/whenOpened';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import type { RootState } from '@/base/store/state';

const search = () => behindFirstSight(() => import('./findPerson'));
const ignore = () => {
  // Without a network the file can't be loaded. The next look at the screen tries again.
};

const findPerson = () => search().then(({ findPerson: find }) => find(), ignore);
export const openLocationSettings = () => search().then(({ openLocationSettings: open }) => open(), ignore);

const personOf = (state: RootState) => state.userReducer.loggedInUser.userId || tokenRecordOf(state).token;

/** Finds the person whenever the screen comes into view, and when somebody else is there. */
export function useFindPerson() {
  useWhenSeen(findPerson);
  const person = useSelector(personOf);
  useEffect(() => void findPerson(), [person]);
}
