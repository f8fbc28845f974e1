import { useIsFocused } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import { selectAppUserDataReducer, sessionCreators } from '@/base/store/slices/session';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';

/** Chooses a member who has just been added from this screen. */
export function useNewcomer(choose: (newcomer: Patient) => void) {
  const isFocused = useIsFocused();
  const added = useSelector((state: RootState) => selectAppUserDataReducer(state).profileSwitch);
  const { userProfileList: profiles } = useSelector(signedInAccount);
  const newcomer = added && profiles.find(({ resource }) => resource.id === added)?.resource;
  useEffect(() => {
    if (!isFocused || !newcomer) return;
    store.dispatch(sessionCreators.setProfileSwitch(false));
    choose(newcomer);
  }, [isFocused, newcomer]);
}
