import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import type { RootState } from '@/base/store/state';
import { findPerson } from './findPerson';

const personOf = (state: RootState) => state.userReducer.loggedInUser.userId || tokenRecordOf(state).token;

/** Finds the person whenever the screen comes into view, and when somebody else is there. */
export function useFindPerson() {
  useWhenSeen(findPerson);
  const person = useSelector(personOf);
  useEffect(() => void findPerson(), [person]);
}
