import { act, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { delay } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { labelPattern, press } from '../../../../testing/userActions';
import type { AddressListParams } from '../logic/addressScreenParams';
import { chooseAddress } from '../logic/chooseAddress';
import { leaveMap } from '../logic/leaveMap';
import { notifyScreensOfAddress } from '../logic/setDeliveryAddress';
import { ChangeAddress } from './ChangeAddress';

let application: Awaited<ReturnType<typeof startApplication>>;
const savedAddresses = () => application.gateway.state.addresses['9715010000070']!;
const selectedTypes = () =>
  savedAddresses()
    .filter(({ selected }) => selected)
    .map(({ addressType }) => addressType);
const currentRoute = () => navigationRef.getCurrentRoute();
const findButtons = (name: string) =>
  screen.findAllByRole('button', { name: labelPattern(name) }, { timeout: 3000 });

async function open(params: AddressListParams, mobile?: string) {
  const Home = () => <Text>Home</Text>;
  const Map = () => <Text>A map</Text>;
  await renderScreens([
    { name: 'TabBar', component: Home },
    { name: 'EpharmChangeAddress', component: ChangeAddress },
    { name: 'EpharmLocationSelection', component: Map },
  ]);
  if (mobile) {
    await signIn(mobile);
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({ ...savedAddresses()[0]! }));
  }
  await act(() => navigationRef.navigate('EpharmChangeAddress', params));
}

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  await logoutProcess();
  application.gateway.reset();
  await ensureGuestToken({ renew: true });
});

test('the account holder edits and deletes addresses, but can’t delete the one in use on this phone', async () => {
  savedAddresses()[0]!.selected = false;
  savedAddresses()[1]!.selected = true;
  await open({ routeToBeNavigated: 'EpharmChangeAddress' }, '501000007');
  const remove = await findButtons('Remove');
  expect(remove.map(button => button.props.accessibilityState.disabled)).toEqual([true, false]);
  expect(screen.queryAllByRole('radio')).toEqual([]);

  await press(/^Remove, .*Bay Square 7/);
  await press('Cancel');
  expect(savedAddresses()).toHaveLength(2);
  await press(/^Remove, .*Bay Square 7/);
  await press(/^Remove$/);
  await waitFor(() => expect(screen.queryByText(/Bay Square 7/)).toBeNull());
  expect(savedAddresses()).toHaveLength(1);

  await press('Edit');
  expect(currentRoute()).toMatchObject({
    name: 'EpharmLocationSelection',
    params: { isUpdate: true, navigateOnce: true, addressObject: { id: savedAddresses()[0]!.id } },
  });
  savedAddresses()[0]!.buildingName = 'Marina Gate';
  await act(() => navigationRef.goBack());
  expect(await screen.findByText(/Marina Gate/, {}, { timeout: 3000 })).toBeOnTheScreen();
});

test('other screens are told about the chosen address only after the server has accepted it', async () => {
  const events: string[] = [];
  const names = ['ResetePharmacyCheckout', 'ResetPackageCheckout', 'refreshPageAfterLocationUpdate'] as const;
  const stops = names.map(name =>
    deviceEvents.on(name, ({ addressType }) => void events.push(name, addressType!)),
  );
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  await press(/Bay Square 7/, 'radio');

  application.gateway.simulatedFailures.push({
    path: 'addresses',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press('Use this address');
  await waitFor(() => expect(store.getState().userReducer.epharmacyUserAddress.addressType).toBe('Home'));
  expect([currentRoute()?.name, events, selectedTypes()]).toEqual(['EpharmChangeAddress', [], ['Home']]);

  await press('Use this address');
  await waitFor(() => expect(currentRoute()?.name).toBe('TabBar'));
  expect(selectedTypes()).toEqual(['Office']);
  expect(events).toEqual(names.flatMap(name => [name, 'Office']));
  stops.forEach(stop => stop());
});

test('a package’s checkout with another address is told when the user chooses the address in use on this phone', async () => {
  const onReset = jest.fn();
  const stop = deviceEvents.on('ResetPackageCheckout', onReset);
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  await press(/Boulevard/, 'radio');
  await press('Use this address');
  await waitFor(() => expect(currentRoute()?.name).toBe('TabBar'));
  expect(onReset).toHaveBeenCalledWith(expect.objectContaining({ addressType: 'Home' }));
  stop();
});

test('if the user quickly chooses two addresses, the second one stays selected on the phone and on the server', async () => {
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  const { fetch } = globalThis;
  let isFirst = true;
  const slowFetch = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    if (init?.method === 'PUT' && isFirst) {
      isFirst = false;
      await delay(2000);
    }
    return fetch(address, init);
  });
  const [home, office] = savedAddresses().map(address => ({ ...address }));
  await settleWithClock(Promise.all([chooseAddress(office!), chooseAddress(home!)]));
  slowFetch.mockRestore();
  expect([store.getState().userReducer.epharmacyUserAddress.addressType, selectedTypes()]).toEqual([
    'Home',
    ['Home'],
  ]);
});

test('selecting an address keeps a correction that was made on another device', async () => {
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  const office = { ...savedAddresses()[1]! };
  savedAddresses()[1]!.flatNumber = '77';
  await act(() => settleWithClock(chooseAddress(office)));
  expect([selectedTypes(), savedAddresses()[1]!.flatNumber]).toEqual([['Office'], '77']);
  expect(store.getState().userReducer.epharmacyUserAddress).toMatchObject({ flatNumber: '77' });
});

test('a new address is used for the checkout immediately', async () => {
  const successCallback = jest.fn();
  await open({ successCallback }, '501000007');
  await press('Add new address');
  const newAddress = { ...savedAddresses()[1]!, id: 'new' };
  await act(() => {
    notifyScreensOfAddress(newAddress);
    leaveMap(newAddress, currentRoute()!.params as AddressListParams);
  });
  expect(currentRoute()?.name).toBe('TabBar');
  expect(successCallback).toHaveBeenCalledWith(newAddress);
});

test('an address whose position was changed on another device can be selected again', async () => {
  const params = { routeToBeNavigated: 'PackagesCheckout' };
  await open(params, '501000007');
  const newPosition = '25.0700,55.1400';
  savedAddresses()[0]!.latLong = newPosition;
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('EpharmChangeAddress', params));
  await press(/Boulevard Point/, 'radio');
  await press('Use this address');
  await waitFor(() => expect(store.getState().userReducer.epharmacyUserAddress.latLong).toBe(newPosition));
});

test('a deleted address can’t be used any more', async () => {
  await open({ routeToBeNavigated: 'EPharmacyCheckout' }, '501000007');
  await press(/Bay Square 7/, 'radio');
  await findButtons('Use this address');
  await press(/^Remove, .*Bay Square 7/);
  await press(/^Remove$/);
  await waitFor(() => expect(screen.queryByText(/Bay Square 7/)).toBeNull());
  expect(screen.queryByRole('button', { name: 'Use this address' })).toBeNull();
});

test('before the address of a home visit changes, the patient reads that the available times change, too', async () => {
  await open({ routeToBeNavigated: 'Homecarecart', HCCart: true }, '501000007');
  await press(/Bay Square 7/, 'radio');
  await press('Use this address');
  expect(await screen.findByText('The available times have changed')).toBeOnTheScreen();
  await press('Cancel');
  expect([screen.queryByRole('button', { name: 'Use this address' }), selectedTypes()]).toEqual([
    null,
    ['Home'],
  ]);
});

test('the patient reads nothing about other times if the chosen address is in use, unless it was corrected', async () => {
  const params = { routeToBeNavigated: 'Homecarecart', HCCart: true };
  await open(params, '501000007');
  await press(/Boulevard Point/, 'radio');
  await press('Use this address');
  await waitFor(() => expect(currentRoute()?.name).toBe('TabBar'));

  savedAddresses()[0]!.latLong = '25.0700,55.1400';
  await act(() => navigationRef.navigate('EpharmChangeAddress', params));
  await press(/Boulevard Point/, 'radio');
  await press('Use this address');
  expect(await screen.findByText('The available times have changed')).toBeOnTheScreen();
});

test('a guest is invited to sign in', async () => {
  await open({});
  expect(await findButtons('Log in or sign up')).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'Add new address' })).toBeNull();
});
