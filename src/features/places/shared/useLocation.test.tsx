import type { ScreenEntry } from '@/base/navigation/createStack';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { useLocation } from './useLocation';

function Cart() {
  const { txtAreaCity, latestLocation, goToAddressOrMapScreens } = useLocation();
  return (
    <Text onPress={() => goToAddressOrMapScreens({ routeToBeNavigated: 'MyCart' })}>
      {`${txtAreaCity} at ${latestLocation?.latitude}`}
    </Text>
  );
}
const Next = () => <Text>Next</Text>;

const reported = { screen_name: 'my cart', page_type: 'cart page', pellio_category: 'epharmacy' };

test('a screen learns where things go, and leads guests to the map and patients to their list', async () => {
  await startApplication();
  const place = { areaName: 'Al Quoz', cityName: 'Dubai', latLong: '25.14, 55.23' };
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(place));
  await renderScreens([
    { name: 'TabBar', component: Cart, initialParams: reported } as ScreenEntry,
    { name: 'EpharmLocationSelection', component: Next },
    { name: 'EpharmChangeAddress', component: Next },
  ]);
  const openNow = () => navigationRef.getCurrentRoute()?.name;
  const change = async () => userEvent.press(await screen.findByText('Al Quoz, Dubai at 25.14'));

  await change();
  await waitFor(() => expect(openNow()).toBe('EpharmLocationSelection'));
  // What happens there is reported as a step on the page that has led there.
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    screen_name: 'my cart',
    pellioCategory: 'epharmacy',
  });
  navigationRef.goBack();
  await signIn('501000007');
  await change();
  await waitFor(() => expect(openNow()).toBe('EpharmChangeAddress'));
});
