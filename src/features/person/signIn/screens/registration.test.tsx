import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { cookies } from '@/platform/cookies';
import { incomingLinks } from '@/platform/incomingLinks';
import { signInPage } from '@/platform/signInPage';
import { getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { logoutProcess } from '@/server/session/logout';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type, withinTopDialog } from '../../../../../testing/userActions';
import { loginRoutes } from '../routes';

const NEW = '501000001';
const PASSWORD = 'Layla#2026';
const layla = { 'First name': ' Layla ', 'Last name': 'Haddad', 'E-mail address': 'Layla.H@Example.com' };

let application: Awaited<ReturnType<typeof startApplication>>;

const lastMessage = () => application.gateway.state.outbox[0]!;
const sentTo = (path: string) => application.sent.filter(line => line.endsWith(path)).length;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(NEW));
const getOpenSteps = () =>
  navigationRef
    .getRootState()!
    .routes.at(-1)!
    .state?.routes.map(({ name }) => name);
const getReportedErrors = () =>
  recordedEvents('appAnalytics')
    .filter(({ args }) => args[0] === 'basic_registration_fail')
    .map(({ args }) => (args[1] as { error: string }).error);

const submit = () => press('Create account');
const expectSignedIn = (name: string) =>
  waitFor(() => expect(store.getState().userReducer.loggedInUser.name).toBe(name), { timeout: 6000 });

async function chooseBirthDate() {
  await press(/^Date of birth/);
  await press('Done');
  await advanceClock(1000);
}

async function fillIn(texts: Record<string, string> = layla) {
  for (const [label, text] of Object.entries(texts)) await type(label, text);
  await type('Password', PASSWORD);
  await press('Female', 'radio');
  await chooseBirthDate();
  await press(/^Nationality/);
  await press(/Emirates/, 'radio');
}

const Home = () => null;

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  await renderScreens([{ name: 'TabBar', component: Home }, ...loginRoutes]);
  await logoutProcess();
  application.gateway.reset();
  store.dispatch(closeDialog());
  navigationRef.navigate('LoginSSO');
  await type('Mobile number', NEW);
  await press('Continue');
  await fireEvent.changeText(await screen.findByTestId('code_input'), lastMessage().code);
  await screen.findByText('Create your account');
  application.sent.length = 0;
  forgetRecordedEvents();
});
afterEach(() => jest.restoreAllMocks());

test('users don’t lose their input when they press the arrow or the close button', async () => {
  await type('First name', 'Layla');
  for (const button of ['Back', 'Close']) {
    await press(button);
    await screen.findByText('Leave without finishing?');
    await press('Stay');
    expect(screen.getByLabelText('First name').props.value).toBe('Layla');
  }
  await press('Close');
  await press('Leave');
  await waitFor(() => expect(navigationRef.getCurrentRoute()!.name).toBe('TabBar'));
});

test('the form only promises points where there is a points programme', async () => {
  const market = (country: 'AE' | 'SA') =>
    act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode(country)));
  expect(screen.getByText(/You collect points/)).toBeOnTheScreen();
  await market('SA');
  expect(screen.queryByText(/You collect points/)).toBeNull();
  await market('AE');
});

test('a user who fills in the form gets an account and is signed in', async () => {
  await submit();
  const missing = [
    'first name',
    'last name',
    'e-mail address',
    'password',
    'gender',
    'date of birth',
    'nationality',
  ];
  expect(getReportedErrors()).toEqual(missing.map(name => expect.stringContaining(name)));

  // The last name has the apostrophe of a phone's keyboard.
  await fillIn({ ...layla, 'Last name': 'D’Souza' });
  await type('Password', 'layla#2026');
  await submit();
  expect(sentTo('registration')).toBe(0);
  await type('Password', PASSWORD);
  await submit();
  await expectSignedIn("Layla D'Souza");
  // The app doesn't ask whether to leave the form.
  await waitFor(() => expect(navigationRef.getCurrentRoute()!.name).toBe('TabBar'));
  expect(account()).toMatchObject({ email: 'layla.h@example.com', providers: [] });
  const [patient] = Object.values(application.gateway.state.patients).filter(
    ({ id }) => id === account()!.patientId,
  );
  expect(patient).toMatchObject({ gender: 'female', birthDate: '1990-01-01' });
  expect(recordedEvents('appAnalytics').map(({ args }) => args[0])).toContain('basic_registration_success');
});

test('a field that gets the focus shows the errors of the fields above, not of those below', async () => {
  await type('First name', 'ليلى');
  await fireEvent(await screen.findByLabelText('E-mail address'), 'focus');
  expect(screen.getByText('Write the first name in English letters, as on the ID')).toBeOnTheScreen();
  expect(screen.getByText('Enter the last name')).toBeOnTheScreen();
  expect(screen.queryByText('Enter your e-mail address')).toBeNull();
  expect(getReportedErrors()).toEqual([]);
});

test('the list of nationalities opens as soon as it is read, if the user has already pressed the field', async () => {
  application.gateway.simulatedFailures.push({
    path: 'v1/countries',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 2000,
  });
  navigationRef.dispatch(StackActions.push('RegisterScreen'));
  await advanceClock(0);
  await press(/^Nationality/);
  await advanceClock(3000);
  await press(/Emirates/, 'radio');
  expect(await screen.findByRole('button', { name: /^Nationality, .*Emirates/ })).toBeOnTheScreen();
});

test('the keyboard doesn’t correct a visible password', async () => {
  await press('Show password');
  expect(screen.getByLabelText('Password').props).toMatchObject({
    secureTextEntry: false,
    autoCapitalize: 'none',
    autoCorrect: false,
    spellCheck: false,
  });
});

test('if the service refuses an e-mail address, the error is shown at its field', async () => {
  await fillIn({ ...layla, 'E-mail address': 'layla@nowhere.invalid' });
  await submit();
  expect(await screen.findByText('This e-mail address cannot be used.')).toBeOnTheScreen();
  expect(toast()).toBeUndefined();
});

test('a user whose e-mail address has an account is asked for its password, or registers with another address', async () => {
  const { email } = Object.values(application.gateway.state.accounts).find(
    ({ passwordHash }) => passwordHash,
  )!;
  // A step that sends codes to the account of the number's former owner must not stay open below the other account's.
  const { params } = navigationRef.getCurrentRoute()!;
  await act(() => navigationRef.dispatch(StackActions.replace('LoginEmailWithOTP', params)));
  await press('I’m new here');
  await fillIn({ ...layla, 'E-mail address': email });
  await submit();
  await waitFor(() =>
    expect(getOpenSteps()).toEqual(['LoginScreen', 'RegisterScreen', 'LoginEmailWithPassword']),
  );
  expect(toast()).toBe('This e-mail address has an account. Please sign in with its password.');
  expect(await screen.findByText(/o\*\*\*/)).toBeOnTheScreen();

  expect(screen.getByText('Is this someone else’s account?')).toBeOnTheScreen();
  await press('Use another e-mail address');
  await type('E-mail address', 'layla@example.com');
  await submit();
  await expectSignedIn('Layla Haddad');
  await waitFor(() => expect(navigationRef.getCurrentRoute()!.name).toBe('TabBar'));
  expect(account()).toMatchObject({ email: 'layla@example.com' });
});

describe('a provider', () => {
  const answerProviderPage = (choice: 'own' | 'forged') =>
    jest.spyOn(signInPage, 'open').mockImplementationOnce(async page => {
      const answer = await application.gateway.fetch(new Request(page.replace('?', `/${choice}?`)));
      return answer.headers.get('location') ?? undefined;
    });

  test.each(['Google', 'UAE PASS'])(
    '%s fills in the known values, and a confirmed e-mail address needs no password',
    async name => {
      jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(false);
      await type('Password', 'forgotten');
      answerProviderPage('own');
      await press(new RegExp(name));
      await waitFor(() => expect(screen.getByLabelText('First name').props.value).toBe('Mariam'));
      expect(screen.getByLabelText('E-mail address').props.editable).toBe(false);
      expect(screen.queryByLabelText('Password')).toBeNull();
      await chooseBirthDate();
      await submit();
      await expectSignedIn('Mariam Al Mazrouei');
      expect(account()!.providers).toHaveLength(1);
      expect(account()).not.toHaveProperty('passwordHash');
    },
  );

  test('lets the user enter another e-mail address', async () => {
    answerProviderPage('own');
    await press(/Google/);
    await press('Use another e-mail address');
    expect(screen.getByLabelText('E-mail address').props).toMatchObject({ value: '', editable: true });
    expect(screen.getByLabelText('Password')).toBeOnTheScreen();
  });

  test('fills in nothing if the answer belongs to another sign-in', async () => {
    answerProviderPage('forged');
    await press(/Google/);
    await waitFor(() => expect(toast()).toBe('Something went wrong. Please try again.'));
    expect(screen.getByLabelText('First name').props.value).toBe('');
  });
});

describe('the UAE Pass app', () => {
  let openURL: jest.SpyInstance;
  let openOutsideLink: (link: string) => void;
  const getWebView = () => screen.container.queryAll(({ type }) => type === 'RNCWebView')[0];
  const getPage = () => getWebView()?.props.newSource.uri as string;
  const followLink = (url: string) =>
    fireEvent(getWebView()!, 'shouldStartLoadWithRequest', { nativeEvent: { url, lockIdentifier: 1 } });
  /** Loads the page of the web view, and follows its redirection. */
  async function followRedirection() {
    const { headers } = await application.gateway.fetch(new Request(getPage()));
    await followLink(headers.get('location')!);
  }
  const openLink = (link: string) => act(async () => openOutsideLink(link));
  const getFirstName = () => screen.getByLabelText('First name').props.value;

  /** Follows UAE Pass's page to the app, and returns the link with which the app was opened. */
  async function openApp() {
    await press(/UAE PASS/);
    await waitFor(() => expect(getPage()).toContain('flow%3Amobileondevice'));
    const html = await (await application.gateway.fetch(new Request(getPage()))).text();
    const [, link] = /id="app" href="([^"]+)/.exec(html)!;
    await followLink(link!.replaceAll('&amp;', '&'));
    return new URL(openURL.mock.lastCall[0]);
  }

  async function visitOtherScreen() {
    await act(() => navigationRef.navigate('BlockedDueToAttemptsScreen'));
    await act(() => navigationRef.goBack());
  }

  beforeEach(() => {
    openURL = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(undefined);
    jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
    jest.spyOn(incomingLinks, 'watch').mockImplementation(listener => {
      openOutsideLink = listener;
      return () => (openOutsideLink = () => {});
    });
    openOutsideLink = () => {};
  });

  test('confirms the sign-in, which UAE Pass’s page then completes', async () => {
    const clearWebsiteData = jest.spyOn(cookies, 'clearWebsiteData');
    const { protocol, searchParams } = await openApp();
    expect([protocol, searchParams.get('successurl')]).toEqual([
      'uaepass:',
      'pellio://provider-sign-in/success',
    ]);
    // The user returns without having confirmed.
    await press('Open UAE PASS');
    expect(openURL).toHaveBeenCalledTimes(2);

    await openLink(`${searchParams.get('successurl')}?code=theirs&successurl=https://evil.example`);
    expect(getPage()).toMatch(/\/providers\/uaepass\/own\?/);
    expect(getFirstName()).toBe('');
    await followRedirection();
    await waitFor(() => expect(getFirstName()).toBe('Mariam'));
    expect(getWebView()).toBeUndefined();
    expect(clearWebsiteData).toHaveBeenCalled();
  });

  test.each([
    ['refuses there', () => openLink('pellio://provider-sign-in/failure')],
    ['closes the sheet', () => press('Close', 'button', withinTopDialog())],
    ['opens another screen and returns', visitOtherScreen],
    ['gets the answer to another sign-in', () => followLink('pellio://provider-sign-in?code=a&state=b')],
  ])('fills in nothing if the user %s, and can be opened again', async (_, leave) => {
    await openApp();
    await leave();
    await waitFor(() => expect(getWebView()).toBeUndefined());
    await openLink('pellio://provider-sign-in/success');
    expect([getWebView(), sentTo('v1/uaepass')]).toEqual([undefined, 0]);
    await openApp();
  });
});

test('the terms of use open', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await sendRequest(getAppConfig);
  await press('terms of use');
  await waitFor(() => expect(openURL).toHaveBeenCalledWith(expect.stringContaining('terms')));
});
