import { startApplication } from '../../../testing/application';
import { persistor, store } from '@/base/store/handle';
import { restartApplication } from '@/platform/restart';
import { followOtherWindows } from './otherWindows';

jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(),
}));

test.each([
  ['has another person in it', true, { loggedInUser: { userId: 'somebody' } }],
  ['is in another market', true, { storedCountryCode: 'SA' }],
  ['speaks another language', true, { storedLanguageCode: 'ar' }],
  ['has shown the slides', false, { isOnboardingDisplayed: true }],
])('another window %s, and this one starts anew: %s', async (_, isRestartDue, change) => {
  await startApplication();
  const follow = jest.spyOn(persistor, 'onOutsideChange');
  followOtherWindows();
  const [tell] = follow.mock.lastCall!;
  jest.mocked(restartApplication).mockClear();
  tell('userReducer', { ...store.getState().userReducer, ...change });
  expect(restartApplication).toHaveBeenCalledTimes(isRestartDue ? 1 : 0);
});
