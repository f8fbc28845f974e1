/*
 * Tests the pharmacy screen inside a navigator, against a simulated gateway and with a clock that
 * the tests advance themselves. Before each test the application starts anew as a guest with the
 * flags of the Emirates. Tests that need an account open the screen, sign in, unmount it and open
 * it again, so that the second opening loads the data of a signed-in user. Results are read from
 * the page, the store, the recorded analytics events and the list of sent requests.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import type { BusinessUnitEntry } from '@/features/content/logic/businessUnits';
import { switchPatient } from '@/features/person/data/family';
import { storeProfile } from '@/features/person/data/profileList';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { deviceEvents } from '@/platform/events';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { homeScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  // The defaults are set first, and the flags are then fetched for the same country, so each test
  // begins with the same configuration whatever an earlier one changed.
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  await fetchFlagsFor('phone-1', 'AE');
  // Drops the requests made during the setup, so that wasRequested reports just those of the
  // screen under test.
  application.sent.length = 0;
});

const pharmacy = homeScreens.filter(({ name }) => name === 'Pharmacy');
/**
 * The pharmacy comes first in the list and is therefore the page that opens. The other home
 * screens stay available as targets for navigation.
 */
const open = (params = {}) =>
  renderScreens([
    { ...pharmacy[0]!, initialParams: params },
    ...homeScreens.filter(({ name }) => name !== 'Pharmacy'),
    { name: 'CDMInstantGPCheckout', component: OtherScreen },
  ] as never);
const OtherScreen = () => null;
/**
 * Matches a part of the logged line, so a test can name a service or a path without the full
 * address.
 */
const wasRequested = (part: string) => application.sent.some(line => line.includes(part));

test('a guest can shop without requests for personal data, and can open other business units on the same screen', async () => {
  await open();
  await advanceClock(1500);
  expect(screen.getByRole('link', { name: 'Vitamins' })).toBeOnTheScreen();
  expect(screen.getByRole('tab', { name: 'Pharmacy' })).toBeSelected();
  // The first two parts belong to personal data and must be absent. The third proves that requests
  // are logged at all, without which the two false values would mean little.
  expect(['tavrin-his', 'orders', 'deals'].map(wasRequested)).toEqual([false, false, true]);

  await fireEvent.press(screen.getByRole('tab', { name: 'Doctors' }));
  await advanceClock(1500);
  expect(screen.getByRole('link', { name: 'Cardiology' })).toBeOnTheScreen();
  expect(screen.getByRole('tab', { name: 'Doctors' })).toBeSelected();
  // The content and the selected tab have changed, but the route hasn't: the unit was opened
  // inside the pharmacy screen.
  expect(navigationRef.getCurrentRoute()?.name).toBe('Pharmacy');

  await fireEvent.press(screen.getByRole('tab', { name: 'Pharmacy' }));
  await advanceClock(1500);
  await fireEvent.press(screen.getAllByRole('button', { name: /^Add / })[0]!);
  await advanceClock(1500);
  // Takes the latest matching event. Its page names must be those of the pharmacy, although the
  // doctors' page was open in between.
  const added = recordedEvents('appAnalytics').findLast(({ args }) => args[0] === 'add_to_cart');
  expect(added?.args[1]).toMatchObject({ screen_name: 'epharmacy homepage', page_type: 'homepage' });
});

test('the pharmacy shows its own page again after a link to it, and its own unit after another screen', async () => {
  const { flags } = application.gateway.state;
  const { navigation_component: units } = flags.app_common!.value as {
    navigation_component: BusinessUnitEntry[];
  };
  // The pressed unit is selected only if the flag doesn't say whether it opens a new page.
  const care = { ...units.find(({ title }) => title === 'Care at home'), newPage: undefined };
  // Three units are enough here: the first two stay as they are, and the third is the copy without
  // newPage.
  flags.app_common!.value = { navigation_component: [units[0], units[1], care] };
  await fetchFlagsFor('phone-1', 'AE');
  await open();
  await advanceClock(1500);
  await fireEvent.press(screen.getByRole('tab', { name: 'Care at home' }));
  expect(screen.getByRole('tab', { name: 'Care at home' })).toBeSelected();
  await act(() => navigationRef.navigate('CDMInstantGPCheckout' as never));
  await act(() => navigationRef.goBack());
  // Returning from another screen selects the pharmacy's tab again, although Care at home was
  // selected on leaving.
  expect(screen.getByRole('tab', { name: 'Pharmacy' })).toBeSelected();

  await fireEvent.press(screen.getByRole('tab', { name: 'Doctors' }));
  await advanceClock(1500);
  // Makes sure that the pharmacy's content is really gone, so that finding it after the event
  // proves a switch back.
  expect(screen.queryByRole('link', { name: 'Vitamins' })).toBeNull();
  await act(() => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1500);
  expect(screen.getByRole('link', { name: 'Vitamins' })).toBeOnTheScreen();
  expect(screen.getByRole('tab', { name: 'Pharmacy' })).toBeSelected();
});

test('the pharmacy updates the account holder’s data, stores a referral code, and asks about the last order', async () => {
  await open({ referrerCode: 'SARA10' });
  await signIn('501000007');
  await screen.unmount();
  // A function, because the name has to be read from the store after the update and not when the
  // test defines it.
  const name = () => store.getState().userReducer.loggedInUser.name;
  // Changes the name on the server after the sign-in. The store can get the new one only by
  // loading the patient again.
  application.gateway.state.patients['9715010000070']!.name = [{ text: 'Khalid Al Amiri' }];
  await open({ referrerCode: 'SARA10' });
  await advanceClock(1500);
  expect(name()).toBe('Khalid Al Amiri');
  expect(UserManager.getInstance().values).toMatchObject({
    referrerCode: 'SARA10',
    shouldHitCouponApiOnReferral: true,
  });
  expect(screen.getByRole('button', { name: 'Submit' })).toBeOnTheScreen();
});

test('if the user selects or adds a family member while the pharmacy loads the account holder, both changes stay', async () => {
  await open();
  await signIn('501000007');
  await screen.unmount();
  // Delays one answer for the patient by 3000 ms. The changes below happen in that gap, and
  // advancing the clock by 5000 ms lets the late answer arrive before the checks.
  application.gateway.simulatedFailures.push({
    path: 'Patient',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 3000,
  });
  await open();
  // Skips the first two profiles and takes the third, which differs from the account holder.
  const [, , son] = store.getState().userReducer.loggedInUser.userProfileList;
  switchPatient(son!.resource);
  storeProfile({ ...son!.resource, id: 'new' });
  await advanceClock(5000);
  // The late answer must update the account holder without replacing the selection or the list:
  // the son stays selected and the new profile stays last.
  const { selectedUser, userProfileList } = store.getState().userReducer.loggedInUser;
  expect(selectedUser.userId).toBe(son!.resource.id);
  expect(userProfileList.at(-1)!.resource.id).toBe('new');
});

test('a member of the care programme who wants to see a doctor now gets the programme’s own checkout', async () => {
  await open();
  await signIn('501000010');
  await screen.unmount();
  await open();
  await advanceClock(2500);
  await fireEvent.press(screen.getByRole('tab', { name: 'A doctor now' }));
  // Compares just the listed parameters, so the route may carry others.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'CDMInstantGPCheckout',
    params: { instantGP: true, newCDMUser: false },
  });
});
