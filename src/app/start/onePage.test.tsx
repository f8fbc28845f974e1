import { CommonActions } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

test('from a page that a link has opened alone, the tabs open by their names', async () => {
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
    for (const open of [
      CommonActions.navigate(tab!),
      CommonActions.reset({ index: 0, routes: [{ name: tab! }] }),
    ]) {
      await act(() => navigationRef.reset({ index: 0, routes: [{ name: 'ClinicListing' }] }));
      await act(() => navigationRef.dispatch(open));
      await waitFor(() => expect(currentRouteName()).toBe(page), { timeout: 5000 });
    }
  }
});
