import { screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { NPS_SHOW_FROM } from './rules';
import { store } from '@/base/store/handle';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/wrapper';
import { logoutProcess } from '@/server/session/logout';
import { openSession, startApplication } from '../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/person';
import { drawScreens } from '../../../../testing/screens';
import { followUp } from '../logic/survey';
import { NPS } from './NPS';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await begin();
});

async function begin() {
  await openSession('501000007');
  const khalid = { ...emptyLoggedInUser, userId: '9715010000070' };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(khalid));
}

async function openSurvey(orderId = '500005', eventName: string = NPS_SHOW_FROM.AT_VIDEO_APP_BOOKED_NATIVE) {
  const Booked = () => <NPS orderId={orderId} eventName={eventName} />;
  await drawScreens([{ name: 'home', component: Booked }]);
  await advanceClock(500);
}
const said = () => application.gateway.state.surveyAnswers.map(({ eventId, answers }) => [eventId, answers]);

test('a low score leads to what could be better, and nothing is lost when it can’t be sent', async () => {
  await openSurvey();
  await press('Submit');
  expect(screen.getByText('Choose a number from 1 to 10')).toBeOnTheScreen();

  await press('7', 'radio');
  await press('4', 'radio');
  await press('The price', 'checkbox');
  await press('Booking', 'checkbox');
  application.setOnline(false);
  await press('Submit');
  await advanceClock(500);
  application.setOnline(true);
  await press('Submit');
  await advanceClock(1000);
  expect(said()).toEqual([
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

  await screen.unmount();
  await openSurvey();
  expect(screen.queryByText('Would you recommend us?')).toBeNull();
});

test('a page that was saved isn’t sent again, and pages that number their questions alike keep apart', async () => {
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const answer = await real(address, init);
    if (!String(address).includes('/v1/survey/')) return answer;
    const written = await answer.text();
    return Response.json(JSON.parse(written.replace(/"questionId":"[^"]*"/g, '"questionId":"1"')));
  };
  await openSurvey();
  globalThis.fetch = real;
  await press('8', 'radio');
  await press('2 stars', 'radio');
  const path = 'nps-service/v1/survey';
  application.gateway.troubles.push({ path, mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Submit');
  await advanceClock(500);
  const [first] = said();
  expect(said()).toEqual([first]);
  await press('Submit');
  await advanceClock(1000);
  expect(said().toSorted()).toEqual([
    ['score', [{ questionId: '1', answer: 8 }]],
    ['upTo8', [{ questionId: '1', answer: 2 }]],
  ]);
});

test('who is very satisfied comes to the store, and a score counts without that too', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await settleWithClock(sendRequest(getAppConfig));
  await openSurvey();
  await press('10', 'radio');
  expect(screen.getByText('Would you like to rate us in the app store?')).toBeOnTheScreen();
  await press('Submit');
  await advanceClock(1000);
  expect(open).toHaveBeenCalledWith(expect.stringContaining('/pages/store'));

  await screen.unmount();
  await openSurvey('500010');
  await press('9', 'radio');
  await press('Not now');
  await advanceClock(1000);
  expect(open).toHaveBeenCalledTimes(1);
  expect(said()).toContainEqual(['score', [{ questionId: 'score.0', answer: 9 }]]);
});

test('who doesn’t want to say anything is asked again in the next session, and not before', async () => {
  await openSurvey('500015');
  await press('Skip');
  await screen.unmount();
  await openSurvey('500015');
  expect(screen.queryByText('Would you recommend us?')).toBeNull();
  await screen.unmount();
  await logoutProcess();
  await begin();
  await openSurvey('500015');
  expect(screen.getByText('Would you recommend us?')).toBeOnTheScreen();
});

test.each([
  [NPS_SHOW_FROM.AE_ORDER_DELIVERED_NATIVE, 1],
  [NPS_SHOW_FROM.AT_VIDEO_APP_BOOKED_NATIVE, 0],
])('in Saudi Arabia %s is followed by %i surveys', async (eventName, count) => {
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await openSurvey('500020', eventName);
  expect(screen.queryAllByText('Would you recommend us?')).toHaveLength(count);
});

const page = (eventId: string) => ({ eventId, questions: [{ questionId: '5', questionType: 'NUMBER' }] });
const leaf = (eventId: string, relation: string, value: string | number, questionId = '5') => ({
  questionId,
  config: { relation, value },
  event: page(eventId),
});
test.each([
  ['the first that fits', [leaf('a', '>', 3), leaf('b', '>', '2')], 'a'],
  [
    'one in a group, whatever the group asks for',
    [{ ...leaf('a', '>', 9), children: [leaf('b', '=', 4)] }],
    'b',
  ],
  ['none of another question', [leaf('a', '>', 3, '6')], undefined],
  ['none without follow-ups', undefined, undefined],
])('the page after a score of 4: %s', (_, children, eventId) => {
  expect(followUp({ event: page('first'), children }, 4)?.eventId).toBe(eventId);
});
