import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import * as wakefulness from 'expo-keep-awake';
import type { createGateway } from '../../../../gateway/gateway';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { appointmentScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: jest.fn(async () => {}),
  deactivateKeepAwake: jest.fn(async () => {}),
}));

const opened = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const Empty = () => null;

let gateway: ReturnType<typeof createGateway>;
let sent: string[];
const visit = () => gateway.state.appointments['400005']!;

/** At the page of a video visit that is about to begin. */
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

/** Says where the patient is, as far as the page lets them. */
async function sayWhere() {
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

describe.each(['fail', 'hang'] as const)('a request on the way that would %s', mode => {
  test.each([
    ['the check-in', '/Encounter/', true],
    ['the check-in of whoever says first where they are', '/Encounter/', false],
    ['the list of countries', '/countries', false],
    ['the list of cities', '/cities', false],
    ['saving where they are', '/9715010000000', false],
  ])('keeps nobody from the doctor, who is told: %s', async (_, path, isCountryKnown) => {
    await openVisit();
    if (!isCountryKnown) gateway.state.patients['9715010000000']!.address = [{ text: 'Al Reem Island' }];
    await showVisit();
    gateway.simulatedFailures.push({ path, mode, status: 500, times: 1, ms: 0 });
    await press('Go to the waiting room');
    await advanceClock(5000);
    if (!isCountryKnown) await sayWhere();
    expect(opened()).toEqual(['TabBar', 'MyAppointmentsDetails', 'Webview']);
    await advanceClock(10_000);
    expect(visit().status).toBe('arrived');
  });
});

test('a late doctor is told after the planned end, too, for as long as the patient waits', async () => {
  await openVisit();
  await showVisit();
  gateway.simulatedFailures.push({ path: '/Encounter/', mode: 'fail', status: 500, times: 99, ms: 0 });
  const timesTold = async () => {
    sent.length = 0;
    await advanceClock(30_000);
    return sent.filter(line => line.includes('/Encounter/')).length;
  };
  await press('Go to the waiting room');
  jest.setSystemTime(Date.parse(visit().end!) + 60_000);
  await act(async () => navigationRef.dispatch(StackActions.push('MyAppointmentsDetails', { id: '400005' })));
  expect(await timesTold()).toBe(3);
  await act(async () => navigationRef.dispatch(StackActions.popToTop()));
  expect(await timesTold()).toBe(0);
});

test('a list of cities that can be read after all is asked about; what can’t be saved has to be said to the doctor', async () => {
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
    'We couldn’t pass this on. Please tell your doctor where you are.',
  );
});

test('there is one waiting room, which keeps the phone awake; when its call ends, what lies over it stays', async () => {
  const { activateKeepAwakeAsync: wake, deactivateKeepAwake: letSleep } = jest.mocked(wakefulness);
  await openVisit();
  await showVisit();
  for (const mock of [wake, letSleep]) mock.mockClear();
  await press('Go to the waiting room');
  expect(wake).toHaveBeenCalled();
  const [, , { key }] = navigationRef.getRootState()!.routes as [object, object, { key: string }];
  // A message about the visit leads to its page once more.
  await act(async () => navigationRef.dispatch(StackActions.push('MyAppointmentsDetails', { id: '400005' })));
  await advanceClock(1000);
  await press('Go to the waiting room');
  expect(opened()).toEqual(['TabBar', 'MyAppointmentsDetails', 'Webview']);
  expect(navigationRef.getCurrentRoute()!.key).toBe(key);

  const page = screen.root!.queryAll(({ type }) => type === 'WebView')[0]!;
  const url = WAITING_ROOM_URL('400005');
  const say = (data: string) => act(async () => page.props.onMessage({ nativeEvent: { url, data } }));
  await say(JSON.stringify({ hpTypeValue: 'HEALTH_PROFILE_CREATE' }));
  expect(opened().at(-1)).toBe('OnboardingWizardAT');
  expect(letSleep).not.toHaveBeenCalled();
  await say('VIDEO_CALL_END');
  expect(opened()).toEqual(['TabBar', 'MyAppointmentsDetails', 'OnboardingWizardAT']);
  expect(letSleep).toHaveBeenCalled();
  await act(async () => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({
    id: '400005',
    isFromPostConsultation: true,
  });
});

test.each([
  ['a link that takes the visit for past by the clock', { selectedAppoinmentType: 'PAST' }],
  ['a call that has broken off', { isFromPostConsultation: true, isPresent: true }],
])('as long as the hospital lets the patient in, so does %s', async (_, params) => {
  await openVisit();
  await signIn('501000000');
  await act(async () => navigationRef.navigate('MyAppointmentsDetails', { id: '400005', ...params }));
  await advanceClock(1000);
  await press('Go to the waiting room');
  expect(opened().at(-1)).toBe('Webview');
});
