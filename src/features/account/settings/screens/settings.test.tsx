import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { hashPassword, isPasswordCorrect } from '../../../../../gateway/passwords';
import { advanceClock } from '../../../../../testing/clock';
import { signIn, startApplication } from '../../../../../testing/application';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type, hasFocusedError } from '../../../../../testing/userActions';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import { appConfigSelector, getAppConfig } from '@/server/configuration/appConfig';
import { refreshTokenOf } from '@/server/network/tokenSelectors';
import { sendRequest } from '@/server/network/wrapper';
import { logoutProcess } from '@/server/session/logout';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { updateLocaleCheck } from '@/base/texts/language';
import { biometrics } from '@/platform/biometrics';
import { permissions } from '@/platform/permissions';
import { restartApplication } from '@/platform/restart';
import { rememberPassword } from '../logic/passwordCreated';
import { settingsScreens } from '../routes';

jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(async () => {}),
}));

// The browser's stand-in makes real keys, and its question is answered here.
jest.mock('@/platform/biometrics', () => jest.requireActual('@/platform/biometrics/index.web'));
Object.assign(globalThis, { localStorage: { getItem: () => 'on' }, confirm: () => true });
permissions.notifications.isNeeded = true;
const isGranted = jest.spyOn(permissions.notifications, 'isGranted');

const MARIAM = '501000000';
const PASSWORD = 'Mariam#2026';

let application: Awaited<ReturnType<typeof startApplication>>;
const preferences = () => store.getState().userReducer;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const sentTo = (path: string) => application.sent.filter(line => line.includes(path));
const trouble = (path: string, mode: 'fail' | 'late' = 'fail') =>
  application.gateway.simulatedFailures.push({ path, mode, status: 500, times: 1, ms: 200 });
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(MARIAM))!;

const isOn = (name: string) => screen.getByRole('switch', { name }).props.accessibilityState.checked;
const openNow = () => navigationRef.getCurrentRoute()?.name;

/** The settings of somebody who has just signed in, or of a guest. */
async function open(isGuest = false) {
  const [settings] = settingsScreens;
  const Tabs = createStack([{ ...settings, name: 'Home' } as never, ...settingsScreens]);
  await renderScreens([{ name: 'TabBar', component: Tabs }]);
  if (!isGuest) await signIn(MARIAM);
}

beforeAll(async () => {
  application = await startApplication();
  await fetchFlagsFor('phone-1', 'AE');
});
beforeEach(async () => {
  isGranted.mockResolvedValue(false);
  await logoutProcess();
  application.gateway.reset();
  application.setOnline(true);
  store.dispatch(closeDialog());
  store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
  store.dispatch(userPreferencesCreators.setReduxLanguageCode('en'));
  store.dispatch(userPreferencesCreators.setNotificationDeniedPermission(false));
  await handleAppEnvConfiguration();
  await updateLocaleCheck('en', false);
  jest.mocked(restartApplication).mockClear();
  application.sent.length = 0;
});

describe('the password', () => {
  const fill = async (...texts: [label: string, text: string][]) => {
    for (const [label, text] of texts) await type(label, text);
  };
  /** Presses twice, as a nervous finger does. */
  const submit = async (name: string) => {
    const button = await screen.findByRole('button', { name });
    for (const _ of 'twice'.slice(0, 2)) await fireEvent.press(button);
  };

  test('the first one is created once, and from then on it can be changed', async () => {
    await open();
    await press('Create a password');
    await submit('Create password');
    expect(screen.getByText('Please enter a new password')).toBeOnTheScreen();
    expect(hasFocusedError()).toBe(true);
    await fill(['New password', PASSWORD], ['Enter the password again', PASSWORD]);
    await submit('Create password');
    expect(await screen.findByRole('button', { name: 'Change password' })).toBeOnTheScreen();
    expect(sentTo('setEmailPassword')).toHaveLength(1);
    expect(isPasswordCorrect(PASSWORD, account().passwordHash)).toBe(true);
  });

  test('the first one is there though its answer was lost: it can be changed', async () => {
    await open();
    await press('Create a password');
    account().passwordHash = hashPassword(PASSWORD);
    await fill(['New password', PASSWORD], ['Enter the password again', PASSWORD]);
    await submit('Create password');
    await waitFor(() => expect(toast()).toBe('You have a password already.'));
    await press('Back');
    expect(await screen.findByRole('button', { name: 'Change password' })).toBeOnTheScreen();
  });

  test('a shown one stands as it is typed, however long', async () => {
    const sentence = 'twelve horses crossed the river at dawn, said 1 Old woman';
    await open();
    await press('Create a password');
    await userEvent.press((await screen.findAllByRole('button', { name: /^Show password/ }))[0]!);
    const field = screen.getByLabelText('New password');
    await userEvent.type(field, sentence);
    expect(field.props).toMatchObject({
      value: sentence,
      secureTextEntry: false,
      autoCapitalize: 'none',
      autoCorrect: false,
      spellCheck: false,
    });
  });

  test('nobody creates one over another while the profile is unread', async () => {
    trouble('Patient/');
    await open();
    account().passwordHash = hashPassword(PASSWORD);
    const { loggedInUser } = preferences();
    const userProfileList = loggedInUser.userProfileList.map(({ resource }) => ({
      resource: { ...resource, extension: [] },
    }));
    await act(() =>
      store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...loggedInUser, userProfileList })),
    );
    await press('Password');
    expect(await screen.findByLabelText('Current password')).toBeOnTheScreen();
  });

  test('a change is refused with a reason, and once accepted it ends the session', async () => {
    await open();
    account().passwordHash = hashPassword(PASSWORD);
    rememberPassword(true);
    await press('Change password');
    expect(screen.getByText(/^Afterwards you log in again/)).toBeOnTheScreen();
    const next = 'Mariam#2027';
    await fill(['Current password', 'guess'], ['New password', next], ['Enter the new password again', next]);
    await submit('Change password');
    await waitFor(() => expect(toast()).toBe('The current password is wrong.'));
    expect(preferences().loggedInUser.userId).not.toBe('');

    await type('Current password', PASSWORD);
    await submit('Change password');
    await waitFor(() => expect(toast()).toBe('Your password has been saved.'));
    await advanceClock(3000);
    await waitFor(() => expect(openNow()).toBe('Home'));
    expect(preferences().loggedInUser.userId).toBe('');
    expect(isPasswordCorrect(next, account().passwordHash)).toBe(true);
  });
});

describe('the notifications', () => {
  const settings = () => Object.values(application.gateway.state.notificationSettings)[0];
  const refuseEmail = () => {
    const { userId } = preferences().loggedInUser;
    application.gateway.state.notificationSettings[userId] = { isSMS: true, isEmail: false, isInApp: true };
  };
  test('a channel that was refused stays off when another is switched unread', async () => {
    await open();
    refuseEmail();
    trouble('notification-service/v1/settings');
    await press('Notifications');
    await waitFor(() => expect(sentTo('notification-service/v1/settings')).toHaveLength(1));
    await press('SMS', 'switch');
    await waitFor(() => expect(settings()).toEqual({ isSMS: false, isEmail: false, isInApp: true }));
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
  });

  test('quick taps are all kept, and one that fails goes back', async () => {
    await open();
    refuseEmail();
    await press('Notifications');
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
    trouble('notification-service', 'late');
    for (const name of ['SMS', 'In the app', 'E-mail'])
      await fireEvent.press(screen.getByRole('switch', { name }));
    expect(['SMS', 'In the app', 'E-mail'].map(isOn)).toEqual([false, false, true]);
    await waitFor(() => expect(settings()).toEqual({ isSMS: false, isEmail: true, isInApp: false }));

    trouble('notification-service');
    await press('SMS', 'switch');
    await waitFor(() => expect(toast()).toBe('Out of order'));
    expect(isOn('SMS')).toBe(false);
  });
});

describe('another market or language', () => {
  const choose = async (line: RegExp, option: string) => {
    await press(line);
    await press(option, 'radio');
    await press('Save');
  };

  test.each([
    ['as it should', () => {}],
    ['though its server refuses the logout', () => trouble('v1/logout')],
  ])('the session ends with its market %s', async (_, happens) => {
    await open();
    await sendRequest(getAppConfig);
    happens();
    await choose(/^Country/, 'Saudi Arabia');
    expect(restartApplication).not.toHaveBeenCalled();
    await press('Switch');
    await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1), { timeout: 9000 });
    const { storedCountryCode, storedLanguageCode, loggedInUser, epharmacyUserAddress } = preferences();
    expect([storedCountryCode, storedLanguageCode, loggedInUser.userId]).toEqual(['SA', 'en', '']);
    expect(epharmacyUserAddress.cityName).toBe('Riyadh');
    // The other market's prices and numbers hold here no longer.
    expect(appConfigSelector(store.getState())).toBeNull();
    expect(sentTo('v1/logout').filter(line => !line.includes('/ae/'))).toEqual([]);
  });

  test.each([false, true])('whoever moves to the Emirates reads English: a guest: %s', async isGuest => {
    await open(isGuest);
    await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
    await act(() => store.dispatch(userPreferencesCreators.setReduxLanguageCode('ar')));
    await choose(/^Country/, 'United Arab Emirates');
    // Whoever comes back reads English still, and a guest hears of it too.
    expect(screen.getByText(/in English only there, and stays so when you come back/)).toBeOnTheScreen();
    await press('Switch');
    await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1), { timeout: 9000 });
    const { storedCountryCode, storedLanguageCode } = preferences();
    expect([storedCountryCode, storedLanguageCode]).toEqual(['AE', 'en']);
  });

  test.each([
    [/^Country/, 'Saudi Arabia', 'AE'],
    [/^Language/, 'العربية', 'SA'],
  ])('nothing changes without a network: %s', async (line, option, country) => {
    await open();
    await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode(country)));
    const before = preferences();
    application.setOnline(false);
    await choose(line, option);
    if (country === 'AE') await press('Switch');
    await waitFor(() => expect(toast()).toMatch(/offline/));
    expect(preferences()).toEqual(before);
    expect(refreshTokenOf(store.getState())).not.toBe('');
    expect(restartApplication).not.toHaveBeenCalled();
  });

  test('a language keeps the session, and the server writes in it from then on', async () => {
    await open();
    await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
    await choose(/^Language/, 'العربية');
    await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1));
    const { userId } = preferences().loggedInUser;
    expect(preferences().storedLanguageCode).toBe('ar');
    // It goes on without the first picture.
    expect(await getValueFromAsyncStorage('splashHidden')).toBe('hide');
    expect(application.gateway.state.locales[userId]).toMatchObject({ languageCode: 'ar' });
    expect(await screen.findByText('ما اللغة التي تفضلها؟')).toBeOnTheScreen();
  });
});

test.each([
  ['goes on as a guest', false],
  ['starts a test build with another environment anew', true],
])('a logout asks first, and %s', async (_, isRestartDue) => {
  await open();
  UserManager.getInstance().setRNRestart(isRestartDue);
  await press('Log out');
  await advanceClock(1000);
  expect(Object.keys(application.gateway.state.sessions)).toHaveLength(1);
  const { title, onAcceptClick } = store.getState().app.CommonUIReducer.dialogData;
  expect(title).toBe('Log out?');
  await act(onAcceptClick!);
  expect(await screen.findByRole('button', { name: 'Log in or sign up' })).toBeOnTheScreen();
  expect(application.gateway.state.sessions).toEqual({});
  await advanceClock(1000);
  expect(restartApplication).toHaveBeenCalledTimes(isRestartDue ? 1 : 0);
  expect(UserManager.getInstance().getRNRestart()).toBe(false);
});

test('a phone is registered for signing in by finger once its owner has shown it', async () => {
  await open();
  const name = 'Log in with fingerprint or face';
  const { state } = application.gateway;
  jest.spyOn(biometrics, 'confirm').mockResolvedValueOnce({ success: false });
  await press(name, 'switch');
  await advanceClock(100);
  expect(state.devices).toEqual({});

  const sign = jest.spyOn(biometrics, 'sign');
  await press(name, 'switch');
  // Making a key takes longer than the clock of a test.
  await waitFor(() => expect(sign).toHaveBeenCalledTimes(1));
  await sign.mock.results[0]!.value;
  await waitFor(() => expect(isOn(name)).toBe(true));
  expect(state.devices).toMatchObject({ 'phone-1': { accountId: account().id } });

  await press(name, 'switch');
  await waitFor(() => expect(isOn(name)).toBe(false));
  expect(state.devices).toEqual({});
});

describe('push messages, which the phone has to allow', () => {
  const request = jest.spyOn(permissions, 'request');
  const dialog = () => store.getState().app.CommonUIReducer.dialogData;
  const told = () => application.gateway.state.pushPermissions['phone-1'];

  test.each([
    ['are switched on', false, true, undefined],
    ['are refused', false, false, 'We need your permission'],
    ['can’t be switched off here', true, true, 'Notifications are on'],
  ])('%s', async (_, before, answer, title) => {
    isGranted.mockResolvedValue(before);
    request.mockImplementation(async () => {
      isGranted.mockResolvedValue(answer);
      return [answer ? 'granted' : 'denied'];
    });
    await open();
    await press('Notifications');
    await waitFor(() => expect(isOn('Push notifications')).toBe(before));
    await press('Push notifications', 'switch');
    await waitFor(() => expect(dialog().title).toBe(title));
    await waitFor(() => expect(isOn('Push notifications')).toBe(answer));
    await waitFor(() => expect(told()).toBe(answer || undefined));
  });

  test('follow what was changed in the phone’s own settings, and the server hears of it once', async () => {
    isGranted.mockResolvedValue(true);
    const listeners = jest.spyOn(AppState, 'addEventListener');
    await open();
    await press('Notifications');
    await waitFor(() => expect(told()).toBe(true));
    isGranted.mockResolvedValue(false);
    const [, comesBack] = listeners.mock.lastCall!;
    for (const _ of [1, 2]) await act(async () => comesBack('active'));
    await waitFor(() => expect(told()).toBe(false));
    expect(isOn('Push notifications')).toBe(false);
    expect(sentTo('user-data')).toHaveLength(2);
  });
});
