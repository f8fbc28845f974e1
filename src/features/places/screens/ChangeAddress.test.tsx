import { act, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { labelPattern, press } from '../../../../testing/userActions';
import { signIn, startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { delay } from '@/base/helpers/promises';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { deviceEvents } from '@/platform/events';
import { chooseAddress } from '../logic/chooseAddress';
import { notifyScreensOfAddress } from '../logic/setDeliveryAddress';
import type { AddressListParams } from '../logic/journey';
import { leaveMap } from '../logic/leaveMap';
import { ChangeAddress } from './ChangeAddress';

let application: Awaited<ReturnType<typeof startApplication>>;
const saved = () => application.gateway.state.addresses['9715010000070']!;
const inUse = () =>
  saved()
    .filter(({ selected }) => selected)
    .map(({ addressType }) => addressType);
const openNow = () => navigationRef.getCurrentRoute();
const buttons = (name: string) => screen.findAllByRole('button', { name: labelPattern(name) }, { timeout: 3000 });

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
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({ ...saved()[0]! }));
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

test('addresses are changed and removed, except the one in use', async () => {
  await open({ routeToBeNavigated: 'EpharmChangeAddress' }, '501000007');
  const remove = await buttons('Remove');
  expect(remove.map(button => button.props.accessibilityState.disabled)).toEqual([true, false]);
  expect(screen.queryAllByRole('radio')).toEqual([]);

  await press(/^Remove, .*Bay Square 7/);
  await press('Cancel');
  expect(saved()).toHaveLength(2);
  await press(/^Remove, .*Bay Square 7/);
  await press(/^Remove$/);
  await waitFor(() => expect(screen.queryByText(/Bay Square 7/)).toBeNull());
  expect(saved()).toHaveLength(1);

  await press('Edit');
  expect(openNow()).toMatchObject({
    name: 'EpharmLocationSelection',
    params: { isUpdate: true, navigateOnce: true, addressObject: { id: saved()[0]!.id } },
  });
  saved()[0]!.buildingName = 'Marina Gate';
  await act(() => navigationRef.goBack());
  expect(await screen.findByText(/Marina Gate/, {}, { timeout: 3000 })).toBeOnTheScreen();
});

test('one of them is chosen for a journey, which hears of it once it counts', async () => {
  const heard: string[] = [];
  const names = ['ResetePharmacyCheckout', 'ResetPackageCheckout', 'refreshPageAfterLocationUpdate'] as const;
  const stops = names.map(name =>
    deviceEvents.on(name, ({ addressType }) => void heard.push(name, addressType!)),
  );
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  await press(/Bay Square 7/, 'radio');

  application.gateway.simulatedFailures.push({ path: 'addresses', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Use this address');
  await waitFor(() => expect(store.getState().userReducer.epharmacyUserAddress.addressType).toBe('Home'));
  expect([openNow()?.name, heard, inUse()]).toEqual(['EpharmChangeAddress', [], ['Home']]);

  await press('Use this address');
  await waitFor(() => expect(openNow()?.name).toBe('TabBar'));
  expect(inUse()).toEqual(['Office']);
  expect(heard).toEqual(names.flatMap(name => [name, 'Office']));
  stops.forEach(stop => stop());
});

test('a package’s checkout that means another address hears of the one that this phone has in use', async () => {
  const heard = jest.fn();
  const stop = deviceEvents.on('ResetPackageCheckout', heard);
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  await press(/Boulevard/, 'radio');
  await press('Use this address');
  await waitFor(() => expect(openNow()?.name).toBe('TabBar'));
  expect(heard).toHaveBeenCalledWith(expect.objectContaining({ addressType: 'Home' }));
  stop();
});

test('of two addresses chosen in quick succession the last one counts, here and at the service', async () => {
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  const { fetch } = globalThis;
  let isFirst = true;
  const slow = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    if (init?.method === 'PUT' && isFirst) {
      isFirst = false;
      await delay(2000);
    }
    return fetch(address, init);
  });
  const [home, office] = saved().map(address => ({ ...address }));
  await settleWithClock(Promise.all([chooseAddress(office!), chooseAddress(home!)]));
  slow.mockRestore();
  expect([store.getState().userReducer.epharmacyUserAddress.addressType, inUse()]).toEqual([
    'Home',
    ['Home'],
  ]);
});

test('a door that was corrected on another phone stays so when this one puts the address in use', async () => {
  await open({ routeToBeNavigated: 'PackagesCheckout' }, '501000007');
  const office = { ...saved()[1]! };
  saved()[1]!.flatNumber = '77';
  await act(() => settleWithClock(chooseAddress(office)));
  expect([inUse(), saved()[1]!.flatNumber]).toEqual([['Office'], '77']);
  expect(store.getState().userReducer.epharmacyUserAddress).toMatchObject({ flatNumber: '77' });
});

test('an address that is added for a checkout is used there at once', async () => {
  const successCallback = jest.fn();
  await open({ successCallback }, '501000007');
  await press('Add new address');
  const added = { ...saved()[1]!, id: 'new' };
  await act(() => {
    notifyScreensOfAddress(added);
    leaveMap(added, openNow()!.params as AddressListParams);
  });
  expect(openNow()?.name).toBe('TabBar');
  expect(successCallback).toHaveBeenCalledWith(added);
});

test('an address that was moved on another phone can be chosen once more', async () => {
  const journey = { routeToBeNavigated: 'PackagesCheckout' };
  await open(journey, '501000007');
  const moved = '25.0700,55.1400';
  saved()[0]!.latLong = moved;
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('EpharmChangeAddress', journey));
  await press(/Boulevard Point/, 'radio');
  await press('Use this address');
  await waitFor(() => expect(store.getState().userReducer.epharmacyUserAddress.latLong).toBe(moved));
});

test('an address that is gone can’t be used any more', async () => {
  await open({ routeToBeNavigated: 'EPharmacyCheckout' }, '501000007');
  await press(/Bay Square 7/, 'radio');
  await buttons('Use this address');
  await press(/^Remove, .*Bay Square 7/);
  await press(/^Remove$/);
  await waitFor(() => expect(screen.queryByText(/Bay Square 7/)).toBeNull());
  expect(screen.queryByRole('button', { name: 'Use this address' })).toBeNull();
});

test('before a visit is moved to another address one learns that its times change', async () => {
  await open({ routeToBeNavigated: 'Homecarecart', HCCart: true }, '501000007');
  await press(/Bay Square 7/, 'radio');
  await press('Use this address');
  expect(await screen.findByText('The available times have changed')).toBeOnTheScreen();
  await press('Cancel');
  expect([screen.queryByRole('button', { name: 'Use this address' }), inUse()]).toEqual([null, ['Home']]);
});

test('a guest is invited to sign in', async () => {
  await open({});
  expect(await buttons('Log in or sign up')).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'Add new address' })).toBeNull();
});
