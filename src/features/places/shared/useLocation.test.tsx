import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { drawScreens } from '../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { withLocation } from './useLocation';

const Cart = withLocation()(({ txtAreaCity, latestLocation, goToAddressOrMapScreens }) => (
  <Text onPress={() => goToAddressOrMapScreens({ routeToBeNavigated: 'MyCart' })}>
    {`${txtAreaCity} at ${latestLocation?.latitude}`}
  </Text>
));
const Next = () => <Text>Next</Text>;

test('a screen learns where things go, and leads guests to the map and patients to their list', async () => {
  await startApplication();
  const place = { areaName: 'Al Quoz', cityName: 'Dubai', latLong: '25.14, 55.23' };
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(place));
  await drawScreens([
    { name: 'TabBar', component: Cart },
    { name: 'EpharmLocationSelection', component: Next },
    { name: 'EpharmChangeAddress', component: Next },
  ]);
  const openNow = () => navigationRef.getCurrentRoute()?.name;
  const change = async () => userEvent.press(await screen.findByText('Al Quoz, Dubai at 25.14'));

  await change();
  await waitFor(() => expect(openNow()).toBe('EpharmLocationSelection'));
  navigationRef.goBack();
  await signIn('501000007');
  await change();
  await waitFor(() => expect(openNow()).toBe('EpharmChangeAddress'));
});
