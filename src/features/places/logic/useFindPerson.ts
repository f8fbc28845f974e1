import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import type { RootState } from '@/base/store/state';

/** What looks for a position comes behind the screen that wants one. Without it the next look at the screen tries again. */
const search = async (act: (search: typeof import('./findPerson')) => unknown) => {
  try {
    await act(await import('./findPerson'));
  } catch {
    // No network.
  }
};

const findPerson = () => search(({ findPerson: find }) => find());
export const openLocationSettings = () => search(({ openLocationSettings: open }) => open());

const personOf = (state: RootState) => state.userReducer.loggedInUser.userId || tokenRecordOf(state).token;

/** Finds the person whenever the screen comes into view, and when somebody else is there. */
export function useFindPerson() {
  useWhenSeen(findPerson);
  const person = useSelector(personOf);
  useEffect(() => void findPerson(), [person]);
}
