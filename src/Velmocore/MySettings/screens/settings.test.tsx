/*
 * Drives the settings screens as a user would, against a gateway whose state the tests can read
 * and change. Each test calls open to render and sign in, presses and types by role and label,
 * then checks the store, the gateway's records or the requests listed in application.sent. The
 * application, its gateway and the store are shared by the whole file, so beforeEach has to bring
 * them back to a known start.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { hashPassword, isPassword } from '../../../../gateway/passwords';
import { signIn, startApplication } from '../../../../testing/application';
import { createStack } from '@/App/navigation/createStack';
import { navigationRef } from '@/App/navigation/ref';
import { logoutProcess } from '@/App/session/logout';
import { Surroundings } from '@/App/start/Surroundings';
import { store } from '@/App/store/handle';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { updateLocaleCheck } from '@/common/texts/language';
import { restartApplication } from '@/platform/restart';
import { rememberPassword } from '../hooks/passwordCreated';
import { settingsScreens } from '../routes';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
// The rest of the module stays real. As the restart does nothing here, the store and the screen
// outlive it and can be checked afterwards.
jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(async () => {}),
}));

const MARIAM = '501000000';
const PASSWORD = 'Mariam#2026';

let application: Awaited<ReturnType<typeof startApplication>>;
const preferences = () => store.getState().userReducer;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const sentTo = (path: string) => application.sent.filter(line => line.includes(path));
/**
 * Makes the gateway fail requests for this path with status 500, once unless told otherwise.
 */
const trouble = (path: string, times = 1) =>
  application.gateway.troubles.push({ path, mode: 'fail', status: 500, times, ms: 0 });
/**
 * Matched by the ending, so a calling code in front of the number doesn't matter. It is a function
 * so that each call finds the account as the gateway holds it at that moment.
 */
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(MARIAM))!;

const press = async (name: string | RegExp, role = 'button') =>
  userEvent.press(await screen.findByRole(role, { name }));
const type = async (label: string, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);
/**
 * Moves the fake clock inside act, so that React has applied the updates caused by timers before
 * the test goes on.
 */
const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));
const openNow = () => navigationRef.getCurrentRoute()?.name;

/** The settings of somebody who has just signed in. */
async function open() {
  // The settings stack is nested in a route named TabBar. The container below must carry
  // navigationRef, because openNow reads the current route from it.
  const Tabs = createStack(settingsScreens);
  const Root = createStack([{ name: 'TabBar', component: Tabs }]);
  await render(
    <Provider store={store as never}>
      <Surroundings>
        <NavigationContainer ref={navigationRef as never}>
          <Root />
        </NavigationContainer>
      </Surroundings>
    </Provider>,
  );
  await signIn(MARIAM);
}

beforeAll(async () => {
  // With advanceTimers the fake clock also moves on with real time, so code that waits on a timer
  // isn't stuck between calls of pass. The queueing functions stay real to let asynchronous work
  // proceed.
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  application = await startApplication();
});
beforeEach(async () => {
  // The logout precedes the reset, so it meets the gateway as the last test left it. The list of
  // sent requests is emptied at the very end, so that those made by this preparation aren't
  // counted in a test.
  await logoutProcess();
  application.gateway.reset();
  application.setOnline(true);
  store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
  store.dispatch(userPreferencesCreators.setReduxLanguageCode('en'));
  await updateLocaleCheck('en', false);
  jest.mocked(restartApplication).mockClear();
  application.sent.length = 0;
});

describe('the password', () => {
  const fill = async (...texts: [label: string, text: string][]) => {
    for (const [label, text] of texts) await type(label, text);
  };
  // Presses twice without waiting in between. A form that sent something for each press would show
  // up as two requests where one is expected.
  const submit = async (name: string) => {
    const button = await screen.findByRole('button', { name });
    await Promise.all([fireEvent.press(button), fireEvent.press(button)]);
  };

  test('the first one is created once, and from then on it can be changed', async () => {
    await open();
    await press('Create a password');
    // The form is still empty here and answers with a message. As exactly one request is counted
    // further down, this attempt can't have sent any.
    await submit('Create password');
    expect(screen.getByText('Please enter a new password')).toBeOnTheScreen();
    await fill(['New password', PASSWORD], ['Enter the password again', PASSWORD]);
    await submit('Create password');
    expect(await screen.findByRole('button', { name: 'Change password' })).toBeOnTheScreen();
    expect(sentTo('setEmailPassword')).toHaveLength(1);
    expect(isPassword(PASSWORD, account().passwordHash)).toBe(true);
  });

  test('nobody creates one over another while the profile is unread', async () => {
    trouble('Patient/');
    await open();
    // Written straight into the gateway, so the application hasn't heard of this password.
    account().passwordHash = hashPassword(PASSWORD);
    const { loggedInUser } = preferences();
    // Without extensions the profiles don't tell whether a password exists. The button then reads
    // just "Password", and pressing it has to find out from the server before a form opens.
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
    // The gateway knows of the password from the line above, but the application has to be told as
    // well, or the button wouldn't read "Change password".
    rememberPassword(true);
    await press('Change password');
    const next = 'Mariam#2027';
    await fill(['Current password', 'guess'], ['New password', next], ['Enter the new password again', next]);
    await submit('Change password');
    await waitFor(() => expect(toast()).toBe('The current password is wrong.'));
    expect(preferences().loggedInUser.userId).not.toBe('');

    // Only the wrong field is typed again; the new password is still in the form after the
    // refusal.
    await type('Current password', PASSWORD);
    await submit('Change password');
    await waitFor(() => expect(toast()).toBe('Your password has been saved.'));
    // Gives whatever follows the success message on a timer 3000 ms to run before the route and
    // the session are checked.
    await pass(3000);
    await waitFor(() => expect(openNow()).toBe('MySettings'));
    expect(preferences().loggedInUser.userId).toBe('');
    expect(isPassword(next, account().passwordHash)).toBe(true);
  });
});

describe('the notifications', () => {
  const settings = () => Object.values(application.gateway.state.notificationSettings)[0];
  const refuseEmail = () => {
    const { userId } = preferences().loggedInUser;
    application.gateway.state.notificationSettings[userId] = { isSMS: true, isEmail: false, isInApp: true };
  };
  const isOn = (name: string) => screen.getByRole('switch', { name }).props.accessibilityState.checked;

  test('a channel that was refused stays off when another is switched unread', async () => {
    await open();
    refuseEmail();
    // One failure is meant for the read on opening. The test then waits until that read has been
    // sent, so the failure can't hit the save of the switch instead.
    trouble('notification-service/v1/settings');
    await press('Notifications');
    await waitFor(() => expect(sentTo('notification-service/v1/settings')).toHaveLength(1));
    await press('SMS', 'switch');
    // SMS, e-mail and in-app start as true, false, true. Only SMS may differ, which shows that the
    // save was built on the server's values although the first read had failed.
    await waitFor(() => expect(settings()).toEqual({ isSMS: false, isEmail: false, isInApp: true }));
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
  });

  test('quick taps are all kept, and one that fails goes back', async () => {
    await open();
    refuseEmail();
    await press('Notifications');
    await waitFor(() => expect(isOn('E-mail')).toBe(false));
    await Promise.all(
      ['SMS', 'In the app', 'E-mail'].map(name => fireEvent.press(screen.getByRole('switch', { name }))),
    );
    // Each tap flips its own channel: SMS true to false, in-app true to false, e-mail false to
    // true. The switches must show this at once, before the gateway is known to have all three.
    expect(['SMS', 'In the app', 'E-mail'].map(isOn)).toEqual([false, false, true]);
    await waitFor(() => expect(settings()).toEqual({ isSMS: false, isEmail: true, isInApp: false }));

    trouble('notification-service');
    await press('SMS', 'switch');
    await waitFor(() => expect(toast()).toBe('Out of order'));
    // SMS was off before this press, so going back after the failure means off again.
    expect(isOn('SMS')).toBe(false);
  });
});

describe('another market or language', () => {
  const choose = async (line: RegExp, option: string) => {
    await press(line);
    await press(option, 'radio');
    await press('Save');
  };

  // All three cases share the same expectations: neither a refused logout nor a missing network
  // may keep the old session alive or hold up the change.
  test.each([
    ['as it should', () => {}],
    ['though its server refuses the logout', () => trouble('v1/logout')],
    ['without a network', () => application.setOnline(false)],
  ])('the session ends with its market %s', async (_, happens) => {
    await open();
    happens();
    await choose(/^Country/, 'Saudi Arabia');
    // Saving another country only asks for confirmation; the restart must wait for "Switch". The
    // language test below has no such step.
    expect(restartApplication).not.toHaveBeenCalled();
    await press('Switch');
    // Allows more than the default wait, because a step that hangs is given some time before the
    // change goes on without it.
    await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1), { timeout: 9000 });
    const { storedCountryCode, storedLanguageCode, loggedInUser, epharmacyUserAddress } = preferences();
    expect([storedCountryCode, storedLanguageCode, loggedInUser.userId]).toEqual(['SA', 'en', '']);
    expect(epharmacyUserAddress.cityName).toBe('Riyadh');
    // The logout belongs to the market that is left, so no such request may go to an address
    // without /ae/. The list is also empty if none was sent at all.
    expect(sentTo('v1/logout').filter(line => !line.includes('/ae/'))).toEqual([]);
  });

  test('a language keeps the session, and the server writes in it from then on', async () => {
    await open();
    // Each test starts in AE, whose pages are English only. The country is therefore changed in
    // the store alone before Arabic is chosen.
    await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
    await choose(/^Language/, 'العربية');
    await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1));
    const { userId } = preferences().loggedInUser;
    expect(preferences().storedLanguageCode).toBe('ar');
    expect(application.gateway.state.locales[userId]).toMatchObject({ languageCode: 'ar' });
    expect(await screen.findByText('ما اللغة التي تفضلها؟')).toBeOnTheScreen();
  });
});

// Needs no expect: press waits for its button and throws if it doesn't appear, so the second press
// proves that the guest's button is there.
test('a logout closes what the patient had open', async () => {
  await open();
  await press('Log out');
  await press('Log in or sign up');
});
