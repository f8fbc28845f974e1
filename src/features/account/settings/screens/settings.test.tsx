/*
 * Runs the settings screens in a started application with a simulated gateway, whose accounts,
 * sessions and settings the tests can read and change. The tests press and type as a user would,
 * then compare the screen with the store and the gateway. The application and the store are shared
 * by the whole file, so beforeEach has to undo what a test leaves behind. Much of the work goes on
 * in the background, which is why many checks wait for their result.
 */
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { updateLocaleCheck } from '@/base/texts/language';
import { biometrics } from '@/platform/biometrics';
import { permissions } from '@/platform/permissions';
import { restartApplication } from '@/platform/restart';
import { appConfigSelector, getAppConfig } from '@/server/configuration/appConfig';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import { sendRequest } from '@/server/network/sendRequest';
import { refreshTokenOf } from '@/server/network/tokenSelectors';
import { logoutProcess } from '@/server/session/logout';
import { hashPassword, isPasswordCorrect } from '../../../../../gateway/passwords';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeSuccessStatus } from '../../../../../testing/changeSuccessStatus';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type, hasFocusedError } from '../../../../../testing/userActions';
import { storePasswordCreated } from '../logic/passwordCreated';
import { settingsScreens } from '../routes';

// Only the restart itself is replaced, so the tests can count restarts while the application keeps
// running.
jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(async () => {}),
}));

// The browser version of this module creates real keys. Its dialog is always confirmed.
jest.mock('@/platform/biometrics', () => jest.requireActual('@/platform/biometrics/index.web'));
// React Native lacks these browser globals. Here getItem answers 'on' for every key, and confirm
// always agrees.
Object.assign(globalThis, { localStorage: { getItem: () => 'on' }, confirm: () => true });
// Without this, the screen could leave out the push switch, because usePushSwitch shows it only
// where a permission is needed.
permissions.notifications.isNeeded = true;
const isGranted = jest.spyOn(permissions.notifications, 'isGranted');

const MARIAM = '501000000';
const PASSWORD = 'Mariam#2026';

let application: Awaited<ReturnType<typeof startApplication>>;
/**
 * A function, so that each call reads the current state of the store.
 */
const preferences = () => store.getState().userReducer;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const sentTo = (path: string) => application.sent.filter(line => line.includes(path));
/**
 * Queues one failure, with times set to 1, so that a later attempt can succeed.
 */
const simulateFailure = (path: string, mode: 'fail' | 'late' = 'fail') =>
  application.gateway.simulatedFailures.push({ path, mode, status: 500, times: 1, ms: 200 });
/**
 * Returns the gateway's own object, so a test can give the account a password by setting
 * passwordHash.
 */
const getAccount = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(MARIAM))!;

const isOn = (name: string) => screen.getByRole('switch', { name }).props.accessibilityState.checked;
const currentRouteName = () => navigationRef.getCurrentRoute()?.name;

/** Opens the settings for a guest, or for a patient who has just signed in. */
async function open(isGuest = false) {
  // Registers the settings a second time as 'Home', so that the stack starts with them. This name
  // is also expected after a successful change of the password.
  const [settings] = settingsScreens;
  const Tabs = createStack([{ ...settings, name: 'Home' } as never, ...settingsScreens]);
  await renderScreens([{ name: 'TabBar', component: Tabs }]);
  if (!isGuest) await signIn(MARIAM);
}

beforeAll(async () => {
  application = await startApplication();
  // The biometric row depends on a flag, so the flags are loaded before the first test.
  await fetchFlagsFor('phone-1', 'AE');
});
beforeEach(async () => {
  isGranted.mockResolvedValue(false);
  await logoutProcess();
  application.gateway.reset();
  application.setOnline(true);
  store.dispatch(closeDialog());
  // Each test starts in the Emirates and in English. Tests that need Saudi Arabia or Arabic set
  // them after open().
  store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
  store.dispatch(userPreferencesCreators.setReduxLanguageCode('en'));
  store.dispatch(userPreferencesCreators.setNotificationDeniedPermission(false));
  await handleAppEnvConfiguration();
  await updateLocaleCheck('en', false);
  // Forgets the earlier calls but keeps the replaced implementation.
  jest.mocked(restartApplication).mockClear();
  // Cleared last, so that requests made by the steps above aren't counted by sentTo.
  application.sent.length = 0;
});

describe('the password', () => {
  const fill = async (...texts: [label: string, text: string][]) => {
    for (const [label, text] of texts) await type(label, text);
  };
  /** Presses twice, to check that only one request is sent. */
  const submit = async (name: string) => {
    const button = await screen.findByRole('button', { name });
    // The slice is 'tw', so the loop runs twice.
    for (const _ of 'twice'.slice(0, 2)) await fireEvent.press(button);
  };

  test('a patient creates the first password once, and can change it from then on', async () => {
    await open();
    await press('Create a password');
    // Submitting the empty form must send nothing: the single request counted below includes these
    // two presses.
    await submit('Create password');
    expect(screen.getByText('Please enter a new password')).toBeOnTheScreen();
    expect(hasFocusedError()).toBe(true);
    await fill(['New password', PASSWORD], ['Enter the password again', PASSWORD]);
    await submit('Create password');
    // This name belongs to the row in the settings, so the form has closed and the app knows that
    // there is a password now.
    expect(await screen.findByRole('button', { name: 'Change password' })).toBeOnTheScreen();
    expect(sentTo('setEmailPassword')).toHaveLength(1);
    expect(isPasswordCorrect(PASSWORD, getAccount().passwordHash)).toBe(true);
  });

  test('if the answer to the first password was lost, the settings offer to change it', async () => {
    await open();
    await press('Create a password');
    // Sets the password only in the gateway, as if the request had arrived but its answer had not.
    // The app still believes that there is none.
    getAccount().passwordHash = hashPassword(PASSWORD);
    await fill(['New password', PASSWORD], ['Enter the password again', PASSWORD]);
    await submit('Create password');
    await waitFor(() => expect(toast()).toBe('You have a password already.'));
    await press('Back');
    expect(await screen.findByRole('button', { name: 'Change password' })).toBeOnTheScreen();
  });

  test('a visible password stays as it was typed, however long it is', async () => {
    const sentence = 'twelve horses crossed the river at dawn, said 1 Old woman';
    await open();
    await press('Create a password');
    // The form for a first password starts with 'New password', so the first of these buttons
    // belongs to it.
    await userEvent.press((await screen.findAllByRole('button', { name: /^Show password/ }))[0]!);
    const field = screen.getByLabelText('New password');
    await userEvent.type(field, sentence);
    // The simulated typing doesn't involve a real keyboard, so the props that keep one from
    // changing the text are checked as well.
    expect(field.props).toMatchObject({
      value: sentence,
      secureTextEntry: false,
      autoCapitalize: 'none',
      autoCorrect: false,
      spellCheck: false,
    });
  });

  test('a patient with a password can’t create another one, even if the profile couldn’t be loaded', async () => {
    simulateFailure('Patient/');
    await open();
    getAccount().passwordHash = hashPassword(PASSWORD);
    const { loggedInUser } = preferences();
    // Without the extensions, the store no longer tells whether there is a password. The row then
    // has its neutral title, 'Password'.
    const userProfileList = loggedInUser.userProfileList.map(({ resource }) => ({
      resource: { ...resource, extension: [] },
    }));
    await act(() =>
      store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...loggedInUser, userProfileList })),
    );
    await press('Password');
    // Only the form for a change has this field, so the app must have asked the server before
    // opening it.
    expect(await screen.findByLabelText('Current password')).toBeOnTheScreen();
  });

  test('a wrong current password is refused with a reason, and a successful change ends the session', async () => {
    await open();
    getAccount().passwordHash = hashPassword(PASSWORD);
    // Updates the app's knowledge as well, so that the row offers a change.
    storePasswordCreated(true);
    await press('Change password');
    expect(screen.getByText(/^Afterwards you log in again/)).toBeOnTheScreen();
    const next = 'Mariam#2027';
    // The new password and its repetition match, so only the current one gives a reason for
    // refusal.
    await fill(['Current password', 'guess'], ['New password', next], ['Enter the new password again', next]);
    await submit('Change password');
    await waitFor(() => expect(toast()).toBe('The current password is wrong.'));
    // A refused change must leave the user signed in.
    expect(preferences().loggedInUser.userId).not.toBe('');

    await type('Current password', PASSWORD);
    await submit('Change password');
    await waitFor(() => expect(toast()).toBe('Your password has been saved.'));
    await advanceClock(3000);
    await waitFor(() => expect(currentRouteName()).toBe('Home'));
    expect(preferences().loggedInUser.userId).toBe('');
    expect(isPasswordCorrect(next, getAccount().passwordHash)).toBe(true);
  });

  test.each([
    ['Create a password', 'New password', 'Enter the password again', 'Create password'],
    ['Change password', 'New password', 'Enter the new password again', 'Change password'],
  ])('%s: the user is told of the success, even with another status than usual', async (link, ...labels) => {
    // The remaining values of the table row: the labels of both fields and of the button.
    const [newPassword, repeated, button] = labels;
    await open();
    const isChange = link === 'Change password';
    // The gateway and the app must agree on whether there is a password: the first decides the
    // answer, the second the title of the row.
    if (isChange) getAccount().passwordHash = hashPassword(PASSWORD);
    storePasswordCreated(isChange);
    await press(link);
    if (isChange) await type('Current password', PASSWORD);
    await fill([newPassword!, 'Mariam#2027'], [repeated!, 'Mariam#2027']);
    // Changed only now, so that signing in and opening the form still get the usual status.
    const restore = changeSuccessStatus(201);
    await submit(button!);
    await waitFor(() => expect(toast()).toBe('Your password has been saved.'));
    restore();
  });
});

describe('the notifications', () => {
  // Only one user is signed in, so the first entry is theirs. It is undefined until something has
  // been stored.
  const settings = () => Object.values(application.gateway.state.notificationSettings)[0];
  const turnOffEmail = () => {
    const { userId } = preferences().loggedInUser;
    // Writes directly to the gateway, as if another phone had made the change. The entry is stored
    // by userId, so the user must be signed in already.
    application.gateway.state.notificationSettings[userId] = { isSMS: true, isEmail: false, isInApp: true };
  };
  test('a channel that was turned off stays off when another one is changed before the settings are loaded', async () => {
    await open();
    turnOffEmail();
    // The first read fails, so the screen shows its initial flags, with e-mail on, while the
    // gateway has it off. Saving these flags would turn e-mail on again, so the change of SMS has
    // to read the current ones first.
    simulateFailure('notification-service/v1/settings');
    await press('Notifications');
    // Wait for the first request, so that it meets the failure and not the request that follows
    // the press.
    await waitFor(() => expect(sentTo('notification-service/v1/settings')).toHaveLength(1));
    await press('SMS', 'switch');
    await waitFor(() => expect(settings()).toEqual({ isSMS: false, isEmail: false, isInApp: true }));
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
  });

  test('a channel that was turned off on another phone stays off', async () => {
    await open();
    await press('Notifications');
    await waitFor(() => expect(sentTo('notification-service/v1/settings')).toHaveLength(1));
    await press('SMS', 'switch');
    await waitFor(() => expect(settings()!.isSMS).toBe(false));
    // This replaces the whole entry, so SMS is on again in the gateway although it was turned off
    // here. The result below therefore has isSMS true: the server's flags win over the older ones
    // in the app.
    turnOffEmail();
    await press('In the app', 'switch');
    await waitFor(() => expect(settings()).toEqual({ isSMS: true, isEmail: false, isInApp: false }));
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
  });

  test('the other channels stay as they are when a change is confirmed without content', async () => {
    await open();
    turnOffEmail();
    await press('Notifications');
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
    // An answer with status 204 has no content, so updateSettings has to keep the flags that it
    // sent.
    const restore = changeSuccessStatus(204);
    await press('SMS', 'switch');
    await waitFor(() => expect(settings()!.isSMS).toBe(false));
    await advanceClock(1000);
    restore();
    // If the empty answer were parsed, all three would be off. 'In the app' staying on shows the
    // difference.
    expect(['SMS', 'In the app', 'E-mail'].map(isOn)).toEqual([false, true, false]);
    expect(toast()).toBeFalsy();
  });

  test('all quick changes are saved, and a failed one is undone', async () => {
    await open();
    turnOffEmail();
    await press('Notifications');
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
    simulateFailure('notification-service', 'late');
    // The presses don't wait for the server, so the three changes overlap.
    for (const name of ['SMS', 'In the app', 'E-mail'])
      await fireEvent.press(screen.getByRole('switch', { name }));
    // The start was on, on and off. Each press flips one switch, and the screen shows this at
    // once.
    expect(['SMS', 'In the app', 'E-mail'].map(isOn)).toEqual([false, false, true]);
    await waitFor(() => expect(settings()).toEqual({ isSMS: false, isEmail: true, isInApp: false }));

    // SMS is off by now, so this press tries to turn it on. After the failure the switch must
    // return to off.
    simulateFailure('notification-service');
    await press('SMS', 'switch');
    await waitFor(() => expect(toast()).toBe('Out of order'));
    expect(isOn('SMS')).toBe(false);
  });
});

describe('a change of the country or the language', () => {
  // The line is given as a pattern, because the row shows its current value besides its title.
  const changeSetting = async (line: RegExp, option: string) => {
    await press(line);
    await press(option, 'radio');
    await press('Save');
  };

  test.each([
    ['normally', () => {}],
    ['although the server refuses the logout', () => simulateFailure('v1/logout')],
  ])('a change of the country ends the session in the previous market: %s', async (_, setUp) => {
    await open();
    // Loads the configuration of the first market, so that the null below proves that it was
    // removed.
    await sendRequest(getAppConfig);
    // Called after signing in, so that the failure is left for the logout that the change causes.
    setUp();
    await changeSetting(/^Country/, 'Saudi Arabia');
    // A signed-in user is warned first, so nothing may happen before the confirmation.
    expect(restartApplication).not.toHaveBeenCalled();
    await press('Switch');
    await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1), { timeout: 9000 });
    const { storedCountryCode, storedLanguageCode, loggedInUser, epharmacyUserAddress } = preferences();
    expect([storedCountryCode, storedLanguageCode, loggedInUser.userId]).toEqual(['SA', 'en', '']);
    expect(epharmacyUserAddress.cityName).toBe('Riyadh');
    // The prices and phone numbers of the previous market no longer apply.
    expect(appConfigSelector(store.getState())).toBeNull();
    // Every logout must go to the market that the session belongs to, which is the one with /ae/
    // in its address.
    expect(sentTo('v1/logout').filter(line => !line.includes('/ae/'))).toEqual([]);
  });

  test.each([false, true])(
    'a change to the Emirates changes the language to English. Guest: %s',
    async isGuest => {
      await open(isGuest);
      // Only the stored codes change here. The texts stay in English, so the test can still find
      // the rows by their English names.
      await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
      await act(() => store.dispatch(userPreferencesCreators.setReduxLanguageCode('ar')));
      await changeSetting(/^Country/, 'United Arab Emirates');
      // The app stays in English even after a change back, and guests are told about this, too.
      expect(screen.getByText(/in English only there, and stays so when you come back/)).toBeOnTheScreen();
      // Guests have to confirm as well, because the warning about English doesn't depend on a
      // userId.
      await press('Switch');
      await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1), { timeout: 9000 });
      const { storedCountryCode, storedLanguageCode } = preferences();
      expect([storedCountryCode, storedLanguageCode]).toEqual(['AE', 'en']);
    },
  );

  // The language row exists only in Saudi Arabia, so the second case starts there.
  test.each([
    [/^Country/, 'Saudi Arabia', 'AE'],
    [/^Language/, 'العربية', 'SA'],
  ])('nothing changes without a network: %s', async (line, option, country) => {
    await open();
    await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode(country)));
    // Taken after the country was set and compared as a whole later, so that even a partly stored
    // change is noticed.
    const preferencesBefore = preferences();
    application.setOnline(false);
    await changeSetting(line, option);
    // Only a change of the country asks a patient for a confirmation. The language is changed
    // directly.
    if (country === 'AE') await press('Switch');
    await waitFor(() => expect(toast()).toMatch(/offline/));
    expect(preferences()).toEqual(preferencesBefore);
    // The session must survive, too: a logout before the failed change would have cost the user
    // the token.
    expect(refreshTokenOf(store.getState())).not.toBe('');
    expect(restartApplication).not.toHaveBeenCalled();
  });

  test('a change of the language keeps the session, and the server uses the new language', async () => {
    await open();
    await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
    await changeSetting(/^Language/, 'العربية');
    await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1));
    const { userId } = preferences().loggedInUser;
    expect(preferences().storedLanguageCode).toBe('ar');
    // The app restarts without the splash screen.
    expect(await getValueFromAsyncStorage('splashHidden')).toBe('hide');
    expect(application.gateway.state.locales[userId]).toMatchObject({ languageCode: 'ar' });
    // The restart is replaced in this file, so the screen is still open and shows its hint in the
    // new language.
    expect(await screen.findByText('ما اللغة التي تفضلها؟')).toBeOnTheScreen();
  });
});

test.each([
  ['the user continues as a guest', false],
  ['a test build with another backend restarts', true],
])('a logout needs a confirmation, and then %s', async (_, isRestartDue) => {
  await open();
  // Marks whether a restart is due. After the logout the mark must be gone in both cases.
  UserManager.getInstance().setRNRestart(isRestartDue);
  await press('Log out');
  // Leaves the dialog unanswered for a while, to show that the session lasts until the user
  // confirms.
  await advanceClock(1000);
  expect(Object.keys(application.gateway.state.sessions)).toHaveLength(1);
  const { title, onAcceptClick } = store.getState().app.CommonUIReducer.dialogData;
  expect(title).toBe('Log out?');
  // Calls the action stored with the dialog directly, without a press on its button.
  await act(onAcceptClick!);
  expect(await screen.findByRole('button', { name: 'Log in or sign up' })).toBeOnTheScreen();
  expect(application.gateway.state.sessions).toEqual({});
  await advanceClock(1000);
  expect(restartApplication).toHaveBeenCalledTimes(isRestartDue ? 1 : 0);
  expect(UserManager.getInstance().getRNRestart()).toBe(false);
});

test('a phone is registered for signing in by fingerprint only after the user has confirmed it', async () => {
  await open();
  const name = 'Log in with fingerprint or face';
  const { state } = application.gateway;
  // Refuses only one confirmation. The next press gets the module's own answer again.
  jest.spyOn(biometrics, 'confirm').mockResolvedValueOnce({ success: false });
  await press(name, 'switch');
  await advanceClock(100);
  expect(state.devices).toEqual({});

  const sign = jest.spyOn(biometrics, 'sign');
  await press(name, 'switch');
  // Creating a key takes longer than the simulated clock allows.
  await waitFor(() => expect(sign).toHaveBeenCalledTimes(1));
  // The spy keeps the promise that sign returned. Awaiting it lets the real signing finish before
  // the switch is checked.
  await sign.mock.results[0]!.value;
  await waitFor(() => expect(isOn(name)).toBe(true));
  expect(state.devices).toMatchObject({ 'phone-1': { accountId: getAccount().id } });

  // The phone is registered now, so the same press removes it again.
  await press(name, 'switch');
  await waitFor(() => expect(isOn(name)).toBe(false));
  expect(state.devices).toEqual({});
});

describe('push messages, which need the phone’s permission', () => {
  const request = jest.spyOn(permissions, 'request');
  const dialog = () => store.getState().app.CommonUIReducer.dialogData;
  const storedPermission = () => application.gateway.state.pushPermissions['phone-1'];

  test.each([
    ['can be turned on', false, true, undefined],
    ['stay off if the user refuses the permission', false, false, 'We need your permission'],
    ['can be turned off only in the phone’s settings', true, true, 'Notifications are on'],
  ])('%s', async (_, wasGranted, answer, title) => {
    isGranted.mockResolvedValue(wasGranted);
    // Asking also changes what isGranted reports from then on, so that later checks agree with the
    // user's answer.
    request.mockImplementation(async () => {
      isGranted.mockResolvedValue(answer);
      return [answer ? 'granted' : 'denied'];
    });
    await open();
    await press('Notifications');
    // Wait until the store knows the permission: changePermission reads it first and would
    // otherwise open no dialog in the last case.
    await waitFor(() => expect(isOn('Push notifications')).toBe(wasGranted));
    await press('Push notifications', 'switch');
    // The title is undefined in the first case, because a newly granted permission needs no
    // dialog.
    await waitFor(() => expect(dialog().title).toBe(title));
    await waitFor(() => expect(isOn('Push notifications')).toBe(answer));
    // After a refusal nothing is stored, so false becomes undefined here.
    await waitFor(() => expect(storedPermission()).toBe(answer || undefined));
  });

  test('follow a change in the phone’s settings, and the server is told once', async () => {
    isGranted.mockResolvedValue(true);
    // Set up before the screens are rendered, so that their listeners are recorded.
    const listeners = jest.spyOn(AppState, 'addEventListener');
    await open();
    await press('Notifications');
    await waitFor(() => expect(storedPermission()).toBe(true));
    isGranted.mockResolvedValue(false);
    // The handler is the second argument of addEventListener, taken here from the latest
    // registration.
    const [, onAppStateChange] = listeners.mock.lastCall!;
    // Returns to the app twice with the same permission, so the second time there is nothing new
    // to tell the server.
    for (const _ of [1, 2]) await act(async () => onAppStateChange('active'));
    await waitFor(() => expect(storedPermission()).toBe(false));
    expect(isOn('Push notifications')).toBe(false);
    // One request reports the granted permission and one its withdrawal. A third would mean that
    // the second return was reported, too.
    expect(sentTo('user-data')).toHaveLength(2);
  });
});
