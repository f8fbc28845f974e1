import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { currentRouteName } from '../../../testing/startRun';
import { App } from '@/app/start/App';
import { ensureGuestToken } from '@/server/session/guestToken';
import { persistor, store } from '@/base/store/handle';
import { showLoader } from '@/base/store/slices/commonUI';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { open } from './opened';
import { Opening } from './Opening';
import { skipSplash } from './skipSplash';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

// The first picture and the store read the same file.
jest.mock('react-native-mmkv', () => require('../../../testing/deviceFiles').storage);

/** What stands there for `ms` while the application is loading. Then that takes over. */
async function openFor(ms: number, meanwhile = async () => {}) {
  UserManager.getInstance().setSplashProcessed(false);
  const { rerender, unmount } = await render(<Opening opened={await open()} />);
  await advanceClock(ms);
  await meanwhile();
  await rerender(<App />);
  return unmount;
}

beforeEach(async () => {
  await startApplication();
  store.dispatch(set.setReduxCountryCode(null));
  store.dispatch(set.setReduxLanguageCode(null));
  store.dispatch(set.setOnboardingDisplayed(false));
  await persistor.flush();
  // No picture of the server's.
  await saveValueToAsyncStorage('currentGif', '');
});
afterEach(() => advanceClock(9000));

test('the time of the picture counts from its first sight', async () => {
  await openFor(2000, async () => void screen.getByText('Your health, close to home'));
  await advanceClock(300);
  expect(currentRouteName()).toBe('Splash');
  screen.getByText('Your health, close to home');
  await advanceClock(300);
  expect(currentRouteName()).toBe('LocaleSelectionScreen');
});

test('the country can be chosen before the application is there, which then sets it up', async () => {
  const choice = () => screen.getByRole('radio', { name: /UAE/ });
  await openFor(2600, () => userEvent.press(choice()));
  expect(choice()).toBeChecked();
  await waitFor(() => expect(currentRouteName()).toBe('OnBoarding'), { timeout: 4000 });
  expect(store.getState().userReducer).toMatchObject({ storedCountryCode: 'AE', storedLanguageCode: 'en' });
});

test('somebody who has chosen a market is asked nothing, and one who comes from a restart sees no picture', async () => {
  store.dispatch(set.setReduxCountryCode('AE'));
  store.dispatch(set.setReduxLanguageCode('en'));
  await persistor.flush();
  const leave = await openFor(4000, async () => void screen.getByText('Your health, close to home'));
  await advanceClock(9000);
  await leave();
  await saveValueToAsyncStorage('splashHidden', 'hide');
  await openFor(100, async () => expect(screen.queryByText('Your health, close to home')).toBeNull());
  await advanceClock(300);
  expect(currentRouteName()).toBe('OnBoarding');
});

test.each([
  ['there at once', undefined, 'OnBoarding'],
  ['left to the splash when a link has asked for another one', 'LoginSSO', 'Splash'],
] as const)('without a picture the first screen is %s', async (_, asked, expected) => {
  store.dispatch(set.setReduxCountryCode('AE'));
  store.dispatch(set.setReduxLanguageCode('en'));
  await saveValueToAsyncStorage('splashHidden', 'hide');
  const manager = UserManager.getInstance();
  manager.setSplashProcessed(false);
  manager.setIfNavigationFromDeeplink(asked ? { routeName: asked } : null);
  await ensureGuestToken();
  await open();
  await skipSplash();
  await render(<App />);
  expect(currentRouteName()).toBe(expected);
});

test('a restart in the middle of a wait, as for another language, leaves no loader over the next screen', async () => {
  store.dispatch(showLoader());
  await persistor.flush();
  await startApplication();
  expect(store.getState().app.CommonUIReducer.isFetching).toBe(false);
});
