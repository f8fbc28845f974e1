import { act, cleanup, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { press, withinTopDialog, type } from '../../../testing/userActions';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { logoutProcess } from '@/server/session/logout';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const [KHALID, MARIAM] = ['501000007', '501000000'];
const arrives = (name: string) => waitFor(() => expect(currentRouteName()).toBe(name), { timeout: 5000 });
const openTab = (tab: string, params?: object) =>
  act(() => navigationRef.navigate('TabBar', { screen: tab, params }));

let application: Awaited<ReturnType<typeof startApplication>>;

beforeAll(async () => {
  application = await startApplication();
  chooseMarket();
});
beforeEach(async () => {
  await logoutProcess();
  await startRun();
  await advanceClock(3000);
  await arrives('home');
});

test('the way home leads there as often as one takes it', async () => {
  for (let times = 0; times < 3; times += 1) {
    await openTab('Account');
    await arrives('Account');
    await act(openHome);
    await advanceClock(100);
    expect(currentRouteName()).toBe('home');
  }
});

test.each([
  ['one’s lists', () => act(() => navigationRef.navigate('MyDoctor')), 'MyDoctor'],
  ['one’s profile', () => act(() => navigationRef.navigate('ProfileDetails')), 'ProfileDetails'],
  [
    'the family',
    () => openTab('Account', { screen: 'FamilyMemberView', initial: false }),
    'FamilyMemberView',
  ],
  ['the settings', () => openTab('Account', { screen: 'MySettings', initial: false }), 'MySettings'],
  [
    'the appointments',
    () => act(() => navigationRef.navigate('MyAppointmentsListing')),
    'MyAppointmentsListing',
  ],
])('a guest who signs in from %s is back there', async (_, open, page) => {
  await open();
  await arrives(page);
  await press(/Log in or sign up/);
  await arrives('LoginScreen');
  await signIn(KHALID);
  await advanceClock(1000);
  expect(currentRouteName()).toBe(page);
});

test('a guest who has looked into the cart before is back where they have signed in, too', async () => {
  await openTab('Cart');
  await arrives('Cart');
  await press('Account');
  await arrives('Account');
  await act(() => navigationRef.navigate('FamilyMemberView'));
  await arrives('FamilyMemberView');
  await press(/Log in or sign up/);
  await arrives('LoginScreen');
  await signIn(KHALID);
  await advanceClock(1000);
  expect(currentRouteName()).toBe('FamilyMemberView');
});

const follow = (link: string) =>
  DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NOTIFICATION, { link: `pellio://${link}` });

test('a message to the service desk is still there after a look at an order, and after one at the cart', async () => {
  await signIn(KHALID);
  await act(() => navigationRef.navigate('ContactUs'));
  await type('Your message', 'No code comes');
  await follow('online-pharmacy/myorders/700100');
  await arrives('MyOrderDetails');
  await act(() => navigationRef.goBack());
  expect(currentRouteName()).toBe('ContactUs');
  expect(screen.getByDisplayValue('No code comes')).toBeOnTheScreen();

  // The cart is in the tabs, under the page.
  await follow('online-pharmacy/mycart');
  await arrives('Cart');
  await act(() => navigationRef.navigate('ContactUs'));
  expect(await screen.findByDisplayValue('No code comes')).toBeOnTheScreen();

  await act(openHome);
  await logoutProcess();
  await advanceClock(1000);
  await act(() => navigationRef.navigate('ContactUs'));
  await screen.findByLabelText('Your message');
  expect(screen.queryByDisplayValue('No code comes')).toBeNull();
});

test('the form for a relative asks before a link to the cart closes it', async () => {
  await signIn(KHALID);
  await act(() => navigationRef.navigate('AddEditFamilyMember'));
  await type('First name', 'Layla');
  await follow('online-pharmacy/mycart');
  await press('Stay');
  expect(currentRouteName()).toBe('AddEditFamilyMember');
  expect(screen.getByDisplayValue('Layla')).toBeOnTheScreen();
  await follow('online-pharmacy/mycart');
  await press('Leave');
  await arrives('Cart');
});

test('of two links that are pressed, the second one’s page stays', async () => {
  await signIn(KHALID);
  // The first one has to ask whether there is a profile.
  void follow('health-profile/dashboard');
  await follow('core/lists');
  await advanceClock(2000);
  expect(currentRouteName()).toBe('MyDoctor');
});

test('what a guest has declined to sign in for is given up', async () => {
  const link = 'pellio://core/myProfile';
  await DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { link });
  await arrives('LoginScreen');
  await press('Close');
  await arrives('home');

  store.dispatch(set.setPreLoginCache({ page: 'MyInsurance' }));
  await act(() => navigationRef.navigate('LoginSSO'));
  await signIn(KHALID);
  await advanceClock(1000);
  expect(currentRouteName()).toBe('MyInsurance');
});

test.each([
  ['goes on with the next sign-in', 5, undefined, 'MyInsurance'],
  ['is forgotten days later', 5 * 24 * 60, undefined, 'home'],
  [
    'gives way to what somebody signs in for then',
    5,
    { page: 'CareviaPackageCheckout', payload: { package: { id: '502' } } },
    'PackagesCheckoutScreen',
  ],
])(
  'what a guest was signing in for when the phone closed the application %s',
  async (_, minutes, next, page) => {
    store.dispatch(set.setPreLoginCache({ page: 'MyInsurance' }));
    await cleanup();
    jest.setSystemTime(Date.now() + minutes * 60_000);
    await startRun();
    await advanceClock(3000);
    await arrives('home');
    if (next) store.dispatch(set.setPackageCheckoutRedirection(next));
    await act(() => navigationRef.navigate('LoginSSO'));
    await signIn(KHALID);
    await advanceClock(2000);
    expect(currentRouteName()).toBe(page);
  },
);

test('who signs in from the first pages gets the home', async () => {
  await act(() => navigationRef.reset({ index: 1, routes: [{ name: 'OnBoarding' }, { name: 'LoginSSO' }] }));
  await signIn(KHALID);
  await advanceClock(1000);
  expect(currentRouteName()).toBe('home');
});

test('who signs in over another person finds none of their screens', async () => {
  await signIn(KHALID);
  await act(() => navigationRef.navigate('MyDoctor'));
  await act(() => navigationRef.navigate('LoginSSO'));
  await signIn(MARIAM);
  await advanceClock(1000);
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(['TabBar']);
  expect(currentRouteName()).toBe('home');
});

test('during a slow logout no tab has a page of the former person', async () => {
  await signIn(KHALID);
  await openTab('Home', {
    screen: 'AddEditReviewScreen',
    initial: false,
    params: { productData: { sku: '1', name: 'Iron' }, response: { bought: true } },
  });
  await type('Title', 'For my anaemia');
  await press('Account');
  await arrives('Account');
  application.gateway.simulatedFailures.push({ path: 'guestToken', mode: 'late', status: 200, times: 1, ms: 6000 });
  await press('Log out');
  await screen.findByText('Log out?');
  await press('Log out', 'button', withinTopDialog());
  await advanceClock(2000);
  expect(currentRouteName()).toBe('Account');
  await press('Home');
  await arrives('home');
  expect(screen.queryByDisplayValue('For my anaemia', { includeHiddenElements: true })).toBeNull();
  await advanceClock(6000);
  expect(currentRouteName()).toBe('home');
});

test('a link to one’s lists opens them', async () => {
  await signIn(KHALID);
  const link = 'pellio://core/lists';
  await DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { link });
  await advanceClock(1000);
  expect(currentRouteName()).toBe('MyDoctor');
});

/** What the system tells the application of itself. */
const systemSays = (state: string) =>
  act(async () =>
    jest.mocked(AppState.addEventListener).mock.calls.forEach(([, told]) => told(state as never)),
  );

test.each([
  ['soon', 5, 'ContactUs'],
  ['on another day', 24 * 60, 'home'],
])(
  'the phone ends the application while somebody writes, and they open it again %s',
  async (_, minutes, page) => {
    await signIn(KHALID);
    await act(() => navigationRef.navigate('ContactUs'));
    await type('Your message', 'No code comes');
    await systemSays('background');
    await cleanup();
    jest.setSystemTime(Date.now() + minutes * 60_000);
    await startRun();
    await advanceClock(5000);
    expect(currentRouteName()).toBe(page);
    // It opens once: whoever wants to get away from a page ends the application again.
    await cleanup();
    await startRun();
    await advanceClock(5000);
    expect(currentRouteName()).toBe('home');
  },
);
