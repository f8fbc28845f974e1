/*
 * Runs the account page inside the started test application, from loading its rows to pressing
 * them. Before each test the application starts again with a guest token and its configuration,
 * and after each one the user is logged out. `open` then shows the page beside empty screens, and
 * its arguments decide which routes exist and so which rows appear. The tests drive the clock
 * themselves, so they must advance it before they expect loaded content.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { openAddress } from '@/platform/openAddress';
import { getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { PointsRow } from '../components/PointsRow';
import { accountPage } from '../routes';

// Replaces the call that leaves the app, so a press on a link can be checked by the address it was
// given. It resolves to true, as if the address had opened.
jest.mock('@/platform/openAddress', () => ({ openAddress: jest.fn(async () => true) }));

const MARIAM = '501000000';
const OtherScreen = () => null;
/**
 * The casts let an entry consist of just a name and a component.
 */
const createScreenEntry = (name: string): ScreenEntry =>
  ({ name, component: OtherScreen }) as unknown as ScreenEntry;

let application: Awaited<ReturnType<typeof startApplication>>;
/**
 * A function, because the route must be read anew after each press.
 */
const currentRoute = () => navigationRef.getCurrentRoute();

/** Opens the account tab. The other routes are empty screens. */
async function open(...otherRoutes: string[]) {
  // A sign-in ends on the home page.
  const Tabs = createStack([{ ...accountPage, name: 'Home' } as unknown as ScreenEntry]);
  // The other routes sit beside the tab and not inside its stack. The page finds them only because
  // `hasRoute` also searches the parent navigators.
  await renderScreens([{ name: 'TabBar', component: Tabs }, ...otherRoutes.map(createScreenEntry)]);
  // Gives the requests of the page time to finish, so that tests can look for rows straight away.
  await advanceClock(1000);
}

// The order matters: the token comes before the configuration request, and the flags are filled
// after it. Events are forgotten last, so that those of the set-up don't count in a test.
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await sendRequest(getAppConfig);
  fillAppCommonConfigs();
  forgetRecordedEvents();
});

test('a guest can sign in, and sees neither “Log out” nor rows without a screen', async () => {
  // Only these two routes exist. “Insurance” and “Help centre” therefore have no screen to open,
  // and their rows must be missing.
  await open('LoginSSO', 'MySettings');
  expect(screen.getByText('Welcome')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Settings' })).toBeOnTheScreen();
  for (const hiddenRow of ['Log out', 'Insurance', 'Help centre'])
    expect(screen.queryByRole('button', { name: hiddenRow })).toBeNull();

  await press('Log in or sign up');
  // The sign-in runs asynchronously after the press, so the route doesn't have to change at once.
  await waitFor(() => expect(currentRoute()?.name).toBe('LoginSSO'));
  expect(store.getState().userReducer.gaInitiationSource).toEqual({ initiationSource: 'account' });
});

test('a guest sees no points, even if the editors have added them to the page', async () => {
  // Rendered alone, without the page and its filter, to show that the row itself shows nothing to
  // a guest.
  await renderScreens([{ name: 'TabBar', component: PointsRow }]);
  await advanceClock(1000);
  expect(screen.queryByRole('button')).toBeNull();
  // The row is still mounted here, so it must also react to a sign-in that happens while it is on
  // the screen.
  await signIn(MARIAM);
  expect(await screen.findByRole('button')).toBeOnTheScreen();
});

test('a signed-in user opens a screen, and each press is reported once', async () => {
  // The sign-in comes after the page has opened, so the rows have to change from those of a guest
  // without opening the page again.
  await open('MyInsurance', 'MyRecords', 'PrivacyPolicy');
  await signIn(MARIAM);
  await advanceClock(1000);
  // The card always shows the account holder, even if another family member is the active patient.
  switchPatient(store.getState().userReducer.loggedInUser.userProfileList[1]!.resource);
  await advanceClock(0);
  // The pattern allows other text between the leading letters and the full name, and after it.
  expect(screen.getByRole('button', { name: /^MA.*Mariam Al Mazrouei/ })).toBeOnTheScreen();
  // Mariam has a record in the hospitals.
  expect(screen.getByRole('button', { name: 'Your hospital file' })).toBeOnTheScreen();

  await press('Insurance');
  expect(currentRoute()?.name).toBe('MyInsurance');
  // Comparing the whole filtered list proves that there was exactly one such event. A second
  // report of the same press would make the list longer and fail the test.
  expect(recordedEvents('appAnalytics').filter(({ args }) => args[0] === 'menu_click')).toEqual([
    expect.objectContaining({
      args: ['menu_click', expect.objectContaining({ clicked_menu: 'insurance', page_type: 'account page' })],
    }),
  ]);

  // The insurance screen is on top now, so the test has to return to the account page before it
  // can press another row.
  navigationRef.goBack();
  await advanceClock(500);
  await press('Privacy policy');
  // The address has to end with the language, so the page opens in the language of the app.
  expect(currentRoute()).toMatchObject({
    name: 'PrivacyPolicy',
    params: { title: 'Privacy policy', uri: expect.stringMatching(/^http.*privacy\?language=en$/) },
  });
});

test('without a network the user sees the stored page, or can try again if there is none', async () => {
  // Set before the page opens, so its first request fails while nothing is stored yet. That is the
  // only case in which the user sees the offline message.
  application.setOnline(false);
  await open('MySettings');
  expect(screen.getByText('You’re offline')).toBeOnTheScreen();
  application.setOnline(true);
  await press('Try again');
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: 'Settings' })).toBeOnTheScreen();

  // Removes the page but not the store, which still has the rows from the successful retry. The
  // second opening is offline too, so the rows it shows can only be the stored ones.
  await screen.unmount();
  application.setOnline(false);
  await open('MySettings');
  expect(screen.getByRole('button', { name: 'Settings' })).toBeOnTheScreen();
});

test.each([
  ['AE', ['Facebook', 'Instagram', 'Twitter', 'Youtube']],
  ['SA', ['Facebook', 'Instagram', 'Twitter', 'Tiktok', 'Snapchat']],
])('in %s the page links to these social networks: %s', async (country, networks) => {
  // The country is set before the page is rendered, so the first render already has the right
  // networks.
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  await open();
  const links = screen.getAllByRole('link').map(({ props }) => props.accessibilityLabel);
  // Keeps labels of one capitalised word, which drops links such as those with a space in their
  // name. The comparison also fixes the order of the networks.
  expect(links.filter(name => /^[A-Z][a-z]+$/.test(name))).toEqual(networks);
  await press('Facebook', 'link');
  // Checks the latest call alone, so calls from the other country's case make no difference.
  expect(openAddress).toHaveBeenLastCalledWith(expect.stringMatching(/follow\/facebook$/));
});

// The tests share one store, so a user who stayed signed in would turn the guest tests that follow
// into tests of a signed-in user.
afterEach(() => logoutProcess());
