import { act, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { deviceEvents } from '@/platform/events';
import type { LocationSelectionParams } from '../logic/journey';
import { leaveMap } from '../logic/leaveMap';
import { saveAddress } from '../logic/saveAddress';
import { withLocation } from './withLocation';

const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({
  askForPosition: async () => 'granted',
  latestPosition: async () => mockPosition(),
}));

interface Given {
  goToAddressOrMapScreens: (route: string, ...rest: unknown[]) => void;
  getuserAddressList: () => Promise<object[]>;
  setLocationDataFromUserAddress: (address: object) => void;
  txtAreaCity: string;
  latestLocation?: object;
  fetchUserCurrentLocation: (showMessages: boolean, userId: string) => Promise<void>;
  addNewAddress: (route: string, ...rest: unknown[]) => void;
  getCommonCartInfoAPI: (command: object) => void;
}
let given: Given;
const Located = withLocation()((props: Given) => {
  given = props;
  return <Text>The cart</Text>;
});
const Cart = () => <Located />;
const Nothing = () => null;
const openNow = () => navigationRef.getCurrentRoute()!;
const address = () => store.getState().userReducer.epharmacyUserAddress;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await renderScreens([
    { name: 'TabBar', component: Nothing },
    { name: 'Cart', component: Cart },
    { name: 'EpharmLocationSelection', component: Nothing },
    { name: 'EpharmChangeAddress', component: Nothing },
  ]);
  await signIn('501000007');
  await act(() => navigationRef.navigate('Cart'));
});

test('a page from outside is there again once an address was added, whatever it does then', async () => {
  const flags = [true, true, false, false, false, false];
  const fail = () => {
    throw new Error('The page has gone wrong');
  };
  await act(() => given.addNewAddress('Cart', ...flags, 'cart', () => {}, fail, 'ae'));
  const { name, params } = openNow();
  expect(name).toBe('EpharmLocationSelection');
  const journey = params as LocationSelectionParams;
  const wanted = {
    userId: '9715010000070',
    addressType: 'Gym',
    formattedAddress: 'Al Quoz, Dubai',
    latLong: '25.14,55.23',
    selected: true,
  };
  const saved = await settleWithClock(saveAddress(wanted, journey));
  await act(() => leaveMap(saved, journey));
  expect([openNow().name, address().addressType]).toEqual(['Cart', 'Gym']);
});

test('an address can be shown without being the one in use', async () => {
  expect(await settleWithClock(given.getuserAddressList())).not.toEqual([]);
  const before = address();
  const { userLocation } = store.getState().app.AppReducer.userData;
  await act(() =>
    given.setLocationDataFromUserAddress({
      areaName: 'Al Ain',
      cityName: 'Abu Dhabi',
      latLong: '24.2, 55.7',
    }),
  );
  expect(given).toMatchObject({
    txtAreaCity: 'Al Ain, Abu Dhabi',
    latestLocation: { latitude: 24.2, longitude: 55.7 },
  });
  expect([address(), store.getState().app.AppReducer.userData.userLocation]).toEqual([
    before,
    { lat: '24.2', long: '55.7' },
  ]);
  await act(() => store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({ ...before })));
  expect(given.txtAreaCity).not.toMatch(/Al Ain/);
  store.dispatch({ type: 'SET_LOCATION_DATA', payload: userLocation });

  const flags = [false, true, true, true];
  await act(() => given.goToAddressOrMapScreens('PackagesCheckout', ...flags));
  expect(openNow()).toMatchObject({
    name: 'EpharmChangeAddress',
    params: { routeToBeNavigated: 'PackagesCheckout' },
  });
  expect(openNow().params).not.toHaveProperty('0');
  await act(() => navigationRef.goBack());
});

test('of two flats in one house the one in use stays', async () => {
  const homes = application.gateway.state.addresses['9715010000070']!;
  const [home] = homes;
  const parents = { ...home!, id: 'parents', flatNumber: '1502', addressType: 'Parents', selected: false };
  homes.push(parents);
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(parents));
  const [latitude, longitude] = home!.latLong!.split(',').map(Number);
  mockPosition.mockReturnValue({ latitude, longitude });
  await act(() => settleWithClock(given.fetchUserCurrentLocation(false, '9715010000070')));
  expect(address().id).toBe('parents');
  homes.pop();
});

test('after a sign-in in the other country no address across the border is taken', async () => {
  const homes = application.gateway.state.addresses['9715010000070']!;
  const places = homes.map(({ latLong }) => latLong);
  const riyadh = '24.6900,46.6800';
  homes.forEach(home => (home.latLong = riyadh));
  mockPosition.mockReturnValue({ latitude: 24.69, longitude: 46.68 });
  await act(() => settleWithClock(given.fetchUserCurrentLocation(false, '9715010000070')));
  expect(address()).toMatchObject({ cityName: 'Dubai' });
  expect(address().id).toBeUndefined();
  homes.forEach((home, index) => (home.latLong = places[index]!));
});

test('it says whether somebody hears where things go from now on, and reads the carts', async () => {
  const told = jest.fn();
  deviceEvents.on('ShowTooltipAndToast', told);
  const goTo = async (latitude: number, longitude: number, showMessages: boolean) => {
    mockPosition.mockReturnValue({ latitude, longitude });
    await act(() => settleWithClock(given.fetchUserCurrentLocation(showMessages, '9715010000070')));
    return address().addressType;
  };
  const [office, home] = [
    [25.187, 55.266],
    [25.197, 55.274],
  ] as const;
  expect(await goTo(...office, false)).toBe('Office');
  expect(told).not.toHaveBeenCalled();
  expect(await goTo(...home, true)).not.toBe('Office');
  expect(told).toHaveBeenCalledTimes(1);

  const onSuccess = jest.fn();
  given.getCommonCartInfoAPI({ onSuccess });
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
});
