/*
 * Runs the survey in the started application against a simulated gateway, and checks both what the
 * user sees and which answers the gateway has stored. Before each test the application starts and
 * a user signs in; `openSurvey` then renders the survey and moves the clock forward so that its
 * requests can finish. The cases at the end call `getFollowUpPage` directly, without rendering.
 */
import { screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { logoutProcess } from '@/server/session/logout';
import { openSession, startApplication } from '../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { getFollowUpPage } from '../logic/survey';
import { NPS } from './NPS';
import { NPS_SHOW_FROM } from './rules';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await signInKhalid();
});

async function signInKhalid() {
  await openSession('501000007');
  const khalid = { ...emptyLoggedInUser, userId: '9715010000070' };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(khalid));
}

async function openSurvey(orderId = '500005', eventName: string = NPS_SHOW_FROM.AT_VIDEO_APP_BOOKED_NATIVE) {
  const Booked = () => <NPS orderId={orderId} eventName={eventName} />;
  await renderScreens([{ name: 'home', component: Booked }]);
  // `fetchSurvey` makes two requests in turn, the check and then the pages, before anything can
  // appear.
  await advanceClock(500);
}
const getStoredAnswers = () =>
  application.gateway.state.surveyAnswers.map(({ eventId, answers }) => [eventId, answers]);

test('a user who gives a low score is asked what could be better, and no answer is lost without a network', async () => {
  await openSurvey();
  await press('Submit');
  expect(screen.getByText('Choose a number from 1 to 10')).toBeOnTheScreen();

  await press('7', 'radio');
  // The second score replaces the first, so only 4 is stored and the page `upTo6` follows.
  await press('4', 'radio');
  await press('The price', 'checkbox');
  await press('Booking', 'checkbox');
  // The first submit fails and the survey stays open with its answers, so the second can send both
  // pages.
  application.setOnline(false);
  await press('Submit');
  await advanceClock(500);
  application.setOnline(true);
  await press('Submit');
  await advanceClock(1000);
  expect(getStoredAnswers()).toEqual([
    ['score', [{ questionId: 'score.0', answer: 4 }]],
    [
      'upTo6',
      [
        { questionId: 'upTo6.0', answer: 'The price,Booking' },
        { questionId: 'upTo6.1', answer: null },
      ],
    ],
  ]);
  expect(screen.queryByText('Would you recommend us?')).toBeNull();

  // The remount resets `isFinished`, so the survey stays closed only if `fetchSurvey` returns
  // nothing for an order that was answered.
  await screen.unmount();
  await openSurvey();
  expect(screen.queryByText('Would you recommend us?')).toBeNull();
});

test('a stored page isn’t sent again, and pages with the same question numbers don’t mix their answers', async () => {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const answer = await originalFetch(address, init);
    if (!String(address).includes('/v1/survey/')) return answer;
    const text = await answer.text();
    // Every question gets the id 1, so only the page tells the keys `score 1` and `upTo8 1` apart.
    // Without it, 2 stars would overwrite the score of 8.
    return Response.json(JSON.parse(text.replace(/"questionId":"[^"]*"/g, '"questionId":"1"')));
  };
  await openSurvey();
  globalThis.fetch = originalFetch;
  await press('8', 'radio');
  await press('2 stars', 'radio');
  const path = 'nps-service/v1/survey';
  // One of the two parallel requests fails. The other page is still stored, and the next submit
  // sends just the one that failed.
  application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Submit');
  await advanceClock(500);
  const [first] = getStoredAnswers();
  expect(getStoredAnswers()).toEqual([first]);
  await press('Submit');
  await advanceClock(1000);
  // Sorted, because the order of the pages depends on which request failed.
  expect(getStoredAnswers().toSorted()).toEqual([
    ['score', [{ questionId: '1', answer: 8 }]],
    ['upTo8', [{ questionId: '1', answer: 2 }]],
  ]);
});

test('a very satisfied user can rate the app in the store, and the score counts without this rating too', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  // `openAppStore` reads the address from the configuration and does nothing without it, so the
  // configuration must be loaded first.
  await settleWithClock(sendRequest(getAppConfig));
  await openSurvey();
  await press('10', 'radio');
  expect(screen.getByText('Would you like to rate us in the app store?')).toBeOnTheScreen();
  await press('Submit');
  await advanceClock(1000);
  expect(openURL).toHaveBeenCalledWith(expect.stringContaining('/pages/store'));

  await screen.unmount();
  await openSurvey('500010');
  await press('9', 'radio');
  await press('Not now');
  await advanceClock(1000);
  // Still the one call from the first order: skipping sends the score but doesn't open the store.
  expect(openURL).toHaveBeenCalledTimes(1);
  expect(getStoredAnswers()).toContainEqual(['score', [{ questionId: 'score.0', answer: 9 }]]);
});

test('a user who skips the survey is asked again in the next session, but not before', async () => {
  await openSurvey('500015');
  await press('Skip');
  await screen.unmount();
  await openSurvey('500015');
  expect(screen.queryByText('Would you recommend us?')).toBeNull();
  await screen.unmount();
  // Skipped orders are kept in a module variable that survives unmounting; the end of the session
  // clears it.
  await logoutProcess();
  await signInKhalid();
  await openSurvey('500015');
  expect(screen.getByText('Would you recommend us?')).toBeOnTheScreen();
});

test.each([
  [NPS_SHOW_FROM.AE_ORDER_DELIVERED_NATIVE, 1],
  [NPS_SHOW_FROM.AT_VIDEO_APP_BOOKED_NATIVE, 0],
])('in Saudi Arabia the event %s opens %i surveys', async (eventName, count) => {
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await openSurvey('500020', eventName);
  expect(screen.queryAllByText('Would you recommend us?')).toHaveLength(count);
});

const createPage = (eventId: string) => ({
  eventId,
  questions: [{ questionId: '5', questionType: 'NUMBER' }],
});
/**
 * The default `questionId` is that of `createPage`, since nodes of other questions are passed
 * over.
 */
const createNode = (eventId: string, relation: string, value: string | number, questionId = '5') => ({
  questionId,
  config: { relation, value },
  event: createPage(eventId),
});
// With a score of 4, both `a` (4 > 3) and `b` (4 > 2) match in the first case, and their order
// decides. In the second, 4 > 9 is false but isn't evaluated, and the child's 4 = 4 counts.
test.each([
  ['the first page whose condition is fulfilled', [createNode('a', '>', 3), createNode('b', '>', '2')], 'a'],
  [
    'a page in a group, whose own condition is ignored',
    [{ ...createNode('a', '>', 9), children: [createNode('b', '=', 4)] }],
    'b',
  ],
  ['no page that belongs to another question', [createNode('a', '>', 3, '6')], undefined],
  ['no page if there are no follow-up pages', undefined, undefined],
])('the page after a score of 4: %s', (_, children, eventId) => {
  expect(getFollowUpPage({ event: createPage('first'), children }, 4)?.eventId).toBe(eventId);
});
