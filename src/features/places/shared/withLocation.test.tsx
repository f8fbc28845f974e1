import { act, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { signIn, startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import type { LocationSelectionParams } from '../logic/addressScreenParams';
import { leaveMap } from '../logic/leaveMap';
import { saveAddress } from '../logic/saveAddress';
import { withLocation } from './withLocation';

const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({
  askForPosition: async () => 'granted',
  latestPosition: async () => mockPosition(),
}));

interface LocationProps {
  goToAddressOrMapScreens: (route: string, ...rest: unknown[]) => void;
  getuserAddressList: () => Promise<object[]>;
  setLocationDataFromUserAddress: (address: object) => void;
  txtAreaCity: string;
  latestLocation?: object;
  fetchUserCurrentLocation: (showMessages: boolean, userId: string) => Promise<void>;
  addNewAddress: (route: string, ...rest: unknown[]) => void;
  getCommonCartInfoAPI: (command: object) => void;
}
let locationProps: LocationProps;
const CartWithLocation = withLocation()((props: LocationProps) => {
  locationProps = props;
  return <Text>The cart</Text>;
});
const Cart = () => <CartWithLocation />;
const EmptyScreen = () => null;
const currentRoute = () => navigationRef.getCurrentRoute()!;
const addressInUse = () => store.getState().userReducer.epharmacyUserAddress;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await renderScreens([
    { name: 'TabBar', component: EmptyScreen },
    { name: 'Cart', component: Cart },
    { name: 'EpharmLocationSelection', component: EmptyScreen },
    { name: 'EpharmChangeAddress', component: EmptyScreen },
  ]);
  await signIn('501000007');
  await act(() => navigationRef.navigate('Cart'));
});

test('after adding an address, the user returns to the calling screen, even if its callback fails', async () => {
  const flags = [true, true, false, false, false, false];
  const fail = () => {
    throw new Error('The page has gone wrong');
  };
  await act(() => locationProps.addNewAddress('Cart', ...flags, 'cart', () => {}, fail, 'ae'));
  const { name, params } = currentRoute();
  expect(name).toBe('EpharmLocationSelection');
  const mapParams = params as LocationSelectionParams;
  const newAddress = {
    userId: '9715010000070',
    addressType: 'Gym',
    formattedAddress: 'Al Quoz, Dubai',
    latLong: '25.14,55.23',
    selected: true,
  };
  const savedAddress = await settleWithClock(saveAddress(newAddress, mapParams));
  await act(() => leaveMap(savedAddress, mapParams));
  expect([currentRoute().name, addressInUse().addressType]).toEqual(['Cart', 'Gym']);
});

test('a screen can display an address without using it for deliveries', async () => {
  expect(await settleWithClock(locationProps.getuserAddressList())).not.toEqual([]);
  const addressBefore = addressInUse();
  const { userLocation } = store.getState().app.AppReducer.userData;
  await act(() =>
    locationProps.setLocationDataFromUserAddress({
      areaName: 'Al Ain',
      cityName: 'Abu Dhabi',
      latLong: '24.2, 55.7',
    }),
  );
  expect(locationProps).toMatchObject({
    txtAreaCity: 'Al Ain, Abu Dhabi',
    latestLocation: { latitude: 24.2, longitude: 55.7 },
  });
  expect([addressInUse(), store.getState().app.AppReducer.userData.userLocation]).toEqual([
    addressBefore,
    { lat: '24.2', long: '55.7' },
  ]);
  await act(() => store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({ ...addressBefore })));
  expect(locationProps.txtAreaCity).not.toMatch(/Al Ain/);
  store.dispatch({ type: 'SET_LOCATION_DATA', payload: userLocation });

  const flags = [false, true, true, true];
  await act(() => locationProps.goToAddressOrMapScreens('PackagesCheckout', ...flags));
  expect(currentRoute()).toMatchObject({
    name: 'EpharmChangeAddress',
    params: { routeToBeNavigated: 'PackagesCheckout' },
  });
  expect(currentRoute().params).not.toHaveProperty('0');
  await act(() => navigationRef.goBack());
});

test('if two saved flats are in the same house, the one in use stays in use', async () => {
  const savedAddresses = application.gateway.state.addresses['9715010000070']!;
  const [home] = savedAddresses;
  const parents = { ...home!, id: 'parents', flatNumber: '1502', addressType: 'Parents', selected: false };
  savedAddresses.push(parents);
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(parents));
  const [latitude, longitude] = home!.latLong!.split(',').map(Number);
  mockPosition.mockReturnValue({ latitude, longitude });
  await act(() => settleWithClock(locationProps.fetchUserCurrentLocation(false, '9715010000070')));
  expect(addressInUse().id).toBe('parents');
  savedAddresses.pop();
});

test('after signing in, a patient whose addresses are all in the other country gets the default address of this market', async () => {
  const savedAddresses = application.gateway.state.addresses['9715010000070']!;
  const positions = savedAddresses.map(({ latLong }) => latLong);
  const riyadh = '24.6900,46.6800';
  savedAddresses.forEach(home => (home.latLong = riyadh));
  mockPosition.mockReturnValue({ latitude: 24.69, longitude: 46.68 });
  await act(() => settleWithClock(locationProps.fetchUserCurrentLocation(false, '9715010000070')));
  expect(addressInUse()).toMatchObject({ cityName: 'Dubai' });
  expect(addressInUse().id).toBeUndefined();
  savedAddresses.forEach((home, index) => (home.latLong = positions[index]!));
});

test('the caller decides whether the user is told about a new address, and can read the carts', async () => {
  const onMessage = jest.fn();
  deviceEvents.on('ShowTooltipAndToast', onMessage);
  const findAddressAt = async (latitude: number, longitude: number, showMessages: boolean) => {
    mockPosition.mockReturnValue({ latitude, longitude });
    await act(() => settleWithClock(locationProps.fetchUserCurrentLocation(showMessages, '9715010000070')));
    return addressInUse().addressType;
  };
  const [office, home] = [
    [25.187, 55.266],
    [25.197, 55.274],
  ] as const;
  expect(await findAddressAt(...office, false)).toBe('Office');
  expect(onMessage).not.toHaveBeenCalled();
  expect(await findAddressAt(...home, true)).not.toBe('Office');
  expect(onMessage).toHaveBeenCalledTimes(1);

  const onSuccess = jest.fn();
  locationProps.getCommonCartInfoAPI({ onSuccess });
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
});
