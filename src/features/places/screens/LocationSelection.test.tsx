import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import * as Location from 'expo-location';
import { Text } from 'react-native';
import { delay } from '@/base/helpers/promises';
import { userZone } from '@/base/helpers/zones';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import type { MapViewProps } from '@/platform/map/types';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import { isLoaderVisible } from '@/server/network/loader';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { updateWindowObject } from '@/server/session/windowValues';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { settleWithClock, advanceClock } from '../../../../testing/clock';
import { loseResponses } from '../../../../testing/paymentPage';
import { renderScreens } from '../../../../testing/renderScreens';
import { press, type, hasFocusedError } from '../../../../testing/userActions';
import type { SavedAddress } from '../data/addressDetails';
import type { LocationSelectionParams } from '../logic/addressScreenParams';
import { saveAddress } from '../logic/saveAddress';
import { placesRoutes } from '../routes';

jest.mock('expo-location');
const mockAsk = jest.fn();
const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({
  askForPosition: () => mockAsk(),
  latestPosition: (options?: object) => mockPosition(options),
}));

// Tests can't see a map. This one keeps its props, and the tests move it.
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
const currentRouteName = () => navigationRef.getCurrentRoute()?.name;

const marina = { latitude: 25.0805, longitude: 55.1403 };
const fujairah = { latitude: 25.13, longitude: 56.34 };

const moveTo = (place: typeof marina) =>
  act(() => mockMap.onRegionChange({ ...place, latitudeDelta: 0.01, longitudeDelta: 0.01 }));
const getConfirmButton = () => screen.getByRole('button', { name: 'Confirm location' });
const isConfirmDisabled = () => getConfirmButton().props.accessibilityState.disabled;

async function switchMarket(country: 'AE' | 'SA') {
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
  await switchMarket('AE');
  UserManager.getInstance().setIsLeadPromptShown(false);
  mockAsk.mockResolvedValue('granted');
  mockPosition.mockResolvedValue(undefined);
});

/** Changes several fields before the next render, as phones do with a suggested address. */
const fillInAtOnce = (texts: Record<string, string>) =>
  act(() => {
    for (const [label, text] of Object.entries(texts)) screen.getByLabelText(label).props.onChangeText(text);
  });
const findPlace = (name: string) => screen.findByText(name, {}, { timeout: 3000 });
const sentTo = (path: string) => application.sent.filter(line => line.includes(path));
const simulateFailure = (path: string, mode: 'fail' | 'late', ms = 0, status = 500) =>
  application.gateway.simulatedFailures.push({ path, mode, status, times: 1, ms });

describe('the pin', () => {
  test('begins at the user’s position, and the user can confirm it without saving an address', async () => {
    mockPosition.mockResolvedValue(marina);
    await open();
    await findPlace('Dubai Marina');
    await press('Confirm location');
    await waitFor(() => expect(currentRouteName()).toBe('TabBar'));
    expect(preferences().epharmacyUserAddress).toMatchObject({
      areaName: 'Dubai Marina',
      latLong: '25.0805,55.1403',
    });
    await waitFor(() => expect(UserManager.getInstance().getUserZone()?.data).toEqual(['DXB']));
    expect(sentTo('addresses').filter(line => !line.startsWith('GET'))).toEqual([]);
  });

  test.each([
    ['isn’t known', () => mockPosition.mockResolvedValue(undefined), 'Downtown Dubai'],
    ['is outside the delivery area', () => mockPosition.mockResolvedValue(fujairah), 'Downtown Dubai'],
    ['can’t be read without a permission', () => mockAsk.mockResolvedValue('denied'), 'Dubai Marina'],
  ])(
    'begins at another place if the user’s position %s, and no message is shown',
    async (_, setUp, expected) => {
      setUp();
      await open({ latestLocation: marina });
      await findPlace(expected);
      expect([isConfirmDisabled(), toast()]).toEqual([false, undefined]);
    },
  );

  test('can’t be confirmed outside the delivery area, or where there is no address', async () => {
    await open();
    await findPlace('Downtown Dubai');
    await moveTo(fujairah);
    await findPlace('Al Faseel');
    expect([isConfirmDisabled(), toast()]).toEqual([true, 'We don’t deliver to this address yet']);
    application.sent.length = 0;
    await moveTo({ latitude: 25.6, longitude: 54.2 });
    await findPlace('No address found');
    expect([isConfirmDisabled(), sentTo('zones')]).toEqual([true, []]);
  });

  test('ignores an answer that arrives after the pin has moved on', async () => {
    await open();
    await findPlace('Downtown Dubai');
    simulateFailure('geocode', 'late', 2000);
    await moveTo(marina);
    await moveTo({ latitude: 25.2048, longitude: 55.243 });
    await findPlace('Jumeirah');
    await advanceClock(3000);
    expect(screen.queryByText('Dubai Marina')).toBeNull();
  });

  test('lets the user try again after a network error', async () => {
    await open();
    await findPlace('Downtown Dubai');
    application.setOnline(false);
    await moveTo(marina);
    await findPlace('We couldn’t look up this place');
    expect(isConfirmDisabled()).toBe(true);
    application.setOnline(true);
    await press('Try again');
    await findPlace('Dubai Marina');
  });
});

test('Android asks to switch on the location only after a press on the button for the position', async () => {
  const { latestPosition } = jest.requireActual('@/platform/position');
  mockPosition.mockImplementation(latestPosition);
  jest.mocked(Location.getForegroundPermissionsAsync).mockResolvedValue({ granted: true } as never);
  const readPosition = jest.mocked(Location.getCurrentPositionAsync);
  readPosition.mockResolvedValue({ coords: marina } as never);
  const mayAsk = () => readPosition.mock.calls.map(([options]) => options?.mayShowUserSettingsDialog);
  await open();
  await findPlace('Dubai Marina');
  expect(mayAsk()).toEqual([false]);
  await press('Show where I am');
  await waitFor(() => expect(mayAsk()).toEqual([false, true]));
});

test('a user who asks for the own position is told if the phone doesn’t find it in time, and the pin stays', async () => {
  await open();
  await findPlace('Downtown Dubai');
  mockPosition.mockReturnValue(delay(7000).then(() => marina));
  await press('Show where I am');
  // Until then, the user can't choose another place, which a late position would replace.
  expect(isLoaderVisible()).toBe(true);
  await advanceClock(5500);
  expect(isLoaderVisible()).toBe(false);
  expect(toast()).toMatch(/^We can’t tell where you are/);
  await advanceClock(5000);
  expect(screen.getByText('Downtown Dubai')).toBeOnTheScreen();
});

describe('the search', () => {
  test('finds a place by its name, and the return key chooses the highlighted one', async () => {
    await open();
    await findPlace('Downtown Dubai');
    await type('Search for an area or a street', 'jum');
    await screen.findByRole('option', { name: 'Jumeirah Village Circle, Dubai' }, { timeout: 3000 });
    const field = screen.getByLabelText('Search for an area or a street');
    for (const key of ['ArrowDown', 'ArrowDown', 'Enter'])
      await fireEvent(field, 'keyPress', { nativeEvent: { key }, preventDefault() {} });
    await findPlace('Palm Jumeirah');
    expect(screen.queryByRole('option')).toBeNull();
    await moveTo(marina);
    await findPlace('Dubai Marina');
    expect(field.props.value).toBe('');
  });
});

describe('the address form', () => {
  const MARIAM = '501000000';
  const mapParams = {
    isLogged: true,
    isFullAddressMandatory: true,
    routeToBeNavigated: 'MyCart',
    navigateOnce: true,
  };
  const addresses = () => application.gateway.state.addresses['9715010000000']!;
  const storedAddresses = () => serviceDataReducerSelector(store.getState()).addresses;

  test('asks before the user loses the input by pressing “Back” twice', async () => {
    await open(mapParams, MARIAM);
    await findPlace('Downtown Dubai');
    await press('Confirm location');
    await type('Building or villa', 'Cayan Tower');
    await press('Back');
    await press('Back');
    await screen.findByText('Leave without finishing?');
    await press('Stay');
    await press('Confirm location');
    expect(screen.getByLabelText('Building or villa').props.value).toBe('Cayan Tower');
  });

  test('and the map show an Arabic address from right to left, even if it begins with Latin letters', async () => {
    const address = 'PP7X+2C، العليا، الرياض';
    const undo = changeResponses<{ results: object[] }>('geocode', answer => ({
      ...answer,
      results: answer.results.map(result => ({ ...result, formatted_address: address })),
    }));
    mockPosition.mockResolvedValue(marina);
    await open(mapParams, MARIAM);
    await findPlace(`\u200f${address}`);
    await press('Confirm location');
    await screen.findByLabelText('Building or villa');
    expect(screen.getAllByText(`\u200f${address}`).length).toBeGreaterThan(0);
    expect(screen.queryByText(address)).toBeNull();
    undo();
  });

  test('has to be complete, and the address is saved only once', async () => {
    mockPosition.mockResolvedValue(marina);
    await open(mapParams, MARIAM);
    await findPlace('Dubai Marina');
    const countBefore = addresses().length;
    await press('Confirm location');
    await press('Save address');
    expect(screen.getAllByText(/^Please/)).toHaveLength(3);
    expect(hasFocusedError()).toBe(true);
    await userEvent.press(screen.getByRole('radio', { name: 'Other' }));
    await type('What do you call this address?', ' Grandma ');
    await type('Building or villa', 'Cayan Tower');
    await type('Flat or door number', '1203');
    simulateFailure('addresses', 'fail', 0, 400);
    await press('Save address');

    // After a refusal, the map is shown again, and the form keeps all input.
    await press('Confirm location');
    loseResponses('POST', 'addresses');
    await press('Save address');
    await waitFor(() => expect(addresses()).toHaveLength(countBefore + 1));
    await waitFor(() => expect(screen.getByRole('button', { name: 'Save address' })).toBeEnabled());
    // Without an answer, the form stays open. Saving again doesn't add a second address.
    const save = screen.getByRole('button', { name: 'Save address' });
    for (const _ of 'twice'.slice(0, 2)) await fireEvent.press(save);
    await waitFor(() => expect(currentRouteName()).toBe('TabBar'));
    expect(UserManager.getInstance().getDontCallCartApi()).toBe(true);
    expect(addresses()).toHaveLength(countBefore + 1);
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
    expect(storedAddresses()).toContainEqual(preferences().epharmacyUserAddress);
    expect(toast()).toBe('Your address is saved');
  });

  test('keeps all texts that the phone fills in at once', async () => {
    await open(mapParams, MARIAM);
    await findPlace('Downtown Dubai');
    await press('Confirm location');
    const texts = { 'Building or villa': 'Cayan Tower', 'Flat or door number': '1203' };
    const fields = Object.keys(texts).map(label => screen.getByLabelText(label));
    await fillInAtOnce(texts);
    expect(fields.map(({ props }) => props.value)).toEqual(Object.values(texts));
  });

  test('tells other screens about the new address after its zone is known', async () => {
    await open(mapParams, MARIAM);
    const zoneWhenTold = new Promise(resolve => {
      const stop = deviceEvents.on('refreshPageAfterLocationUpdate', () => {
        stop();
        resolve(userZone());
      });
    });
    const inAbuDhabi: SavedAddress = { ...addresses()[0], latLong: '24.498,54.405' };
    await settleWithClock(saveAddress(inAbuDhabi, { ...mapParams, isUpdate: true }));
    expect(await zoneWhenTold).toEqual(['AUH']);
  });

  test('keeps its place, even if the user’s position is found later', async () => {
    mockPosition.mockReturnValue(delay(1000).then(() => marina));
    await open({ ...mapParams, latestLocation: { latitude: 25.2048, longitude: 55.243 } }, MARIAM);
    await findPlace('Jumeirah');
    await press('Confirm location');
    await advanceClock(3000);
    expect(screen.getByText('Jumeirah')).toBeOnTheScreen();
    expect(screen.getByLabelText('Building or villa')).toBeOnTheScreen();
  });

  test('of a saved address begins at that address, and saving doesn’t create a copy', async () => {
    const home: SavedAddress = { ...addresses()[0] };
    const count = addresses().length;
    await open({ ...mapParams, isUpdate: true, addressObject: home }, MARIAM);
    await findPlace('Al Reem Island');
    expect([sentTo('geocode'), mockMap.initialRegion.latitude]).toEqual([[], 24.498]);
    await press('Confirm location');
    await type('Flat or door number', '1705');
    await press('Save address');
    await waitFor(() => expect(currentRouteName()).toBe('TabBar'));
    expect(addresses()).toHaveLength(count);
    expect(addresses()[0]).toEqual({
      ...home,
      flatNumber: '1705',
      mobileNumber: '+971-501000000',
      userName: 'Mariam Al Mazrouei',
    });
  });

  test('of an address that isn’t in use doesn’t select it', async () => {
    const other = { ...addresses()[0]!, id: 'parents', buildingName: 'Villa 4', selected: false };
    addresses().push(other);
    const paramsFromList = { ...mapParams, routeToBeNavigated: 'EpharmChangeAddress' };
    await open({ ...paramsFromList, isUpdate: true, addressObject: other }, MARIAM);
    const selectedIds = () => [
      preferences().epharmacyUserAddress.id,
      ...addresses().flatMap(({ id, selected }) => (selected ? [id] : [])),
    ];
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({ ...addresses()[0]! }));
    const selectedBefore = selectedIds();
    await findPlace('Al Reem Island');
    await press('Confirm location');
    await type('Flat or door number', '5');
    await press('Save address');
    await waitFor(() => expect(currentRouteName()).toBe('TabBar'));
    expect([addresses().find(({ id }) => id === 'parents')!.flatNumber, ...selectedIds()]).toEqual([
      '5',
      ...selectedBefore,
    ]);
    expect(store.getState().epharmacyReducer.cartReducer.wholeCartShimmer).toBe(false);
  });

  test.each([
    ['another city', { ...marina, latitude: marina.latitude + 0.001 }, 'Dubai Marina'],
    ['another area of the city', { latitude: 24.469, longitude: 54.345 }, 'Al Khalidiyah'],
  ])('is cleared of the building and the flat if the pin moves to %s', async (_, position, name) => {
    await open({ ...mapParams, isUpdate: true, addressObject: { ...addresses()[0] } }, MARIAM);
    await findPlace('Al Reem Island');
    await moveTo(position);
    await findPlace(name);
    await press('Confirm location');
    const fields = ['Building or villa', 'Flat or door number'].map(field => screen.getByLabelText(field));
    expect(fields.map(({ props }) => props.value)).toEqual(['', '']);
  });
});

describe('outside the delivery area', () => {
  const makkah = { latitude: 21.407, longitude: 39.858 };
  const leads = () => application.gateway.state.areaLeads;

  beforeEach(() => switchMarket('SA'));

  test.each([
    ['E-mail address', 'layla@example.com', { email: 'layla@example.com', mobile: '' }],
    ['Mobile number', '551234567', { email: '', mobile: '+966-551234567' }],
  ])(
    'a guest in Saudi Arabia joins the waiting list with only one field (%s), and isn’t asked again',
    async (field, contact, expectedContact) => {
      await open();
      await findPlace('Al Olaya');
      await moveTo(makkah);
      await press('Let me know');
      expect(screen.getByText('Please enter your mobile number')).toBeOnTheScreen();
      await type(field, contact);
      await press('Let me know');
      await waitFor(() => expect(toast()).toBe('Thank you. You’ll hear from us.'));
      expect(leads()).toEqual([{ user_area: 'Makkah', ...expectedContact }]);
      await moveTo({ ...makkah, latitude: 21.41 });
      await waitFor(() => expect(toast()).toBe('We don’t deliver to this address yet'));
      expect(screen.queryByText('Let me know')).toBeNull();
    },
  );

  test('a guest whose phone fills in both fields joins the waiting list with both', async () => {
    await open();
    await findPlace('Al Olaya');
    await moveTo(makkah);
    await screen.findByLabelText('E-mail address');
    await fillInAtOnce({ 'E-mail address': 'layla@example.com', 'Mobile number': '+966 55 123 4567' });
    await press('Let me know');
    await waitFor(() => expect(leads()).toHaveLength(1));
    expect(leads()[0]).toMatchObject({ email: 'layla@example.com', mobile: '+966-551234567' });
  });

  test('a user can try again if joining the waiting list has failed', async () => {
    await open({}, '551000000');
    await findPlace('Al Olaya');
    await moveTo(makkah);
    simulateFailure('area-leads', 'fail');
    await press('Let me know');
    await waitFor(() => expect(toast()).toBeTruthy());
    await moveTo({ ...makkah, latitude: 21.41 });
    await press('Let me know');
    await screen.findByText('Thank you. You’ll hear from us.');
    expect(leads()).toHaveLength(1);
  });
});
