/*
 * Checks that a half-filled insurance form survives a restart of the app. The test signs in, opens
 * the form from a checkout, types a card number, sends the app to the background, unmounts it and
 * starts it again.
 */
import { act, cleanup, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { signIn, startApplication } from '../../../../testing/application';
import { getCheckoutParams } from '../../../../testing/booking';
import { advanceClock } from '../../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../../testing/startRun';
import { press, type } from '../../../../testing/userActions';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

test('input for a new insurance card is restored after the phone has closed the app', async () => {
  const { gateway } = await startApplication();
  chooseMarket();
  await startRun();
  await advanceClock(3000);
  await signIn('501000007');
  gateway.state.insurances = {};
  const checkout = await getCheckoutParams(gateway, { mode: 'offline' });
  await act(() => navigationRef.navigate('RegularBookingCheckout', checkout));
  await press(/^Insurance/, 'radio');
  await press(/^Add/);
  await press('Insurance card', 'radio');
  await type('Insurance card number', '12345');

  // Calls each handler registered with the mocked AppState, as the phone would when the app leaves
  // the foreground. This has to happen before the unmount.
  const listeners = jest.mocked(AppState.addEventListener).mock.calls;
  await act(async () => listeners.forEach(([, onAppStateChange]) => onAppStateChange('background')));
  // Unmounting discards the React state, so the number found below can only come from restored
  // data.
  await cleanup();
  await startRun();
  await advanceClock(5000);
  expect(currentRouteName()).toBe('AddInsurance');
  expect(screen.getByDisplayValue('12345')).toBeOnTheScreen();
});
