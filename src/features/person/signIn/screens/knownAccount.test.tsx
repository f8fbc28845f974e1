import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { signInPage } from '@/platform/signInPage';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { logoutProcess } from '@/server/session/logout';
import { SEED_PASSWORD } from '../../../../../gateway/seed/people';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { hasFocusedTextField } from '../../../../../testing/hasFocusedTextField';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { loginRoutes } from '../routes';

// The last digit of the number decides what the login service requires after the code.
const OMAR = { number: '501000002', name: 'Omar Haddad' };
const PRIYA = { number: '501000003', name: 'Priya Nair' };
const DANIEL = { number: '501000004', name: 'Daniel Reyes' };
const FATIMA = { number: '501000006', name: 'Fatima Al Suwaidi' };

const GENERAL = 'Something went wrong. Please try again.';

let application: Awaited<ReturnType<typeof startApplication>>;

const sentTo = (path: string) => application.sent.filter(line => line.endsWith(path)).length;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const lastMessage = () => application.gateway.state.outbox[0]!;
const getOpenSteps = () => {
  const { routes } = navigationRef.getRootState()!;
  return routes.at(-1)!.state?.routes.map(({ name }) => name);
};
const expectSignedIn = ({ name }: { name: string }) =>
  waitFor(
    () => {
      const { loggedInUser } = store.getState().userReducer;
      expect([loggedInUser.name, navigationRef.getCurrentRoute()?.name]).toEqual([name, 'TabBar']);
    },
    { timeout: 6000 },
  );

const typePassword = async (text: string) =>
  fireEvent.changeText(await screen.findByLabelText('Password'), text);
const typeCode = async (text: string) => fireEvent.changeText(await screen.findByTestId('code_input'), text);
const mockNextAnswer = (body?: object) =>
  jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json({ body }));

const Home = () => null;

/** Signs in up to the step that follows the code to the phone. */
async function enterPhoneCode({ number }: { number: string }) {
  navigationRef.navigate('LoginSSO');
  await fireEvent.changeText(await screen.findByLabelText(/mobile/i), number);
  await press('Continue');
  await screen.findByTestId('code_input');
  await typeCode(lastMessage().code);
  await waitFor(() => expect(getOpenSteps()).not.toContain('VerifyOTPScreen'));
}

beforeAll(async () => {
  application = await startApplication();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  UserManager.getInstance().setSplashProcessed(true);
});
beforeEach(async () => {
  application.setOnline(true);
  await renderScreens([{ name: 'TabBar', component: Home }, ...loginRoutes]);
  await logoutProcess();
  application.gateway.reset();
  application.sent.length = 0;
  store.dispatch(closeDialog());
  forgetRecordedEvents();
});
afterEach(() => jest.restoreAllMocks());

test('a user signs in with the right password, after a missing and a wrong one', async () => {
  await enterPhoneCode(OMAR);
  await press('Continue');
  expect(screen.getByText('Please enter your password')).toBeOnTheScreen();
  expect(sentTo('verifyEmailPassword')).toBe(0);

  hasFocusedTextField();
  await typePassword('a guess');
  await press('Continue');
  expect(await screen.findByText('This password is wrong.')).toBeOnTheScreen();
  expect(hasFocusedTextField()).toBe(true);
  await typePassword(SEED_PASSWORD);
  expect(screen.queryByText('This password is wrong.')).toBeNull();
  const button = screen.getByRole('button', { name: 'Continue' });
  // A double tap.
  for (const _ of [1, 2]) await fireEvent.press(button);
  await expectSignedIn(OMAR);
  expect(sentTo('verifyEmailPassword')).toBe(2);
});

test.each([
  ['password', OMAR],
  ['link in the e-mail', DANIEL],
])('a user whose number belonged to a patient before needs no %s of that patient', async (_, former) => {
  await enterPhoneCode(former);
  expect(await screen.findByText('Was this number someone else’s?')).toBeOnTheScreen();
  await press('Create an account');
  expect(await screen.findByText('Create your account')).toBeOnTheScreen();
  expect(getOpenSteps()).toEqual(['LoginScreen', 'RegisterScreen']);
});

describe('a code by e-mail', () => {
  async function requestEmailCode() {
    await enterPhoneCode(PRIYA);
    await press('Log in with e-mail');
    await screen.findByText(/sent a code/);
  }

  test('is checked as soon as its last digit is typed, and each attempt is sent once', async () => {
    await requestEmailCode();
    const { code } = lastMessage();
    const wrong = code === '111111' ? '222222' : '111111';
    await typeCode(wrong);
    expect(
      await screen.findByText('This code is wrong or too old. Please check it, or ask for a new one.'),
    ).toBeOnTheScreen();
    // One digit too many isn't a new attempt.
    await typeCode(`${wrong}3`);
    await typeCode(code.slice(0, 5));
    expect(
      screen.queryByText('This code is wrong or too old. Please check it, or ask for a new one.'),
    ).toBeNull();
    expect(sentTo('verifyEmailOtp')).toBe(1);
    await typeCode(code.replace(/\d/g, digit => '٠١٢٣٤٥٦٧٨٩'[Number(digit)]!));
    await expectSignedIn(PRIYA);
  });

  test('can be requested again after the waiting time', async () => {
    await requestEmailCode();
    const first = lastMessage().code;
    expect(screen.getByRole('button', { name: 'Send a new code 00:30' })).toBeDisabled();
    await advanceClock(30_000);
    await press('Send a new code');
    await waitFor(() => expect(lastMessage().code).not.toBe(first));
    expect(await screen.findByRole('button', { name: 'Send a new code 00:30' })).toBeDisabled();

    await advanceClock(30_000);
    application.setOnline(false);
    await press('Send a new code');
    await waitFor(() => expect(toast()).toMatch('offline'));
    expect(await screen.findByRole('button', { name: 'Send a new code' })).toBeEnabled();
  });
});

/** Opens the link of the last e-mail, as the phone does. */
async function followLink() {
  const [link] = /http\S+/.exec(lastMessage().text)!;
  await DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { link });
  await screen.findByText('Create a new password');
}

describe('the link to a new password', () => {
  const NEXT = 'Omar#2027';

  test('lets the user set a password and signs in, and the old password no longer works', async () => {
    await enterPhoneCode(OMAR);
    await press('Forgot your password?');
    await screen.findByRole('button', { name: 'Send a new link 02:00' });
    await followLink();
    // The screen names the account, since the sender of such a link could see what the user enters later.
    expect(screen.getByText(lastMessage().to)).toBeOnTheScreen();

    await press('Save password');
    expect(screen.getByText('Please enter your password')).toBeOnTheScreen();
    await typePassword('Omar#');
    await press('Save password');
    expect(sentTo('setEmailPassword')).toBe(0);
    await typePassword(NEXT);
    await press('Save password');
    await expectSignedIn(OMAR);

    await logoutProcess();
    await enterPhoneCode(OMAR);
    await typePassword(SEED_PASSWORD);
    await press('Continue');
    expect(await screen.findByText('This password is wrong.')).toBeOnTheScreen();
  });

  test('starts the sign-in again if the service only stores the password', async () => {
    await enterPhoneCode(DANIEL);
    await screen.findByText(/a link for creating your password/);
    await followLink();
    await typePassword(NEXT);
    mockNextAnswer();
    await press('Save password');
    await waitFor(() => expect(getOpenSteps()).toEqual(['LoginScreen']));
  });

  test('opens the home when the user closes it and no other screen is open', async () => {
    await enterPhoneCode(DANIEL);
    navigationRef.reset({ index: 0, routes: [{ name: 'LoginSSO' }] });
    await followLink();
    await press('Close');
    expect(navigationRef.getRootState()!.routes).toMatchObject([
      { name: 'TabBar', params: { screen: 'Home' } },
    ]);
  });
});

test('an answer without a token is a failed sign-in', async () => {
  await enterPhoneCode(OMAR);
  await typePassword(SEED_PASSWORD);
  mockNextAnswer({ success: true });
  await press('Continue');
  expect(await screen.findByText(GENERAL)).toBeOnTheScreen();
  expect(store.getState().userReducer.loggedInUser.userId).toBe('');
});

describe('a provider', () => {
  /** Opens the provider's page and presses this button there. */
  const answerProviderPage = (choice: 'own' | 'other' | 'forged' | 'cancel') =>
    jest.spyOn(signInPage, 'open').mockImplementationOnce(async page => {
      const answer = await application.gateway.fetch(new Request(page.replace('?', `/${choice}?`)));
      return answer.headers.get('location') ?? undefined;
    });
  const pressProvider = () => press('Continue with Google');

  test('signs the user in', async () => {
    await enterPhoneCode(PRIYA);
    answerProviderPage('own');
    await pressProvider();
    await expectSignedIn(PRIYA);
    const [, event] = recordedEvents('appAnalytics').find(({ args }) => args[0] === 'login_success')!.args;
    expect(event).toMatchObject({ option: 'google' });
  });

  test('with another e-mail address than the account asks for the date of birth', async () => {
    await enterPhoneCode(FATIMA);
    answerProviderPage('own');
    await pressProvider();
    expect(await screen.findByText('Confirm your date of birth')).toBeOnTheScreen();
    await press('Verify');
    expect(screen.getByText('Please choose a date of birth')).toBeOnTheScreen();
    // The picker opens at a date that happens to be Fatima's birthday.
    await press(/^Date of birth/);
    await press('Done');
    await advanceClock(1000);
    application.gateway.simulatedFailures.push({
      path: 'verify-attribute',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 0,
    });
    await press('Verify');
    expect(await screen.findByText(GENERAL)).toBeOnTheScreen();
    await press('Verify');
    await expectSignedIn(FATIMA);
  });

  test.each([
    ['forged', GENERAL],
    ['cancel', undefined],
  ] as const)('whose page answers with "%s" signs nobody in', async (choice, message) => {
    await enterPhoneCode(PRIYA);
    answerProviderPage(choice);
    await pressProvider();
    await waitFor(() => expect(toast()).toBe(message));
    await advanceClock(1000);
    expect(sentTo('v1/google')).toBe(0);
    expect(getOpenSteps()).toEqual(['LoginScreen', 'LastSocialLogin']);
  });

  test('that the login service refuses shows the error instead of the description', async () => {
    await enterPhoneCode(PRIYA);
    jest.spyOn(signInPage, 'open').mockImplementationOnce(async (page, end) => {
      const state = new URL(page).searchParams.get('state');
      return `${end}?state=${state}&code=unknown`;
    });
    await pressProvider();
    expect(
      await screen.findByText('The sign-in with this provider has failed. Please try again.'),
    ).toBeOnTheScreen();
    expect(screen.queryByText('You logged in this way last time.')).toBeNull();
  });
});
