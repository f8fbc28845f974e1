/*
 * Tests the health feed on the home page, and the cards that invite users to their health profile,
 * against a simulated server. One application serves all tests, so each begins with a sign-out, a
 * reset gateway and an empty list of sent requests. A test usually renders the page as a guest and
 * then signs in, which makes the feed load. Which cards can be pressed depends on the routes
 * passed to openPage.
 */
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { DONT_KNOW } from '@/base/constants/health';
import { navigationRef } from '@/base/navigation/ref';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { nextBookingPatientId } from '@/base/store/patient';
import { WidgetsContainer } from '@/features/content/components/WidgetsContainer';
import { switchPatient } from '@/features/person/data/family';
import { connectivity } from '@/platform/connectivity';
import { deviceEvents } from '@/platform/events';
import { HealthCareRedirection } from '@/server/links/healthProfile/links';
import type { DeepLinkParams } from '@/server/links/opener';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { emitBanner } from '../logic/healthProfileChanges';
import { pressureText } from '../logic/pressureText';
import { ConsultTouchPoint } from './ConsultTouchPoint';
import { SummaryCard } from './SummaryCard';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/** One account has a complete health profile, the other one only a single reading. */
const [COMPLETE, INCOMPLETE] = ['501000000', '501000020'];
const block = { __component: 'block.health-feed', isFromCms: true, backgroundColor: null } as const;
const Page = () => <WidgetsContainer data={block} identifier="zeko" />;
/**
 * An empty screen that openPage uses for each additional route, whatever its name.
 */
const HealthProfileLandingPage = () => null;
/**
 * Sign-in and feed take several requests, for which the library's default of one second can be too
 * short.
 */
const waitOptions = { timeout: 8000 };

let application: Awaited<ReturnType<typeof startApplication>>;
const countFeedRequests = () => application.sent.filter(address => address.includes('/feed/')).length;

/**
 * Renders the home page with a fresh guest token. The names given here decide which targets exist
 * in the app: a card whose screen is missing can't be opened.
 */
async function openPage(...others: string[]) {
  await ensureGuestToken({ renew: true });
  await renderScreens([
    { name: 'TabBar', component: Page },
    ...others.map(name => ({ name, component: HealthProfileLandingPage })),
  ] as never);
}

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  // Signs out before the gateway is reset, and clears the list last, so that the requests of the
  // sign-out aren't counted in the test.
  await logoutProcess();
  application.gateway.reset();
  // Empties the array in place. A new array would leave the recording side writing to the old one.
  application.sent.length = 0;
});

test('a patient sees the latest readings, and new ones as soon as they exist', async () => {
  await openPage('BloodPressureDetails');
  await advanceClock(500);
  // A guest has no readings, so the page must not even ask for a feed.
  expect(countFeedRequests()).toBe(0);

  await signIn(COMPLETE);
  expect(await screen.findByText(pressureText(118, 76), {}, waitOptions)).toBeOnTheScreen();
  expect(screen.getByText('From the hospital')).toBeOnTheScreen();
  // Counted at this point because the sign-in has already caused requests. The event must add
  // exactly one.
  const before = countFeedRequests();
  await act(async () => deviceEvents.emit('UpdateFeed'));
  await waitFor(() => expect(countFeedRequests()).toBe(before + 1), waitOptions);

  // When a hospital adds a reading, nobody tells the page.
  const { bloodPressure } = application.gateway.state.healthProfiles['9715010000000']!;
  // The current time makes this the newest reading, so the feed has to prefer it to 118/76.
  const timestamp = new Date().toISOString();
  bloodPressure.push({ systolic: 185, diastolic: 121, timestamp, syncStatus: true });
  await act(async () => navigationRef.navigate('BloodPressureDetails'));
  await act(async () => navigationRef.goBack());
  expect(await screen.findByText(pressureText(185, 121), {}, waitOptions)).toBeOnTheScreen();
});

test('a feed that failed to load appears when the user returns to the page, or when the network returns', async () => {
  // Collects the callbacks of everyone who watches the connection, so that the test can announce a
  // change itself. Unsubscribing removes a callback, as with the real module.
  const reports = new Set<() => void>();
  jest.spyOn(connectivity, 'watch').mockImplementation(report => {
    reports.add(report);
    return () => void reports.delete(report);
  });
  const isConnected = jest.spyOn(connectivity, 'isConnected');
  const reconnect = async () => {
    // Goes offline before it goes online, because the return of the network is a change from one
    // to the other. A report of "online" alone might look like no change.
    for (const isOnline of [false, true]) {
      isConnected.mockReturnValue(isOnline);
      await act(async () => reports.forEach(report => report()));
    }
  };
  const returnToPage = async () => {
    await act(async () => navigationRef.navigate('BloodPressureDetails'));
    await act(async () => navigationRef.goBack());
  };
  // Each way to retry starts from a sign-out and a failed first load, so the second round can't
  // profit from the feed of the first.
  for (const retry of [returnToPage, reconnect]) {
    await logoutProcess();
    await openPage('BloodPressureDetails');
    // Queued before the sign-in, which triggers the first request for the feed. With times: 1 the
    // retry succeeds.
    application.gateway.simulatedFailures.push({
      path: '/feed/',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 0,
    });
    await signIn(COMPLETE);
    // Lets the failed request finish. Otherwise the missing reading would only prove that the
    // answer is still on its way.
    await advanceClock(2000);
    expect(screen.queryByText(pressureText(118, 76))).toBeNull();
    await retry();
    expect(await screen.findByText(pressureText(118, 76), {}, waitOptions)).toBeOnTheScreen();
  }
  // Gives the real connectivity functions back to the tests that follow.
  jest.restoreAllMocks();
});

test('the home page marks a dangerous reading', async () => {
  const { glucoseLevel } = application.gateway.state.healthProfiles['9715010000000']!;
  glucoseLevel.rbs.push({ value: 62, timestamp: new Date().toISOString(), syncStatus: false });
  await openPage('GlucoseDetails');
  await signIn(COMPLETE);
  expect(
    await screen.findByRole('button', { name: /^Random blood sugar.*62.*Low/ }, waitOptions),
  ).toBeOnTheScreen();
});

test('the home page judges a blood sugar in mmol/L by its unit', async () => {
  const originalFetch = globalThis.fetch;
  // Passes all requests on and rewrites only answers for the feed. Reading the body with json()
  // uses it up, so a new response has to be built.
  globalThis.fetch = async (address, init) => {
    const answer = await originalFetch(address, init);
    if (!String(address).includes('/feed/')) return answer;
    const { body } = await answer.json();
    // 17.2 mmol/L is about 310 mg/dL and far too high, but the bare number taken as mg/dL would be
    // far too low. The fasting value of 5.5 is about 99 mg/dL and must get no mark at all.
    const card = { kind: 'RBS', type: 'RANDOM', title: 'Random', value: '17.2', unit: 'mmol/L' };
    const healthy = { ...card, kind: 'FBS', type: 'FASTING', title: 'Fasting', value: '5.5' };
    body.data.cards = [card, healthy];
    return Response.json({ body });
  };
  await openPage('GlucoseDetails');
  await signIn(COMPLETE);
  const high = await screen.findByRole('button', { name: /^Random/ }, waitOptions);
  // Restored as soon as the cards are there, so that the replaced function doesn't reach other
  // tests.
  globalThis.fetch = originalFetch;
  expect(high).toHaveAccessibleName(/17.2.*Very high/);
  expect(screen.getByRole('button', { name: /^Fasting/ })).not.toHaveAccessibleName(/low|high/i);
});

test('a card and a link open the readings of the account holder, even if another family member was active', async () => {
  await openPage('BloodPressureDetails');
  await signIn('501000040');
  const getActiveId = () => application.store.getState().userReducer.loggedInUser.selectedUser.userId;
  // The account holder is the first entry of the list, so this takes the second one.
  const [, mother] = application.store.getState().userReducer.loggedInUser.userProfileList;
  await act(async () => switchPatient(mother!.resource));
  await userEvent.press(await screen.findByRole('button', { name: /118\/76/ }, waitOptions));
  expect(navigationRef.getCurrentRoute()?.name).toBe('BloodPressureDetails');
  expect(getActiveId()).toBe('9715010000400');
  // The patient chosen for bookings stays the same.
  expect(nextBookingPatientId(application.store.getState())).toBe(mother!.resource.id);

  // The card has made the account holder active, so the mother is chosen again. Otherwise the link
  // would have nothing to change.
  await act(async () => switchPatient(mother!.resource));
  await act(() => HealthCareRedirection.HEALTH_PROFILE_BP_DETAIL_PAGE!({} as DeepLinkParams));
  expect(getActiveId()).toBe('9715010000400');
});

test('a user who has hardly begun a health profile is invited to it, if the app has a screen for it', async () => {
  await openPage('HealthProfileLandingPage');
  await signIn(INCOMPLETE);
  await userEvent.press(await screen.findByRole('button', { name: /^New to Health Profile/ }, waitOptions));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'HealthProfileLandingPage',
    params: { isFromFeed: true, summary: expect.arrayContaining([{ item: 'BLOOD_GROUP', data: null }]) },
  });
});

test('an invitation from the service is the only one, and a card without a type is left out', async () => {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const answer = await originalFetch(address, init);
    if (!String(address).includes('/feed/')) return answer;
    const { body } = await answer.json();
    const invitation = { kind: 'NHP', type: 'NEW HEALTH PROFILE', title: 'New to Health Profile' };
    // This card has no type and must disappear. The user's profile is nearly empty, so the app
    // would add an invitation of its own; it must notice the one from the service.
    body.data.cards = [{ kind: 'BP', title: 'Blood pressure', value: '118/76' }, invitation];
    return Response.json({ body });
  };
  await openPage('HealthProfileLandingPage');
  await signIn(INCOMPLETE);
  const invitations = await screen.findAllByRole('button', { name: /^New to Health Profile/ }, waitOptions);
  globalThis.fetch = originalFetch;
  expect(invitations).toHaveLength(1);
  expect(screen.queryByText('Blood pressure')).toBeNull();
});

test('without a screen for the health profile, users aren’t invited to it', async () => {
  await openPage();
  await signIn(INCOMPLETE);
  // Waits for the reading first, which proves that the feed has arrived. The reading isn't a
  // button either, as its details screen isn't registered.
  expect(await screen.findByText(pressureText(124, 80), {}, waitOptions)).toBeOnTheScreen();
  expect(screen.queryByRole('button')).toBeNull();
});

test('after their own visit users are invited until their health profile is complete, but never after a relative’s visit', async () => {
  // Renders one card for the account holder and one for somebody else. As findByText fails on more
  // than one match, finding the title also proves that the relative's card is hidden.
  const Visits = () =>
    ['9715010000200', 'a relative'].map(id => <ConsultTouchPoint key={id} patientId={id} />);
  await renderScreens([
    { name: 'TabBar', component: Visits },
    { name: 'HealthProfileDashboard', component: HealthProfileLandingPage },
  ] as never);
  await signIn(INCOMPLETE);
  await screen.findByText('Begin your health profile', {}, waitOptions);
  const { healthProfiles } = application.gateway.state;
  // Gives the user the complete profile of the other account. The app learns of it through
  // emitBanner, since nothing else tells it to read the summary again.
  healthProfiles['9715010000200'] = healthProfiles['9715010000000']!;
  await act(async () => emitBanner());
  await waitFor(() => expect(screen.queryByRole('button')).toBeNull(), waitOptions);
});

test('a blood group is shown as far as it is known', async () => {
  // A known group with its rhesus factor, a group without one, and no known group. The last must
  // produce no text, so three cards give two results.
  const bloodGroups = [
    ['A', '+'],
    ['B', DONT_KNOW],
    [DONT_KNOW, null],
  ];
  const Cards = () =>
    bloodGroups.map(([bloodGroup, rhesusFactor]) => (
      <SummaryCard key={bloodGroup} summary={[{ item: 'BLOOD_GROUP', data: { bloodGroup, rhesusFactor } }]} />
    ));
  await renderScreens([{ name: 'TabBar', component: Cards }] as never);
  const texts = screen.getAllByText(/^[AB]\W*$/).map(({ props }) => props.children);
  // The invisible left-to-right mark after the plus sign keeps the sign behind the letter in
  // right-to-left text.
  expect(texts).toEqual(['A+\u200E', 'B']);
  expect(screen.queryByText(new RegExp(DONT_KNOW))).toBeNull();
});

test('if the account holder is a child, their weight isn’t judged by the limits for adults', async () => {
  // 34 kg at 1.40 m gives 34 / 1.96, about 17.3. For an adult this is below the usual limit of
  // 18.5, for a child of ten it is nothing unusual.
  const summary = [{ item: 'BODY_MEASUREMENT' as const, data: { height: 140, weight: 34, bmi: 17.3 } }];
  const Card = () => <SummaryCard summary={summary} />;
  await renderScreens([{ name: 'TabBar', component: Card }] as never);
  await signIn(COMPLETE);
  const index = () => screen.queryByText('Body mass index');
  // The index has to appear for the adult account holder first. Without this step, its absence
  // later would prove nothing.
  await waitFor(() => expect(index()).toBeOnTheScreen());
  const { userId, userProfileList } = application.store.getState().userReducer.loggedInUser;
  const [holder, ...others] = userProfileList;
  const birthDate = `${new Date().getFullYear() - 10}-01-01`;
  // Builds new objects instead of changing the stored ones, so that the selector notices a
  // different account holder and the card renders again.
  const child = { ...holder!, resource: { ...holder!.resource, birthDate } };
  await act(async () => changeLoggedInUser(userId, { userProfileList: [child, ...others] }));
  expect(index()).toBeNull();
  expect(screen.getByText('34 kg')).toBeOnTheScreen();
});
