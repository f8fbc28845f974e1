import { act, screen, waitFor } from '@testing-library/react-native';
import { AppState, Text } from 'react-native';
import { delay } from '@/base/helpers/promises';
import { zoneText } from '@/base/helpers/zones';
import { CommonImages } from '@/base/pictures/commonImages';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { successToast } from '@/server/network/toasts';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import type { SavedAddress } from '../data/addressDetails';
import { fetchUserCurrentLocation } from '../logic/findAddress';
import { setDeliveryAddress } from '../logic/setDeliveryAddress';
import { LocationView } from './LocationView';

const mockAsk = jest.fn();
const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({
  askForPosition: () => mockAsk(),
  latestPosition: () => mockPosition(),
}));

let application: Awaited<ReturnType<typeof startApplication>>;
const preferences = () => store.getState().userReducer;
const dialog = () => store.getState().app.CommonUIReducer.dialogData;
const home = '9715010000070-1';
const office = '9715010000070-2';
const marina = { latitude: 25.0805, longitude: 55.1403 };
const atSea = { latitude: 25.6, longitude: 54.2 };
const officeEntrance = { latitude: 25.187, longitude: 55.266 };

/** The addresses that the server has marked as the one in use. */
const selectedIds = () =>
  application.gateway.state.addresses['9715010000070']!.filter(({ selected }) => selected).map(
    ({ id }) => id,
  );
const positionNear = (id: string) => {
  const { latLong } = application.gateway.state.addresses['9715010000070']!.find(saved => saved.id === id)!;
  const [latitude, longitude] = latLong.split(',').map(Number);
  return { latitude: latitude! + 0.001, longitude: longitude! };
};
const changeRequests = () => application.sent.filter(line => /^(PUT|POST|DELETE) .*addresses/.test(line));
const findAreaButton = (name: string) => screen.findByRole('button', { name }, { timeout: 5000 });

async function open(mobile?: string) {
  const Home = () => <LocationView />;
  const Map = () => <Text>A map</Text>;
  await renderScreens([
    { name: 'TabBar', component: Home },
    { name: 'EpharmLocationSelection', component: Map },
  ]);
  if (mobile) await signIn(mobile);
}

/** Opens the screen for a patient whose first address is in use. */
async function openAtHome() {
  await open('501000007');
  await waitFor(() => expect(preferences().epharmacyUserAddress.id).toBe(home));
}

/** Makes the app look for the position again, as after a start. */
const simulateAppStart = () => store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(true));

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  await logoutProcess();
  application.gateway.reset();
  application.setOnline(true);
  store.dispatch(closeDialog());
  await ensureGuestToken({ renew: true });
  UserManager.getInstance().setBottomModalStateForOneSession(false);
  simulateAppStart();
  application.sent.length = 0;
  mockAsk.mockResolvedValue('granted');
  mockPosition.mockResolvedValue(undefined);
});

describe('the area of a guest', () => {
  test('is the area where the device is', async () => {
    mockPosition.mockResolvedValue(marina);
    await open();
    expect(await findAreaButton('Dubai Marina, Dubai')).toBeOnTheScreen();
    expect(changeRequests()).toEqual([]);
  });

  test.each([
    ['if the position isn’t known', undefined],
    ['outside the delivery area', atSea],
  ])('is the market’s default area %s, unless the guest has chosen another one', async (_, position) => {
    mockPosition.mockResolvedValue(position);
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({}));
    await open();
    expect(await findAreaButton('Downtown Dubai, Dubai')).toBeOnTheScreen();

    await screen.unmount();
    const chosenAddress = { areaName: 'Al Quoz', cityName: 'Dubai', latLong: '25.14,55.23' };
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(chosenAddress));
    simulateAppStart();
    await open();
    await advanceClock(5000);
    expect(await findAreaButton('Al Quoz, Dubai')).toBeOnTheScreen();
  });
});

test('after signing out, a guest keeps the area together with its delivery zone', async () => {
  await open('501000007');
  await findAreaButton('Downtown Dubai, Dubai');
  await setDeliveryAddress({ areaName: 'Al Reem Island', cityName: 'Abu Dhabi', latLong: '24.49,54.4' });
  await logoutProcess();
  await advanceClock(3000);
  expect(await findAreaButton('Al Reem Island, Abu Dhabi')).toBeOnTheScreen();
  expect(zoneText()).toBe('AUH');
});

describe('the address of a patient', () => {
  test('is the saved address nearest to the patient, and the server is told about it', async () => {
    mockPosition.mockResolvedValue(positionNear(office));
    successToast('Your profile is complete');
    const onMessage = jest.fn();
    const stop = deviceEvents.on('ShowTooltipAndToast', onMessage);
    await open('501000007');
    expect(await findAreaButton('Business Bay, Dubai')).toBeOnTheScreen();
    await waitFor(() => expect(selectedIds()).toEqual([office]));
    // The toast about the patient's own action comes first.
    expect(dialog().message).toBe('Your profile is complete');
    store.dispatch(closeDialog());
    expect(dialog().message).toBe('Your address is now: Office');
    stop();
    expect(onMessage.mock.calls).toEqual([
      [{ toastIcon: CommonImages.WHITE_LOCATION, toastMessage: 'Your address is now: Office' }],
    ]);
    // The patient is close to this address.
    await advanceClock(1000);
    expect(screen.queryByText('You seem to be far from this address')).toBeNull();
  });

  test.each([
    ['the device doesn’t know its position', 'granted', undefined],
    ['the patient refuses the permission', 'denied', undefined],
    ['the patient is in another zone', 'granted', { latitude: 24.49, longitude: 54.4 }],
  ])('stays the same when %s', async (_, answer, position) => {
    mockAsk.mockResolvedValue(answer);
    mockPosition.mockResolvedValue(position);
    await open('501000007');
    expect(await findAreaButton('Downtown Dubai, Dubai')).toBeOnTheScreen();
    await waitFor(() => expect(preferences().epharmacyUserAddress.id).toBe(home));
    await advanceClock(5000);
    expect([selectedIds(), changeRequests()]).toEqual([[home], []]);
  });

  test.each([
    ['the phone shares only its area', '25.1972,55.2744', { ...officeEntrance, accuracy: 2000 }],
    ['the delivery zone ends between it and the phone', '25,54.8905', { latitude: 25, longitude: 54.889 }],
    ['the phone doesn’t know its position', '25.1972,55.2744', undefined],
  ])('stays the same when another phone selects another one, and %s', async (_, latLong, position) => {
    await openAtHome();
    const [homeRecord, officeRecord] = application.gateway.state.addresses['9715010000070']!;
    Object.assign(homeRecord!, { latLong, selected: false });
    officeRecord!.selected = true;
    mockPosition.mockResolvedValue(position);
    await screen.unmount();
    simulateAppStart();
    await open();
    await advanceClock(1000);
    expect(screen.queryByText('You seem to be far from this address')).toBeNull();
    await advanceClock(4000);
    expect(preferences().epharmacyUserAddress).toMatchObject({ id: home, latLong });
    expect([selectedIds(), changeRequests()]).toEqual([[office], []]);
  });

  test('stays the same without a network, and is found again once the network is back', async () => {
    await openAtHome();
    mockPosition.mockResolvedValue(positionNear(office));
    application.setOnline(false);
    await screen.unmount();
    simulateAppStart();
    await open();
    await advanceClock(3000);
    expect(preferences().epharmacyUserAddress.id).toBe(home);

    application.setOnline(true);
    const onAppStateChange = jest
      .mocked(AppState.addEventListener)
      .mock.calls.findLast(([name]) => name === 'change')![1];
    await act(() => onAppStateChange('active'));
    expect(await findAreaButton('Business Bay, Dubai')).toBeOnTheScreen();
  });

  test('is the result of the newest search', async () => {
    await openAtHome();
    const delayedPosition = (addressId: string, ms: number) => delay(ms).then(() => positionNear(addressId));
    const searches = [delayedPosition(office, 500), delayedPosition(home, 1000)].map(position =>
      fetchUserCurrentLocation(position),
    );
    await settleWithClock(Promise.all(searches));
    await advanceClock(1000);
    expect([preferences().epharmacyUserAddress.id, changeRequests()]).toEqual([home, []]);
  });

  test('is the address that the patient chooses while the search is still running', async () => {
    await openAtHome();
    await screen.unmount();
    mockPosition.mockReturnValue(new Promise(resolve => setTimeout(resolve, 1500, positionNear(home))));
    simulateAppStart();
    await open();
    await press('Downtown Dubai, Dubai');
    await press(/Bay Square 7/, 'radio');
    await advanceClock(5000);
    expect([preferences().epharmacyUserAddress.id, selectedIds()]).toEqual([office, [office]]);
  });
});

describe('the sheet of addresses', () => {
  const flags = () =>
    serviceDataReducerSelector(store.getState()).addresses?.map(({ selected }: SavedAddress) => selected);

  beforeEach(async () => {
    await openAtHome();
    await press('Downtown Dubai, Dubai');
  });

  test('marks the address in use, and uses another one as soon as the patient presses it', async () => {
    const radios = await screen.findAllByRole('radio');
    expect(
      radios.map(radio => radio.props['aria-checked'] ?? radio.props.accessibilityState?.checked),
    ).toEqual([true, false]);
    await press(/Bay Square 7/, 'radio');
    expect(await findAreaButton('Business Bay, Dubai')).toBeOnTheScreen();
    expect(screen.queryAllByRole('radio')).toEqual([]);
    await waitFor(() => expect(selectedIds()).toEqual([office]));

    // The address in use is now the first in the list.
    await press('Business Bay, Dubai');
    expect((await screen.findAllByRole('radio'))[0]).toHaveTextContent(/Bay Square 7/);
  });

  test('restores the previous address if the server refuses the change', async () => {
    application.gateway.simulatedFailures.push({
      path: 'addresses',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 0,
    });
    await press(/Bay Square 7/, 'radio');
    await waitFor(() => expect(dialog().messageType).toBe('ALERT_TOAST_ERROR'));
    expect([preferences().epharmacyUserAddress.id, flags(), selectedIds()]).toEqual([
      home,
      [true, false],
      [home],
    ]);
  });
});

test('if the phone no longer asks for the permission, the app explains this once per start, and later in a hint', async () => {
  mockAsk.mockResolvedValue('blocked');
  await open();
  await waitFor(() => expect(dialog().title).toBe('May we use your location?'));
  const { onAcceptClick } = dialog();
  expect(UserManager.getInstance().getBottomModalState()).toBe(true);
  store.dispatch(closeDialog());

  await screen.unmount();
  simulateAppStart();
  await open();
  await advanceClock(5000);
  expect(dialog().title).toBeUndefined();

  // The user returns from the settings without having allowed anything.
  await screen.unmount();
  await act(() => onAcceptClick!());
  await open();
  expect(await screen.findByText(/^Allow your location/, {}, { timeout: 5000 })).toBeOnTheScreen();
  expect(dialog().title).toBeUndefined();
});
