import { startApplication } from '../../../../testing/application';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { deviceEvents } from '@/platform/events';
import { ensureGuestToken } from '@/server/session/guestToken';
import { deliverTo } from './deliverTo';

const [downtown, marina, abuDhabi] = ['25.1972,55.2744', '25.0800,55.1400', '24.4500,54.3800'];

beforeEach(async () => {
  await startApplication();
  await ensureGuestToken();
});

test.each([
  ['somebody signed in moves to another zone', '9715010000000', abuDhabi, [{}]],
  ['somebody signed in stays in theirs', '9715010000000', marina, []],
  ['a guest moves', '', abuDhabi, []],
])('outside pages hear of a new delivery zone: %s', async (_, userId, latLong, expected) => {
  const { loggedInUser } = store.getState().userReducer;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...loggedInUser, userId }));
  await deliverTo({ latLong: downtown });
  const told: object[] = [];
  const stop = deviceEvents.on('OnUserAddressChange', news => told.push(news));
  await deliverTo({ latLong });
  stop();
  expect(told).toEqual(expected);
});
