/*
 * Runs the whole app against a simulated gateway and checks which page is in front after sign-ins,
 * links, sign-outs and restarts. The application is started once, but before each test the user is
 * signed out and a new run begins, so each test starts as a guest on the home page. Tests move
 * through the app with navigationRef, links or presses, let the clock advance, and then read the
 * current route. A restart is imitated by cleanup, which unmounts the app, followed by startRun.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { press, withinTopDialog, type } from '../../../testing/userActions';

// Jest moves this call above the imports, so the app gets the library's own mock instead of the
// native module. For the same reason the mock is loaded inside the function.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/**
 * Two accounts, so that one patient can sign in after another.
 */
const [KHALID, MARIAM] = ['501000007', '501000000'];
/**
 * Keeps checking for up to five seconds, for page changes that take several steps.
 */
const expectScreen = (name: string) =>
  waitFor(() => expect(currentRouteName()).toBe(name), { timeout: 5000 });
/**
 * The params go to the navigator inside the tab. With initial: false, the tab's first page lies
 * below the requested one, so there is something to go back to.
 */
const openTab = (tab: string, params?: object) =>
  act(() => navigationRef.navigate('TabBar', { screen: tab, params }));

/**
 * Kept for its gateway, which can be told to answer late.
 */
let application: Awaited<ReturnType<typeof startApplication>>;

beforeAll(async () => {
  application = await startApplication();
  chooseMarket();
});
beforeEach(async () => {
  // The sign-out has to come before the new run, which would otherwise start with the patient of
  // the test before.
  await logoutProcess();
  await startRun();
  await advanceClock(3000);
  await expectScreen('home');
});

test('a user can return to the home page several times', async () => {
  // A single return would not show whether the way home still works from the state that the first
  // one leaves behind.
  for (let times = 0; times < 3; times += 1) {
    await openTab('Account');
    await expectScreen('Account');
    await act(openHome);
    await advanceClock(100);
    expect(currentRouteName()).toBe('home');
  }
});

// Some of these pages are opened by name alone and others inside the Account tab, so the return
// has to work for both.
test.each([
  ['the saved lists', () => act(() => navigationRef.navigate('MyDoctor')), 'MyDoctor'],
  ['the profile', () => act(() => navigationRef.navigate('ProfileDetails')), 'ProfileDetails'],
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
])('a guest who signs in from %s returns there', async (_, openPage, page) => {
  await openPage();
  await expectScreen(page);
  await press(/Log in or sign up/);
  await expectScreen('LoginScreen');
  await signIn(KHALID);
  // Lets the navigation settle and then looks once, so a page that appears only for a moment does
  // not count.
  await advanceClock(1000);
  expect(currentRouteName()).toBe(page);
});

test('a guest who has opened the cart before also returns to the page where they signed in', async () => {
  // The cart now has a state of its own among the tabs, and the sign-in must not lead back to it.
  await openTab('Cart');
  await expectScreen('Cart');
  await press('Account');
  await expectScreen('Account');
  await act(() => navigationRef.navigate('FamilyMemberView'));
  await expectScreen('FamilyMemberView');
  await press(/Log in or sign up/);
  await expectScreen('LoginScreen');
  await signIn(KHALID);
  await advanceClock(1000);
  expect(currentRouteName()).toBe('FamilyMemberView');
});

/**
 * Returns the promise, so a test can wait until the link is handled or open the next one before
 * that.
 */
const openLink = (link: string) =>
  DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NOTIFICATION, { link: `pellio://${link}` });

test('an unsent message to the service desk is still there after a link has opened an order, and then the cart', async () => {
  await signIn(KHALID);
  await act(() => navigationRef.navigate('ContactUs'));
  await type('Your message', 'No code comes');
  await openLink('online-pharmacy/myorders/700100');
  await expectScreen('MyOrderDetails');
  await act(() => navigationRef.goBack());
  expect(currentRouteName()).toBe('ContactUs');
  // The order was opened above the form, so going back shows the same form with its text.
  expect(screen.getByDisplayValue('No code comes')).toBeOnTheScreen();

  // The cart is in the tabs, below the page.
  await openLink('online-pharmacy/mycart');
  await expectScreen('Cart');
  // This time the link has led down to the tabs, so the page opens anew and the text must have
  // outlasted it.
  await act(() => navigationRef.navigate('ContactUs'));
  expect(await screen.findByDisplayValue('No code comes')).toBeOnTheScreen();

  await act(openHome);
  await logoutProcess();
  await advanceClock(1000);
  await act(() => navigationRef.navigate('ContactUs'));
  // The field has to be there first. Before that, the search for the old text would find nothing
  // in any case and prove nothing.
  await screen.findByLabelText('Your message');
  expect(screen.queryByDisplayValue('No code comes')).toBeNull();
});

test('the form for a relative asks for confirmation before a link to the cart closes it', async () => {
  await signIn(KHALID);
  await act(() => navigationRef.navigate('AddEditFamilyMember'));
  await type('First name', 'Layla');
  await openLink('online-pharmacy/mycart');
  await press('Stay');
  expect(currentRouteName()).toBe('AddEditFamilyMember');
  expect(screen.getByDisplayValue('Layla')).toBeOnTheScreen();
  // "Stay" has ended the first attempt, so the link has to be opened again to reach the question a
  // second time.
  await openLink('online-pharmacy/mycart');
  await press('Leave');
  await expectScreen('Cart');
});

test('if a user opens two links, the page of the second one stays', async () => {
  await signIn(KHALID);
  // The app first has to ask the server whether there is a health profile.
  void openLink('health-profile/dashboard');
  await openLink('core/lists');
  // Gives the answer for the first link time to arrive, since only then could its page push the
  // second one aside.
  await advanceClock(2000);
  expect(currentRouteName()).toBe('MyDoctor');
});

test('a page is forgotten when the guest declines to sign in for it', async () => {
  const link = 'pellio://core/myProfile';
  await DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { link });
  await expectScreen('LoginScreen');
  await press('Close');
  await expectScreen('home');

  // Signing in now has a page of its own. If the declined profile were still remembered, it could
  // open instead.
  store.dispatch(set.setPreLoginCache({ page: 'MyInsurance' }));
  await act(() => navigationRef.navigate('LoginSSO'));
  await signIn(KHALID);
  await advanceClock(1000);
  expect(currentRouteName()).toBe('MyInsurance');
});

// The second column counts minutes: 5 * 24 * 60 is 7200, or five days.
test.each([
  ['opens after the next sign-in', 5, undefined, 'MyInsurance'],
  ['is forgotten after some days', 5 * 24 * 60, undefined, 'home'],
  [
    'is replaced by the page for which they sign in later',
    5,
    { page: 'CareviaPackageCheckout', payload: { package: { id: '502' } } },
    'PackagesCheckoutScreen',
  ],
])(
  'the page for which a guest was signing in when the phone closed the app %s',
  async (_, minutes, nextPage, page) => {
    store.dispatch(set.setPreLoginCache({ page: 'MyInsurance' }));
    await cleanup();
    // The clock moves while no app is mounted, so the new run finds the remembered page already
    // aged.
    jest.setSystemTime(Date.now() + minutes * 60_000);
    await startRun();
    await advanceClock(3000);
    await expectScreen('home');
    // This request comes after the restart, so it is newer than the remembered page and has to
    // win.
    if (nextPage) store.dispatch(set.setPackageCheckoutRedirection(nextPage));
    await act(() => navigationRef.navigate('LoginSSO'));
    await signIn(KHALID);
    await advanceClock(2000);
    expect(currentRouteName()).toBe(page);
  },
);

test('a user who signs in from the onboarding sees the home page', async () => {
  // The onboarding lies directly below the sign-in page, so simply going back would show it again.
  await act(() => navigationRef.reset({ index: 1, routes: [{ name: 'OnBoarding' }, { name: 'LoginSSO' }] }));
  await signIn(KHALID);
  await advanceClock(1000);
  expect(currentRouteName()).toBe('home');
});

test('a patient who signs in after another one sees none of their screens', async () => {
  await signIn(KHALID);
  await act(() => navigationRef.navigate('MyDoctor'));
  await act(() => navigationRef.navigate('LoginSSO'));
  await signIn(MARIAM);
  await advanceClock(1000);
  // Looks at the whole stack and not only at the front, since a page further down could still be
  // reached by going back.
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(['TabBar']);
  expect(currentRouteName()).toBe('home');
});

test('during a slow sign-out no tab shows a page of the former patient', async () => {
  await signIn(KHALID);
  await openTab('Home', {
    screen: 'AddEditReviewScreen',
    initial: false,
    params: { productData: { sku: '1', name: 'Iron' }, response: { bought: true } },
  });
  await type('Title', 'For my anaemia');
  await press('Account');
  await expectScreen('Account');
  // The answer to the next request for a guest token takes six seconds, which keeps the sign-out
  // unfinished while the test switches tabs.
  application.gateway.simulatedFailures.push({
    path: 'guestToken',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 6000,
  });
  await press('Log out');
  await screen.findByText('Log out?');
  // The page below the dialog has the same words on it, so the search is limited to the button in
  // the dialog.
  await press('Log out', 'button', withinTopDialog());
  await advanceClock(2000);
  expect(currentRouteName()).toBe('Account');
  await press('Home');
  await expectScreen('home');
  // Tabs that are not in front can stay mounted but hidden, and a plain search would pass over
  // them.
  expect(screen.queryByDisplayValue('For my anaemia', { includeHiddenElements: true })).toBeNull();
  // Together with the two seconds above, this is more than the six of the delay. The late end of
  // the sign-out must not move the user away from the home page.
  await advanceClock(6000);
  expect(currentRouteName()).toBe('home');
});

test('a link to the saved lists opens them', async () => {
  await signIn(KHALID);
  // A guest would first have to sign in for such a link from outside, but this user already is and
  // gets the page directly.
  const link = 'pellio://core/lists';
  await DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { link });
  await advanceClock(1000);
  expect(currentRouteName()).toBe('MyDoctor');
});

/** Imitates the system, which tells the app that it is in the background or active again. */
const changeAppState = (state: string) =>
  act(async () =>
    jest.mocked(AppState.addEventListener).mock.calls.forEach(([, onChange]) => onChange(state as never)),
  );

test.each([
  ['soon', 5, 'ContactUs'],
  ['on another day', 24 * 60, 'home'],
])(
  'a user whose phone closed the app while they were writing opens it again %s',
  async (_, minutes, page) => {
    await signIn(KHALID);
    await act(() => navigationRef.navigate('ContactUs'));
    await type('Your message', 'No code comes');
    // The app hears that it goes to the background while it is still mounted, which is its chance
    // to note the current page.
    await changeAppState('background');
    await cleanup();
    jest.setSystemTime(Date.now() + minutes * 60_000);
    await startRun();
    await advanceClock(5000);
    expect(currentRouteName()).toBe(page);
    // The page opens only once, so that users can get away from it by closing the app again.
    await cleanup();
    // This start follows without another move to the background, so nothing new has been noted in
    // between.
    await startRun();
    await advanceClock(5000);
    expect(currentRouteName()).toBe('home');
  },
);

test('a patient whose phone closed the app during a call, or during the questions before it, returns to both', async () => {
  const closeAndStart = async () => {
    await changeAppState('background');
    await cleanup();
    await startRun();
    await advanceClock(5000);
  };
  await signIn(MARIAM);
  // The same params are compared after each restart, because the call can only go on with its
  // address and not with the name of the page alone.
  const call = { uri: WAITING_ROOM_URL('400005'), isSignedIn: true };
  await act(() => navigationRef.navigate('Webview', call));
  await closeAndStart();
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Webview', params: call });

  // The questions open above the call. After the restart, going back has to reach the call, so
  // both pages must return in this order.
  await act(() => navigationRef.navigate('OnboardingWizardAT', { ...call, timerInput: '20 0' }));
  await advanceClock(1000);
  await closeAndStart();
  expect(currentRouteName()).toBe('OnboardingWizardAT');
  await act(() => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Webview', params: call });
});
