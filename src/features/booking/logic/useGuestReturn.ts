import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { store } from '@/base/store/handle';

/** Whoever has come back without signing in isn't led on by a later sign-in. */
export function useGuestReturn(forget: () => void) {
  const navigation = useNavigation();
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        if (!store.getState().userReducer.loggedInUser.userId) forget();
      }),
    [navigation],
  );
}
