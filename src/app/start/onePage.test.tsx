/*
 * Starts the app from a deep link, so that the linked page is the single route in the root state,
 * and then dispatches an action for one tab at a time. A navigate and a reset are both tried,
 * because either must bring in the tabs that the state doesn't contain yet.
 */
import { CommonActions } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

test('the tabs open by their names from a page that a link has opened without them', async () => {
  await startApplication();
  chooseMarket();
  await startRun();
  UserManager.getInstance().setIfNavigationFromDeeplink({ routeName: 'ClinicListing' });
  await advanceClock(3000);
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(['ClinicListing']);

  for (const [tab, page] of [
    ['Cart', 'Cart'],
    ['Account', 'Account'],
    ['Home', 'home'],
  ]) {
    for (const action of [
      CommonActions.navigate(tab!),
      CommonActions.reset({ index: 0, routes: [{ name: tab! }] }),
    ]) {
      // Goes back to the state without tabs before each action. Otherwise the second action would
      // start with the tabs that the first one has added.
      await act(() => navigationRef.reset({ index: 0, routes: [{ name: 'ClinicListing' }] }));
      await act(() => navigationRef.dispatch(action));
      await waitFor(() => expect(currentRouteName()).toBe(page), { timeout: 5000 });
    }
  }
});
