/*
 * Checks which changes to the stored user data in another browser window make this one restart.
 * Each case captures the listener that `syncWithOtherWindows` registers and calls it by hand with
 * this window's own state plus one changed field, so nothing else differs.
 */
import { persistor, store } from '@/base/store/store';
import { restartApplication } from '@/platform/restart';
import { startApplication } from '../../../testing/application';
import { syncWithOtherWindows } from './otherWindows';

jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(),
}));

test.each([
  ['has another user', true, { loggedInUser: { userId: 'somebody' } }],
  ['is in another market', true, { storedCountryCode: 'SA' }],
  ['has another language', true, { storedLanguageCode: 'ar' }],
  ['has shown the slides', false, { isOnboardingDisplayed: true }],
])('if another window %s, this window starts again: %s', async (_, isRestarted, change) => {
  await startApplication();
  const onOtherWindowChange = jest.spyOn(persistor, 'onOtherWindowChange');
  syncWithOtherWindows();
  const [changeOtherWindow] = onOtherWindowChange.mock.lastCall!;
  // The cases share this mock, so calls from before the change must not count.
  jest.mocked(restartApplication).mockClear();
  changeOtherWindow('userReducer', { ...store.getState().userReducer, ...change });
  expect(restartApplication).toHaveBeenCalledTimes(isRestarted ? 1 : 0);
});
