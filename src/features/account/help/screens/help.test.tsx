import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openBrowserAsync } from 'expo-web-browser';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { openAddress } from '@/platform/openAddress';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { hasFocusedError, press } from '../../../../../testing/userActions';
import { helpScreens } from '../routes';

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('expo-web-browser', () => ({ openBrowserAsync: jest.fn(async () => ({ type: 'opened' })) }));
jest.mock('@/platform/openAddress', () => ({ openAddress: jest.fn(async () => true) }));

const Home = () => null;
let application: Awaited<ReturnType<typeof startApplication>>;
const selectOption = async (field: RegExp, option: string) => {
  await press(field);
  await press(option, 'radio');
};
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const webViews = () => screen.root!.queryAll(({ type: kind }) => kind === ('WebView' as never));
const tickets = () => application.gateway.state.supportTickets;

async function open(name: RouteName, params?: object) {
  await renderScreens([{ name: 'TabBar', component: Home }, ...helpScreens]);
  openRoute(name, params);
  await advanceClock(1000);
}

beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  forgetRecordedEvents();
});

test('the help centre shows answers, and from there the user can call or write to the service desk', async () => {
  await open('HelpCenterView');
  await press('Returns and refunds');
  await advanceClock(500);
  expect(webViews().at(-1)!.props.source.uri).toMatch(/^http.*help-returns\?language=en$/);
  expect(recordedEvents('appAnalytics').map(({ args }) => args[1])).toContainEqual(
    expect.objectContaining({ screen_name: 'faq return', page_type: 'content page' }),
  );
  await press('Call us');
  expect(openAddress).toHaveBeenLastCalledWith('tel:+97140000000');
  await press('Contact us');
  expect(navigationRef.getCurrentRoute()?.name).toBe('ContactUs');
});

test('a guest’s message is sent once, and stays in the form after a failure', async () => {
  await open('ContactUs');
  await type('Name', 'سارة');
  expect(screen.getByText('Please enter your name in English letters')).toBeOnTheScreen();
  await press('Send');
  expect(await screen.findByText('Please choose a service')).toBeOnTheScreen();
  expect(hasFocusedError()).toBe(true);
  await type('Name', 'sara Ali');
  await type('E-mail address', 'sara@example.com');
  await type('Mobile number', '0501234567');
  await selectOption(/^Service/, 'Appointments');
  await selectOption(/^Topic/, 'Video consultation');
  await type('Your message', 'My camera stays dark');

  application.gateway.simulatedFailures.push({
    path: 'prescription-orders',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press('Send');
  await waitFor(() => expect(store.getState().app.CommonUIReducer.dialogData.message).toBeTruthy());
  expect(screen.getByDisplayValue('My camera stays dark')).toBeOnTheScreen();
  expect(tickets()).toEqual([]);

  // The user can't change the form while the message is being sent.
  application.gateway.simulatedFailures.push({
    path: 'prescription-orders',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 500,
  });
  await press('Send');
  expect(screen.getByLabelText('Your message')).toBeDisabled();
  expect(screen.getByRole('button', { name: /^Topic/ })).toBeDisabled();
  await advanceClock(1000);
  expect(await screen.findByText('Thank you, Sara!')).toBeOnTheScreen();
  expect(tickets()).toEqual([
    expect.objectContaining({ description: expect.stringContaining('971-501234567') }),
  ]);
  await press('Go to home');
  expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar');
});

test('a guest who returns to the form finds the message and the country again, until the message is sent', async () => {
  await open('ContactUs');
  await type('Name', 'Sara Ali');
  await type('E-mail address', 'sara@example.com');
  await type('Mobile number', '+61 412 345 678');
  await press(/\+971/);
  await advanceClock(500);
  await press(/^Australia/, 'radio');
  await selectOption(/^Service/, 'Appointments');
  await selectOption(/^Topic/, 'Video consultation');
  await type('Your message', 'My camera stays dark');
  const leaveAndReturn = async () => {
    navigationRef.goBack();
    await advanceClock(500);
    navigationRef.navigate('ContactUs');
    await advanceClock(1000);
  };
  await leaveAndReturn();
  await press('Send');
  await advanceClock(500);
  expect(tickets()).toEqual([
    expect.objectContaining({ description: expect.stringMatching(/61-412345678 .*My camera stays dark/) }),
  ]);
  await leaveAndReturn();
  expect(screen.getByLabelText('Your message').props.value).toBe('');
});

test('after the user selects another service, a topic of that service has to be selected', async () => {
  await renderScreens([{ name: 'TabBar', component: Home }, ...helpScreens]);
  await signIn('501000000');
  navigationRef.navigate('ContactUs');
  await advanceClock(1000);
  expect(screen.getByText('Mariam Al Mazrouei')).toBeOnTheScreen();
  await selectOption(/^Service/, 'Appointments');
  await selectOption(/^Topic/, 'Video consultation');
  await selectOption(/^Service/, 'My account');
  await press('Send');
  expect(await screen.findByText('Please choose a topic')).toBeOnTheScreen();
  await selectOption(/^Topic/, 'Logging in');
  await type('Your message', 'No code comes');
  await press('Send');
  expect(await screen.findByText('Thank you, Mariam!')).toBeOnTheScreen();
  expect(tickets()).toEqual([expect.objectContaining({ subject: 'QMX Support Request - Logging in' })]);
});

test('a guest who has no services to choose from learns why, and chooses one after the next attempt', async () => {
  application.setOnline(false);
  await open('ContactUs');
  await press(/^Service/);
  expect(await screen.findByText('You’re offline')).toBeOnTheScreen();
  application.setOnline(true);
  await press('Try again');
  await press('Appointments', 'radio');
  await selectOption(/^Topic/, 'Video consultation');
});

test.each([
  ['services', []],
  ['topics', [{ name: 'supportServiceTopic', type: 'Appointments', value: '', active: 'true' }]],
])('a message can be sent although the configuration has no %s', async (_, data) => {
  changeResponses('supportServiceTopic', body => ({ ...(body as object), data }));
  await renderScreens([{ name: 'TabBar', component: Home }, ...helpScreens]);
  await signIn('501000000');
  navigationRef.navigate('ContactUs');
  await advanceClock(1000);
  if (data.length) await selectOption(/^Service/, 'Appointments');
  await type('Your message', 'No code comes');
  await press('Send');
  expect(await screen.findByText('Thank you, Mariam!')).toBeOnTheScreen();
});

test('a policy page uses the name that the previous screen has passed for reports, and shows only web pages', async () => {
  await open('PrivacyPolicy', {
    title: 'سياسة الخصوصية',
    uri: 'https://a.example/p',
    screen_name: 'Privacy Policy',
  });
  const { onShouldStartLoadWithRequest: mayLoad, onLoadEnd } = webViews()[0]!.props;
  const urls = ['https://b.example/', 'https://c.example/', 'about:blank', 'intent://x', 'javascript:x'];
  expect(urls.map(url => mayLoad({ url }))).toEqual([true, true, true, false, false]);
  // The first URL has redirected to this page.
  onLoadEnd({ nativeEvent: { url: 'https://b.example/p' } });
  expect(urls.map(url => mayLoad({ url }))).toEqual([true, false, true, false, false]);
  // The phone has ended the page's process, so the first URL opens again.
  await act(() => webViews()[0]!.props.onContentProcessDidTerminate());
  expect(webViews()[0]!.props.onShouldStartLoadWithRequest({ url: 'https://a.example/p' })).toBe(true);
  expect(jest.mocked(openBrowserAsync).mock.calls).toEqual([['https://c.example/']]);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    dynamic_props: { screen_name: 'Privacy Policy', page_type: 'content' },
  });
  navigationRef.goBack();
  await advanceClock(500);
  navigationRef.navigate('PrivacyPolicy', { title: 'About Us', uri: 'javascript:alert(1)' });
  await advanceClock(500);
  expect(screen.getByText('We couldn’t load this')).toBeOnTheScreen();
  expect(webViews()).toEqual([]);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    dynamic_props: { screen_name: 'about us' },
  });
  await press('Help centre');
  expect(navigationRef.getCurrentRoute()?.name).toBe('HelpCenterView');
});
