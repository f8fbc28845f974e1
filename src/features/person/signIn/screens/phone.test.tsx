import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { backButton } from '@/platform/backButton';
import { logoutProcess } from '@/server/session/logout';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { hasFocusedTextField } from '../../../../../testing/hasFocusedTextField';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { loginRoutes } from '../routes';

const MARIAM = '501000000';
/** An account with a password, for which a checkout doesn't ask. */
const OMAR = '501000002';
const BLOCKED = '501000005';
const WRONG = 'This code is wrong or too old. Please check it, or ask for a new one.';
const OFFLINE = 'You’re offline. Please check your connection.';

let application: Awaited<ReturnType<typeof startApplication>>;

const sentTo = (path: string) => application.sent.filter(line => line.endsWith(path)).length;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const lastCode = () => application.gateway.state.outbox[0]!.code;
const getRouteNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const getCurrentRoute = () => navigationRef.getCurrentRoute()?.name;
const signedInName = () => store.getState().userReducer.loggedInUser.name;
const getReportedFields = (name: string) =>
  recordedEvents('appAnalytics')
    .filter(({ args }) => args[0] === name)
    .map(({ args }) => args[1]);

const numberField = () => screen.findByLabelText('Mobile number');
const typeCode = async (text: string) => fireEvent.changeText(await screen.findByTestId('code_input'), text);

async function requestCode(number: string, params?: object) {
  navigationRef.navigate('LoginSSO', params);
  await fireEvent.changeText(await numberField(), number);
  await press('Continue');
}

const Home = () => null;

beforeAll(async () => {
  application = await startApplication();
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

test('a mobile number is checked, and then sent only once', async () => {
  await requestCode('');
  expect(screen.getByText('Please enter your mobile number')).toBeOnTheScreen();
  expect(hasFocusedTextField()).toBe(true);
  await fireEvent.changeText(await numberField(), '401234567');
  expect(screen.queryByText('Please enter your mobile number')).toBeNull();
  await press('Continue');
  expect(
    screen.getByText(/^This isn’t a number with \+971\. .* choose its code in front\.$/),
  ).toBeOnTheScreen();
  expect(sentTo('sendOtp')).toBe(0);

  await fireEvent.changeText(await numberField(), MARIAM);
  const button = screen.getByRole('button', { name: 'Continue' });
  // A double tap.
  for (const _ of [1, 2]) await fireEvent.press(button);
  await screen.findByText(`+971 ${MARIAM}`);
  expect(sentTo('sendOtp')).toBe(1);
});

test('a foreign number that the phone fills in with its calling code gets a code once its country is chosen', async () => {
  await requestCode('+91 98765 43210');
  expect(screen.getByText(/^This isn’t a number with \+971\./)).toBeOnTheScreen();
  expect(sentTo('sendOtp')).toBe(0);
  await press('Choose a country +971');
  await press(/^India/, 'radio');
  expect((await numberField()).props.value).toBe('9876543210');
  await press('Continue');
  expect(await screen.findByText('+91 9876543210')).toBeOnTheScreen();
});

test('a number for which the service sends no code stays in its field', async () => {
  await requestCode('501000008');
  await waitFor(() => expect(toast()).toBe('The service is not available. Please try again later.'));
  expect((await numberField()).props.value).toBe('501000008');
  expect(getReportedFields('mobile_error')).toMatchObject([{ err_type: 'api', country_code: '+971' }]);
});

test('the calling codes are read again when the user needs them, and the list opens when they arrive', async () => {
  const trouble = { path: 'v1/countries', status: 500, times: 1, ms: 500 };
  application.gateway.simulatedFailures.push({ ...trouble, mode: 'fail' }, { ...trouble, mode: 'late' });
  navigationRef.navigate('LoginSSO');
  await waitFor(() => expect(toast()).toBe('Something went wrong. Please try again.'));
  await press('Choose a country +971');
  await advanceClock(1000);
  await press(/^India/, 'radio');
  expect(await screen.findByRole('button', { name: 'Choose a country +91' })).toBeOnTheScreen();
});

describe('in Saudi Arabia', () => {
  const { setReduxCountryCode } = userPreferencesCreators;
  beforeEach(() => void store.dispatch(setReduxCountryCode('SA')));
  afterEach(() => void store.dispatch(setReduxCountryCode('AE')));

  test('all requests contain Saudi numbers', async () => {
    await requestCode('551000000');
    await screen.findByText('+966 551000000');
    await typeCode(lastCode());
    await waitFor(() => expect(signedInName()).toBe('Abdullah Al Qahtani'));
  });

  test('if no code can be sent to Saudi numbers, the app shows the calling code that it uses instead', async () => {
    jest
      .spyOn(application.gateway, 'fetch')
      .mockResolvedValueOnce(Response.json({ body: [{ countryId: 9, countryCode: '+20', en: 'Egypt' }] }));
    await requestCode(MARIAM);
    expect(await screen.findByText(`+971 ${MARIAM}`)).toBeOnTheScreen();
    expect(application.gateway.state.outbox[0]!.to).toBe(`+971-${MARIAM}`);
  });
});

test('after a wrong code the right one signs the user in, and the steps are reported', async () => {
  await requestCode(MARIAM, { referrerPage: 'cart' });
  const code = await screen.findByTestId('code_input').then(lastCode);
  const wrong = code === '111111' ? '222222' : '111111';
  hasFocusedTextField();
  await typeCode(wrong);
  expect(await screen.findByText(WRONG)).toBeOnTheScreen();
  expect(hasFocusedTextField()).toBe(true);
  // The next digit begins the next code.
  await typeCode(`${wrong}3`);
  expect(screen.getByTestId('code_input').props.value).toBe('3');
  expect(screen.queryByText(WRONG)).toBeNull();
  expect(sentTo('verifyOtp')).toBe(1);

  application.setOnline(false);
  await typeCode(code);
  expect(await screen.findByText(OFFLINE)).toBeOnTheScreen();
  application.setOnline(true);
  await press('Verify');
  await waitFor(() => expect([getCurrentRoute(), signedInName()]).toEqual(['TabBar', 'Mariam Al Mazrouei']));
  expect(getReportedFields('mobile_number_add')).toMatchObject([
    { referrer_page: 'cart', pellio_category: 'zeko' },
  ]);
  expect(getReportedFields('login_success')).toMatchObject([{ screen_name: 'otp screen', option: 'manual' }]);
});

test('after too many wrong codes, the user can only enter a new code', async () => {
  await requestCode(MARIAM);
  await screen.findByTestId('code_input');
  const wrong = lastCode().startsWith('9') ? '10000' : '90000';
  for (const digit of '12345') {
    await typeCode(wrong + digit);
    await waitFor(() => expect(screen.getByTestId('login_journey_error')).toBeOnTheScreen());
  }
  expect(screen.getByText('Too many wrong codes. Please ask for a new one.')).toBeOnTheScreen();
  expect(screen.getByTestId('code_input').props.editable).toBe(false);

  await advanceClock(30_000);
  application.setOnline(false);
  await press('Send a new code');
  await waitFor(() => expect(toast()).toBe(OFFLINE));
  application.setOnline(true);
  await press('Send a new code');
  await waitFor(() =>
    expect(screen.getByTestId('code_input').props).toMatchObject({ value: '', editable: true }),
  );
  await typeCode(lastCode());
  await waitFor(() => expect(signedInName()).toBe('Mariam Al Mazrouei'));
});

describe('when no more codes are sent', () => {
  test('the waiting time continues while the phone sleeps, and the number field is empty after going back', async () => {
    await requestCode(BLOCKED);
    expect(await screen.findByText('15:00')).toBeOnTheScreen();
    expect(getReportedFields('screen_view')).toContainEqual(
      expect.objectContaining({ screen_name: 'too many attempts', page_type: 'login page' }),
    );
    // The phone slept, and no timer ran.
    jest.setSystemTime(Date.now() + 600_000);
    await advanceClock(1000);
    expect(screen.getByText('04:59')).toBeOnTheScreen();
    await advanceClock(300_000);
    expect(screen.getByText('00:00')).toBeOnTheScreen();
    await press('Back');
    expect((await numberField()).props.value).toBe('');
  });

  test('a user who requests one more code leaves the sign-in', async () => {
    await requestCode(MARIAM);
    await screen.findByTestId('code_input');
    application.gateway.state.codes[`+971-${MARIAM}`]!.sendings = Array(5).fill(Date.now());
    await advanceClock(30_000);
    await press('Send a new code');
    await screen.findByText('Too many attempts');
    expect(getRouteNames()).toEqual(['TabBar', 'BlockedDueToAttemptsScreen']);
  });
});

test('a checkout doesn’t ask for the account’s password', async () => {
  await requestCode(OMAR, { loginFor: 'PHARMACY_CHECKOUT' });
  await screen.findByTestId('code_input');
  await typeCode(lastCode());
  await waitFor(() => expect(signedInName()).toBe('Omar Haddad'));
});

test('after an answer without a next step, the user reads the service’s message, and can paste the code again', async () => {
  await requestCode(MARIAM);
  await screen.findByTestId('code_input');
  const message = 'We are moving. Please come back in an hour.';
  jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json({ body: { message } }));
  await typeCode(lastCode());
  expect(await screen.findByText(message)).toBeOnTheScreen();
  await typeCode(lastCode() + lastCode());
  await waitFor(() => expect(signedInName()).toBe('Mariam Al Mazrouei'));
});

describe('the close button', () => {
  afterEach(() => UserManager.getInstance().setGuestDeeplinkData(null));

  test('returns to the screen from which the user came', async () => {
    navigationRef.navigate('BlockedDueToAttemptsScreen');
    navigationRef.navigate('LoginSSO');
    await press('Close');
    expect(getRouteNames()).toEqual(['TabBar', 'BlockedDueToAttemptsScreen']);
  });

  test.each([
    ['nothing else is open', () => navigationRef.reset({ index: 0, routes: [{ name: 'LoginSSO' }] })],
    [
      'a link waits for the sign-in',
      () => {
        UserManager.getInstance().setGuestDeeplinkData({ link: 'pellio://core/myProfile' });
        navigationRef.navigate('BlockedDueToAttemptsScreen');
        navigationRef.navigate('LoginSSO');
      },
    ],
  ])('opens the home when %s', async (_, open) => {
    open();
    await press('Close');
    expect(navigationRef.getRootState()!.routes).toMatchObject([
      { name: 'TabBar', params: { screen: 'Home' } },
    ]);
  });
});

test('the system’s back button does nothing in the sign-in, but works on screens above it', async () => {
  const handlers: (() => boolean)[] = [];
  jest.spyOn(backButton, 'on').mockImplementation(handler => {
    handlers.push(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  });
  await requestCode(BLOCKED);
  await screen.findByText('Too many attempts');
  expect(handlers).toEqual([]);
  await press('Back');
  await waitFor(() => expect(handlers.map(handler => handler())).toEqual([true]));
});
