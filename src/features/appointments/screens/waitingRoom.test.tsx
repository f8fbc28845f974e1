import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import * as wakefulness from 'expo-keep-awake';
import type { Appointment } from 'fhir/r4';
import { AppState } from 'react-native';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { permissions } from '@/platform/permissions';
import type { PermissionAnswer } from '@/platform/permissions/types';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import type { createGateway } from '../../../../gateway/gateway';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { appointmentScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: jest.fn(async () => {}),
  deactivateKeepAwake: jest.fn(async () => {}),
}));

const getRouteNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const getWebView = () => screen.root!.queryAll(({ type }) => type === 'WebView')[0];
const postMessage = (data: string) =>
  act(async () => getWebView()!.props.onMessage({ nativeEvent: { url: WAITING_ROOM_URL('400005'), data } }));
const Empty = () => null;

let gateway: ReturnType<typeof createGateway>;
let sent: string[];
const getVisit = () => gateway.state.appointments['400005']!;

/** Renders the screens of a video visit that is about to begin. */
async function openVisit() {
  ({ gateway, sent } = await startApplication());
  const questions = { name: 'OnboardingWizardAT' as const, component: Empty };
  await renderScreens([{ name: 'TabBar', component: Empty }, ...appointmentScreens, questions]);
}
async function showVisit() {
  await signIn('501000000');
  await advanceClock(1000);
  await act(async () => navigationRef.navigate('MyAppointmentsDetails', { id: '400005' }));
  await advanceClock(1000);
}

/** Selects the patient's country and city, as far as their fields are enabled. */
async function enterLocation() {
  const choose = async (field: RegExp, name: string) => {
    const [button] = screen.queryAllByRole('button', { name: field, disabled: false });
    if (!button) return;
    await fireEvent.press(button);
    await press(name, 'radio');
    await advanceClock(5000);
  };
  await choose(/^Country/, 'United Arab Emirates');
  await choose(/^City/, 'Abu Dhabi');
  await press('Go to the waiting room');
  await advanceClock(5000);
}

describe.each(['fail', 'hang'] as const)('if a request before the waiting room would %s', mode => {
  test.each([
    ['the check-in', '/Encounter/', true],
    ['the check-in after entering a location', '/Encounter/', false],
    ['the list of countries', '/countries', false],
    ['the list of cities', '/cities', false],
    ['saving the location', '/9715010000000', false],
  ])(
    'a patient still gets there, and the doctor learns that the patient is waiting: %s',
    async (_, path, isCountryKnown) => {
      await openVisit();
      if (!isCountryKnown) gateway.state.patients['9715010000000']!.address = [{ text: 'Al Reem Island' }];
      await showVisit();
      gateway.simulatedFailures.push({ path, mode, status: 500, times: 1, ms: 0 });
      await press('Go to the waiting room');
      await advanceClock(5000);
      if (!isCountryKnown) await enterLocation();
      expect(getRouteNames()).toEqual(['TabBar', 'MyAppointmentsDetails', 'Webview']);
      await advanceClock(10_000);
      expect(getVisit().status).toBe('arrived');
    },
  );
});

test('a late doctor learns even after the planned end that the patient is there, as long as the patient waits', async () => {
  await openVisit();
  await showVisit();
  gateway.simulatedFailures.push({ path: '/Encounter/', mode: 'fail', status: 500, times: 99, ms: 0 });
  const countCheckIns = async () => {
    sent.length = 0;
    await advanceClock(30_000);
    return sent.filter(line => line.includes('/Encounter/')).length;
  };
  await press('Go to the waiting room');
  jest.setSystemTime(Date.parse(getVisit().end!) + 60_000);
  await act(async () => navigationRef.dispatch(StackActions.push('MyAppointmentsDetails', { id: '400005' })));
  expect(await countCheckIns()).toBe(3);
  await act(async () => navigationRef.dispatch(StackActions.popToTop()));
  expect(await countCheckIns()).toBe(0);
});

test('a patient can load the cities again; if the location can’t be saved, a message asks the patient to tell the doctor', async () => {
  await openVisit();
  gateway.state.patients['9715010000000']!.address = [{ text: 'Al Reem Island' }];
  await showVisit();
  gateway.simulatedFailures.push({ path: '/cities', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Go to the waiting room');
  await press(/^Country/);
  await press('United Arab Emirates', 'radio');
  expect(screen.getByText(/^We couldn’t load the cities/)).toBeOnTheScreen();
  await press('Try again');
  await press('Go to the waiting room');
  expect(screen.getByText('Please choose a city')).toBeOnTheScreen();
  await press(/^City/);
  await press('Abu Dhabi', 'radio');
  gateway.simulatedFailures.push({ path: '/9715010000000', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Go to the waiting room');
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBe(
    'We couldn’t pass this on. Please tell the doctor where the patient is.',
  );
});

test('only one waiting room is open, and keeps the phone awake; when its call ends, the screens above it stay open', async () => {
  const { activateKeepAwakeAsync: wake, deactivateKeepAwake: letSleep } = jest.mocked(wakefulness);
  await openVisit();
  await showVisit();
  for (const mock of [wake, letSleep]) mock.mockClear();
  await press('Go to the waiting room');
  expect(wake).toHaveBeenCalled();
  const [, , { key }] = navigationRef.getRootState()!.routes as [object, object, { key: string }];
  // A message about the visit opens its screen again.
  await act(async () => navigationRef.dispatch(StackActions.push('MyAppointmentsDetails', { id: '400005' })));
  await advanceClock(1000);
  await press('Go to the waiting room');
  expect(getRouteNames()).toEqual(['TabBar', 'MyAppointmentsDetails', 'Webview']);
  expect(navigationRef.getCurrentRoute()!.key).toBe(key);

  await postMessage(JSON.stringify({ hpTypeValue: 'HEALTH_PROFILE_CREATE' }));
  expect(getRouteNames().at(-1)).toBe('OnboardingWizardAT');
  expect(letSleep).not.toHaveBeenCalled();
  await postMessage('VIDEO_CALL_END');
  expect(getRouteNames()).toEqual(['TabBar', 'MyAppointmentsDetails', 'OnboardingWizardAT']);
  expect(letSleep).toHaveBeenCalled();
  await act(async () => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({
    id: '400005',
    isFromPostConsultation: true,
  });
});

test.each([
  ['a link that marks the visit as past', { selectedAppoinmentType: 'PAST' }],
  ['the screen after an interrupted call', { isFromPostConsultation: true, isPresent: true }],
])('as long as the hospital allows it, a patient can enter the waiting room from %s', async (_, params) => {
  await openVisit();
  await signIn('501000000');
  await act(async () => navigationRef.navigate('MyAppointmentsDetails', { id: '400005', ...params }));
  await advanceClock(1000);
  await press('Go to the waiting room');
  expect(getRouteNames().at(-1)).toBe('Webview');
});

test.each([
  ['can return to a late doctor after the planned end', 'Completed', true],
  ['can’t enter a cancelled visit', 'Cancelled', false],
])('a patient %s', async (_, bookingStatus, isOpen) => {
  await openVisit();
  const fields = toExtensions({ flag: 'PAST', checkIn: 'true', bookingStatus });
  const restoreResponses = changeResponses('/Appointment/400005', (visit: Appointment) =>
    withExtensions(visit, fields),
  );
  await showVisit();
  expect(screen.queryAllByRole('button', { name: 'Go to the waiting room' })).toHaveLength(Number(isOpen));
  expect(screen.getByRole('button', { name: 'Book again' })).toBeOnTheScreen();
  restoreResponses();
});

/** Imitates the system, which tells the app that the user leaves it and returns. */
const leaveAppAndReturn = () =>
  act(async () => {
    for (const state of ['background', 'active'] as const)
      for (const [, onChange] of jest.mocked(AppState.addEventListener).mock.calls) onChange(state);
  });

/** Opens a visit on a phone that answers the request for camera and microphone like this. */
async function openVisitOnPhone(answer: Promise<PermissionAnswer[]>) {
  jest.spyOn(permissions, 'request').mockReturnValueOnce(answer);
  await openVisit();
  await showVisit();
  await press('Go to the waiting room');
}

test.each<[string, PermissionAnswer[]]>([
  ['the camera', ['blocked', 'granted']],
  ['the microphone', ['granted', 'blocked']],
])(
  'the call of a patient who has refused %s for good opens after the phone’s settings, or without them',
  async (_, answers) => {
    const openSettings = jest.spyOn(permissions, 'openSettings').mockResolvedValue();
    await openVisitOnPhone(Promise.resolve(answers));
    await press('Open settings');
    expect(openSettings).toHaveBeenCalled();
    // An open page wouldn't notice the change.
    expect(getWebView()).toBeUndefined();
    await leaveAppAndReturn();
    expect(getWebView()).toBeDefined();

    await openVisitOnPhone(Promise.resolve(answers));
    await press('Not now');
    expect(getWebView()).toBeDefined();
  },
);

test.each<[string, () => Promise<PermissionAnswer[]>]>([
  ['refuses both for now', async () => ['denied', 'denied']],
  ['can’t be asked', () => Promise.reject(new Error('There is no activity'))],
])('the call of a patient who %s opens at once', async (_, answer) => {
  await openVisitOnPhone(answer());
  expect(getWebView()).toBeDefined();
});

test('a patient who leaves a running call by a gesture or the back button is asked first', async () => {
  await openVisit();
  await showVisit();
  await press('Go to the waiting room');
  const goBack = () => act(async () => navigationRef.goBack());
  await goBack();
  expect(getRouteNames().at(-1)).toBe('MyAppointmentsDetails');
  await press('Go to the waiting room');
  await postMessage('HIDE_NAVBAR');
  await goBack();
  expect(screen.getByText('Your doctor will no longer see or hear you.')).toBeOnTheScreen();
  await press('Stay');
  expect(getRouteNames().at(-1)).toBe('Webview');
  await goBack();
  await press('Leave');
  expect(getRouteNames().at(-1)).toBe('MyAppointmentsDetails');
});
