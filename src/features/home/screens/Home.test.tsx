/*
 * Tests the home page through rendered screens, with a test application in place of the servers
 * and a clock that the tests advance themselves. Each test starts with a new application and a
 * guest token, then renders the home screens and checks what the user sees, what the store holds
 * or what was sent. Several tests unmount and render again, to check what survives in the store
 * between two visits.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { biometrics } from '@/platform/biometrics';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { homeScreens } from '../routes';

// Replaces the native network module with the mock that the library provides for Jest.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  // The page is requested as a guest until a test signs in, so the token has to be there before
  // the first render.
  await ensureGuestToken();
});

test('the home page shows its content, and without a network the content that was loaded last', async () => {
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
  // The page is loaded in several parts. This text is in the last part, below the visible area.
  const { zeko } = store.getState().cmsLocalDataReducer.cmsLocalHomeData;
  // Checks the store instead of the screen, since a part below the visible area may not be
  // rendered.
  expect(JSON.stringify(zeko)).toContain('For you');

  await screen.unmount();
  // The store is kept while the screens are unmounted, so the second render can only show the
  // stored content.
  application.setOnline(false);
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
});

test('the banners of the previous visit are replaced as soon as the current page arrives', async () => {
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByText('I need a doctor now')).toBeOnTheScreen();
  await screen.unmount();

  const { fetch } = globalThis;
  // Changes just the answers for the core page, and passes the others on as they are. The text
  // differs from the stored one, which shows that the new page has replaced it.
  globalThis.fetch = async (address, init) => {
    const answer = await fetch(address, init);
    if (!String(address).includes('pages/core')) return answer;
    return new Response((await answer.text()).replaceAll('I need a doctor now', 'Flu vaccines are here'));
  };
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByText('Flu vaccines are here')).toBeOnTheScreen();
  expect(screen.queryByText('I need a doctor now')).toBeNull();
});

test('a home page that was only partly loaded gets the rest as soon as the network is back', async () => {
  // Keeps the real listeners from being registered. The mock records them, so that the test can
  // call them later as if the connection had returned.
  const watchConnection = jest.spyOn(connectivity, 'watch').mockReturnValue(() => {});
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(true);
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    // A rejected `fetch` with a TypeError is what a lost connection looks like. Only the second
    // page fails, so the first one is still shown.
    if (String(address).includes('page=2')) throw new TypeError('Network request failed');
    return fetch(address, init);
  };
  const getStoredPage = () =>
    JSON.stringify(store.getState().cmsLocalDataReducer.cmsLocalHomeData.zeko ?? []);
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
  // Makes sure that the last part is really absent before the network returns. Otherwise the final
  // check would prove nothing.
  expect(getStoredPage()).not.toContain('For you');

  globalThis.fetch = fetch;
  // Calls each recorded listener inside `act`, so that the resulting updates are applied before
  // the test goes on.
  await act(async () => watchConnection.mock.calls.forEach(([listener]) => listener()));
  await advanceClock(1000);
  expect(getStoredPage()).toContain('For you');
});

test('the header of the home page isn’t replaced when the content arrives, so that no touch is lost', async () => {
  const getSignInButton = () => screen.getByRole('button', { name: 'Log in or sign up' });
  application.setOnline(false);
  await renderScreens(homeScreens);
  const previousButton = getSignInButton();
  application.setOnline(true);
  await fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
  // `toBe` compares identity: an equal button that was mounted anew would fail here.
  expect(getSignInButton()).toBe(previousButton);
});

// Each row holds the end of the test's name, the stored guest task and the expected number of
// offers.
test.each([
  ['is offered to sign in by fingerprint from now on', undefined, 1],
  ['to continue a task begun as a guest sees no such offer', { isFromGuestScreen: 'MyAppointment' }, 0],
])('a user who has signed in %s', async (_, guestTask, offers) => {
  device.platform = 'android';
  jest.spyOn(biometrics, 'sensor').mockResolvedValue({ hasHardware: true, isReady: true });
  // The flags are loaded before the first render, so that the page sees them from the start.
  await fetchFlagsFor('phone-1', 'AE');
  await renderScreens([{ name: 'TabBar', component: createStack(homeScreens) }]);
  // Has to be set before signing in, since the offer depends on whether a guest task is waiting.
  store.dispatch(sessionCreators.setGuestAppointmentLogin(guestTask));
  await signIn('501000000');
  await advanceClock(1000);
  expect(screen.getByText('Mariam')).toBeOnTheScreen();
  // `queryAllByText` returns an empty list if nothing matches, so one line covers both rows.
  // `getAllByText` would throw for zero offers.
  expect(screen.queryAllByText('Use your fingerprint?')).toHaveLength(offers);
});

test('people with the same phone number are suggested once as relatives', async () => {
  // An empty screen is enough as the target, because only the route and its params are checked.
  const OtherScreen = () => null;
  const Tabs = createStack(homeScreens);
  await renderScreens([
    { name: 'TabBar', component: Tabs },
    { name: 'FamilyProfileFound', component: OtherScreen },
  ]);
  await signIn('501000000');
  await advanceClock(1000);
  await fireEvent.press(screen.getByRole('button', { name: /^Is this your family/ }));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'FamilyProfileFound',
    params: { profilesData: { body: [{ firstName: 'Hessa' }, { firstName: 'Rashid' }] } },
  });

  navigationRef.goBack();
  await advanceClock(500);
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(screen.queryByText('Is this your family?')).toBeNull();
  // Empties the list of sent requests, so that the last check covers only those of the second
  // visit.
  application.sent.length = 0;
  await screen.unmount();
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.queryByText('Is this your family?')).toBeNull();
  // The dismissal is kept in the store, so the new visit neither shows the question nor asks the
  // service again.
  expect(application.sent.join()).not.toContain('patient-service-rest');
});
