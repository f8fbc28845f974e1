import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { loseResponses } from '../../../../testing/paymentPage';
import { press, type, hasFocusedError } from '../../../../testing/userActions';
import { navigationRef } from '@/base/navigation/ref';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { updateWindowObject } from '@/server/session/windowValues';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { delay } from '@/base/helpers/promises';
import { userZone } from '@/base/helpers/zones';
import { deviceEvents } from '@/platform/events';
import type { MapViewProps } from '@/platform/map/types';
import type { SavedAddress } from '../data/addressDetails';
import type { LocationSelectionParams } from '../logic/journey';
import { saveAddress } from '../logic/saveAddress';
import { placesRoutes } from '../routes';

const mockAsk = jest.fn();
const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({
  askForPosition: () => mockAsk(),
  latestPosition: () => mockPosition(),
}));

// Only a person sees a map. Here it says where it stands, and is moved by the test.
let mockMap: MapViewProps;
jest.mock('@/platform/map', () => ({
  MapView(props: MapViewProps) {
    mockMap = props;
    return null;
  },
}));

let application: Awaited<ReturnType<typeof startApplication>>;
const preferences = () => store.getState().userReducer;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const openNow = () => navigationRef.getCurrentRoute()?.name;

const marina = { latitude: 25.0805, longitude: 55.1403 };
const fujairah = { latitude: 25.13, longitude: 56.34 };

const moveTo = (place: typeof marina) =>
  act(() => mockMap.onRegionChange({ ...place, latitudeDelta: 0.01, longitudeDelta: 0.01 }));
const confirm = () => screen.getByRole('button', { name: 'Confirm location' });
const isOff = () => confirm().props.accessibilityState.disabled;

async function goTo(country: 'AE' | 'SA') {
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  await updateWindowObject();
  await handleAppEnvConfiguration();
  await ensureGuestToken({ renew: true });
}

async function open(params: LocationSelectionParams = {}, mobile?: string) {
  const Home = () => <Text>Home</Text>;
  await renderScreens([{ name: 'TabBar', component: Home }, ...placesRoutes]);
  if (mobile) await signIn(mobile);
  await act(() => navigationRef.navigate('EpharmLocationSelection', params));
}

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  await logoutProcess();
  application.sent.length = 0;
  application.gateway.reset();
  application.setOnline(true);
  store.dispatch(closeDialog());
  await goTo('AE');
  UserManager.getInstance().setIsLeadPromptShown(false);
  mockAsk.mockResolvedValue('granted');
  mockPosition.mockResolvedValue(undefined);
});

const place = (name: string) => screen.findByText(name, {}, { timeout: 3000 });
const sentTo = (path: string) => application.sent.filter(line => line.includes(path));
const trouble = (path: string, mode: 'fail' | 'late', ms = 0, status = 500) =>
  application.gateway.simulatedFailures.push({ path, mode, status, times: 1, ms });

describe('the pin', () => {
  test('begins where the person is, and what it reaches can be taken', async () => {
    mockPosition.mockResolvedValue(marina);
    await open();
    await place('Dubai Marina');
    await press('Confirm location');
    await waitFor(() => expect(openNow()).toBe('TabBar'));
    expect(preferences().epharmacyUserAddress).toMatchObject({
      areaName: 'Dubai Marina',
      latLong: '25.0805,55.1403',
    });
    await waitFor(() => expect(UserManager.getInstance().getUserZone()?.data).toEqual(['DXB']));
    expect(sentTo('addresses').filter(line => !line.startsWith('GET'))).toEqual([]);
  });

  test.each([
    ['isn’t known', () => mockPosition.mockResolvedValue(undefined), 'Downtown Dubai'],
    ['is out of reach', () => mockPosition.mockResolvedValue(fujairah), 'Downtown Dubai'],
    ['is not to be known', () => mockAsk.mockResolvedValue('denied'), 'Dubai Marina'],
  ])('begins elsewhere when the position %s, without a word about the area', async (_, happens, expected) => {
    happens();
    await open({ latestLocation: marina });
    await place(expected);
    expect([isOff(), toast()]).toEqual([false, undefined]);
  });

  test('takes no place that is out of reach, or none at all', async () => {
    await open();
    await place('Downtown Dubai');
    await moveTo(fujairah);
    await place('Al Faseel');
    expect([isOff(), toast()]).toEqual([true, 'We don’t deliver to this address yet']);
    application.sent.length = 0;
    await moveTo({ latitude: 25.6, longitude: 54.2 });
    await place('No address found');
    expect([isOff(), sentTo('zones')]).toEqual([true, []]);
  });

  test('forgets what was asked about the place it has left', async () => {
    await open();
    await place('Downtown Dubai');
    trouble('geocode', 'late', 2000);
    await moveTo(marina);
    await moveTo({ latitude: 25.2048, longitude: 55.243 });
    await place('Jumeirah');
    await advanceClock(3000);
    expect(screen.queryByText('Dubai Marina')).toBeNull();
  });

  test('asks again when nobody could be asked', async () => {
    await open();
    await place('Downtown Dubai');
    application.setOnline(false);
    await moveTo(marina);
    await place('We couldn’t look up this place');
    expect(isOff()).toBe(true);
    application.setOnline(true);
    await press('Try again');
    await place('Dubai Marina');
  });
});

describe('the search', () => {
  test('finds a place by its name, and the return key takes it', async () => {
    await open();
    await place('Downtown Dubai');
    await type('Search for an area or a street', 'jum');
    await screen.findByRole('option', { name: 'Jumeirah Village Circle, Dubai' }, { timeout: 3000 });
    const field = screen.getByLabelText('Search for an area or a street');
    for (const key of ['ArrowDown', 'ArrowDown', 'Enter'])
      await fireEvent(field, 'keyPress', { nativeEvent: { key }, preventDefault() {} });
    await place('Palm Jumeirah');
    expect(screen.queryByRole('option')).toBeNull();
    await moveTo(marina);
    await place('Dubai Marina');
    expect(field.props.value).toBe('');
  });
});

describe('the door', () => {
  const MARIAM = '501000000';
  const journey = {
    isLogged: true,
    isFullAddressMandatory: true,
    routeToBeNavigated: 'MyCart',
    navigateOnce: true,
  };
  const addresses = () => application.gateway.state.addresses['9715010000000']!;
  const saved = () => serviceDataReducerSelector(store.getState()).addresses;

  test('isn’t lost by a second “Back”', async () => {
    await open(journey, MARIAM);
    await place('Downtown Dubai');
    await press('Confirm location');
    await type('Building or villa', 'Cayan Tower');
    await press('Back');
    await press('Back');
    await screen.findByText('Leave without finishing?');
    await press('Stay');
    await press('Confirm location');
    expect(screen.getByLabelText('Building or villa').props.value).toBe('Cayan Tower');
  });

  test('is described before an address is saved, which happens once', async () => {
    mockPosition.mockResolvedValue(marina);
    await open(journey, MARIAM);
    await place('Dubai Marina');
    const before = addresses().length;
    await press('Confirm location');
    await press('Save address');
    expect(screen.getAllByText(/^Please/)).toHaveLength(3);
    expect(hasFocusedError()).toBe(true);
    await userEvent.press(screen.getByRole('radio', { name: 'Other' }));
    await type('What do you call this address?', ' Grandma ');
    await type('Building or villa', 'Cayan Tower');
    await type('Flat or door number', '1203');
    trouble('addresses', 'fail', 0, 400);
    await press('Save address');

    // After a refusal the map is back, and all that was typed is still there.
    await press('Confirm location');
    loseResponses('POST', 'addresses');
    await press('Save address');
    await waitFor(() => expect(addresses()).toHaveLength(before + 1));
    await waitFor(() => expect(screen.getByRole('button', { name: 'Save address' })).toBeEnabled());
    // Without an answer one is still at the door, and it isn't saved a second time.
    const save = screen.getByRole('button', { name: 'Save address' });
    for (const _ of 'twice'.slice(0, 2)) await fireEvent.press(save);
    await waitFor(() => expect(openNow()).toBe('TabBar'));
    expect(UserManager.getInstance().getDontCallCartApi()).toBe(true);
    expect(addresses()).toHaveLength(before + 1);
    expect(addresses().at(-1)).toMatchObject({
      addressType: 'Grandma',
      buildingName: 'Cayan Tower',
      mobileNumber: '+971-501000000',
      latLong: '25.0805,55.1403',
      selected: true,
    });
    expect(preferences().epharmacyUserAddress).toMatchObject({
      id: addresses().at(-1)!.id,
      areaName: 'Dubai Marina',
    });
    expect(saved()).toContainEqual(preferences().epharmacyUserAddress);
    expect(toast()).toBe('Your address is saved');
  });

  test('is told to other screens once its own zone is known', async () => {
    await open(journey, MARIAM);
    const told = new Promise(resolve => {
      const stop = deviceEvents.on('refreshPageAfterLocationUpdate', () => {
        stop();
        resolve(userZone());
      });
    });
    const inAbuDhabi: SavedAddress = { ...addresses()[0], latLong: '24.498,54.405' };
    await settleWithClock(saveAddress(inAbuDhabi, { ...journey, isUpdate: true }));
    expect(await told).toEqual(['AUH']);
  });

  test('doesn’t move while it is described', async () => {
    mockPosition.mockReturnValue(delay(1000).then(() => marina));
    await open({ ...journey, latestLocation: { latitude: 25.2048, longitude: 55.243 } }, MARIAM);
    await place('Jumeirah');
    await press('Confirm location');
    await advanceClock(3000);
    expect(screen.getByText('Jumeirah')).toBeOnTheScreen();
    expect(screen.getByLabelText('Building or villa')).toBeOnTheScreen();
  });

  test('of a saved address is where it was, and changes without a copy', async () => {
    const home: SavedAddress = { ...addresses()[0] };
    const count = addresses().length;
    await open({ ...journey, isUpdate: true, addressObject: home }, MARIAM);
    await place('Al Reem Island');
    expect([sentTo('geocode'), mockMap.initialRegion.latitude]).toEqual([[], 24.498]);
    await press('Confirm location');
    await type('Flat or door number', '1705');
    await press('Save address');
    await waitFor(() => expect(openNow()).toBe('TabBar'));
    expect(addresses()).toHaveLength(count);
    expect(addresses()[0]).toEqual({
      ...home,
      flatNumber: '1705',
      mobileNumber: '+971-501000000',
      userName: 'Mariam Al Mazrouei',
    });
  });

  test('of an address that is only corrected doesn’t come into use by that', async () => {
    const other = { ...addresses()[0]!, id: 'parents', buildingName: 'Villa 4', selected: false };
    addresses().push(other);
    const managing = { ...journey, routeToBeNavigated: 'EpharmChangeAddress' };
    await open({ ...managing, isUpdate: true, addressObject: other }, MARIAM);
    const inUse = () => [
      preferences().epharmacyUserAddress.id,
      ...addresses().flatMap(({ id, selected }) => (selected ? [id] : [])),
    ];
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({ ...addresses()[0]! }));
    const before = inUse();
    await place('Al Reem Island');
    await press('Confirm location');
    await type('Flat or door number', '5');
    await press('Save address');
    await waitFor(() => expect(openNow()).toBe('TabBar'));
    expect([addresses().find(({ id }) => id === 'parents')!.flatNumber, ...inUse()]).toEqual([
      '5',
      ...before,
    ]);
    expect(store.getState().epharmacyReducer.cartReducer.wholeCartShimmer).toBe(false);
  });

  test.each([
    ['another city', { ...marina, latitude: marina.latitude + 0.001 }, 'Dubai Marina'],
    ['another part of the city', { latitude: 24.469, longitude: 54.345 }, 'Al Khalidiyah'],
  ])('of a saved address has another building in %s', async (_, there, name) => {
    await open({ ...journey, isUpdate: true, addressObject: { ...addresses()[0] } }, MARIAM);
    await place('Al Reem Island');
    await moveTo(there);
    await place(name);
    await press('Confirm location');
    const shown = ['Building or villa', 'Flat or door number'].map(field => screen.getByLabelText(field));
    expect(shown.map(({ props }) => props.value)).toEqual(['', '']);
  });
});

describe('where nothing is delivered yet', () => {
  const makkah = { latitude: 21.407, longitude: 39.858 };
  const leads = () => application.gateway.state.areaLeads;

  beforeEach(() => goTo('SA'));

  test.each([
    ['E-mail address', 'layla@example.com', { email: 'layla@example.com', mobile: '' }],
    ['Mobile number', '551234567', { email: '', mobile: '+966-551234567' }],
  ])('a guest of Saudi Arabia can leave word by %s alone, and is asked once', async (field, word, left) => {
    await open();
    await place('Al Olaya');
    await moveTo(makkah);
    await press('Let me know');
    expect(screen.getByText('Please enter your mobile number')).toBeOnTheScreen();
    await type(field, word);
    await press('Let me know');
    await waitFor(() => expect(toast()).toBe('Thank you. You’ll hear from us.'));
    expect(leads()).toEqual([{ user_area: 'Makkah', ...left }]);
    await moveTo({ ...makkah, latitude: 21.41 });
    await waitFor(() => expect(toast()).toBe('We don’t deliver to this address yet'));
    expect(screen.queryByText('Let me know')).toBeNull();
  });

  test('word that didn’t arrive can be left again', async () => {
    await open({}, '551000000');
    await place('Al Olaya');
    await moveTo(makkah);
    trouble('area-leads', 'fail');
    await press('Let me know');
    await waitFor(() => expect(toast()).toBeTruthy());
    await moveTo({ ...makkah, latitude: 21.41 });
    await press('Let me know');
    await screen.findByText('Thank you. You’ll hear from us.');
    expect(leads()).toHaveLength(1);
  });
});
