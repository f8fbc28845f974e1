import { useIsFocused } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { familyMemberById } from '@/base/store/patient';
import { selectAppUserDataReducer, sessionCreators } from '@/base/store/slices/session';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';

/** Calls `onAdded` with a member who has just been added from this screen. */
export function useAddedMember(onAdded: (member: Patient) => void) {
  const isFocused = useIsFocused();
  const addedMember = useSelector((state: RootState) => {
    const addedId = selectAppUserDataReducer(state).profileSwitch;
    return addedId ? familyMemberById(addedId)(state) : undefined;
  });
  useEffect(() => {
    if (!isFocused || !addedMember) return;
    store.dispatch(sessionCreators.setProfileSwitch(false));
    onAdded(addedMember);
  }, [isFocused, addedMember]);
}
