import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { store } from '@/base/store/store';

/**
 * Deletes a guest's stored choice when they return without having signed in. Otherwise a later sign-in would continue
 * the booking.
 */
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
