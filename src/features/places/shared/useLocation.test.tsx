import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { useLocation } from './useLocation';

function Cart() {
  const { txtAreaCity, latestLocation, goToAddressOrMapScreens } = useLocation();
  return (
    <Text onPress={() => goToAddressOrMapScreens({ routeToBeNavigated: 'MyCart' })}>
      {`${txtAreaCity} at ${latestLocation?.latitude}`}
    </Text>
  );
}
const NextScreen = () => <Text>Next</Text>;

const reportedParams = { screen_name: 'my cart', page_type: 'cart page', pellio_category: 'epharmacy' };

test('a screen shows the delivery address, and opens the map for guests and the address list for patients', async () => {
  await startApplication();
  const address = { areaName: 'Al Quoz', cityName: 'Dubai', latLong: '25.14, 55.23' };
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  await renderScreens([
    { name: 'TabBar', component: Cart, initialParams: reportedParams } as ScreenEntry,
    { name: 'EpharmLocationSelection', component: NextScreen },
    { name: 'EpharmChangeAddress', component: NextScreen },
  ]);
  const currentScreenName = () => navigationRef.getCurrentRoute()?.name;
  const changeAddress = async () => userEvent.press(await screen.findByText('Al Quoz, Dubai at 25.14'));

  await changeAddress();
  await waitFor(() => expect(currentScreenName()).toBe('EpharmLocationSelection'));
  // The next screen reports its events under the page that has opened it.
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    screen_name: 'my cart',
    pellioCategory: 'epharmacy',
  });
  navigationRef.goBack();
  await signIn('501000007');
  await changeAddress();
  await waitFor(() => expect(currentScreenName()).toBe('EpharmChangeAddress'));
});
