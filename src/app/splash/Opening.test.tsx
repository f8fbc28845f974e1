/*
 * Plays a start of the app on a controlled clock, from the opening to the screen after it. What is
 * stored on the device decides the course, so the tests write it first and then call startAfter,
 * or go through createOpeningState and skipSplash themselves. createOpeningState reads the country
 * and the language from the stored file and not from the store, so startAfter shows a dispatched
 * choice in the opening only after a flush.
 */
import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { App } from '@/app/start/App';
import { saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { UserManager } from '@/base/store/singletons/userManager';
import { showLoader } from '@/base/store/slices/commonUI';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { persistor, store } from '@/base/store/store';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { currentRouteName } from '../../../testing/startRun';
import { Opening } from './Opening';
import { createOpeningState } from './openingState';
import { skipSplash } from './skipSplash';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

// The splash picture and the store read the same file.
jest.mock('react-native-mmkv', () => require('../../../testing/deviceFiles').storage);

/** Shows the opening for `loadingMs`, while the app is loading, and then the app. */
async function startAfter(loadingMs: number, meanwhile = async () => {}) {
  UserManager.getInstance().setSplashProcessed(false);
  // createOpeningState sets startedAt, so the loading time below counts towards the duration of
  // the picture. The later rerender replaces the opening in the same tree, and the splash screen
  // takes over its state.
  const { rerender, unmount } = await render(<Opening openingState={await createOpeningState()} />);
  await advanceClock(loadingMs);
  await meanwhile();
  await rerender(<App />);
  return unmount;
}

// Each test begins like a new installation, without a country or a language. With both of them
// stored, Opening wouldn't load the first question.
beforeEach(async () => {
  await startApplication();
  store.dispatch(set.setReduxCountryCode(null));
  store.dispatch(set.setReduxLanguageCode(null));
  store.dispatch(set.setOnboardingDisplayed(false));
  await persistor.flush();
  // The server has no picture.
  await saveValueToAsyncStorage('currentGif', '');
});
afterEach(() => advanceClock(9000));

// The default duration is 2500 ms. After 2000 + 300 = 2300 ms the picture is still there, and
// after 2600 ms it has gone. If the splash screen counted from its own start, only 600 ms would
// have passed.
test('the time of the picture includes the time while the app is loading', async () => {
  await startAfter(2000, async () => void screen.getByText('Your health, close to home'));
  await advanceClock(300);
  expect(currentRouteName()).toBe('Splash');
  screen.getByText('Your health, close to home');
  await advanceClock(300);
  expect(currentRouteName()).toBe('LocaleSelectionScreen');
});

test('a user chooses the country before the app is loaded, and the app uses it', async () => {
  // The radio button is looked up again at each call, because the app renders the question anew
  // after the opening.
  const choice = () => screen.getByRole('radio', { name: /UAE/ });
  // 2600 ms is more than the 2500 ms of the picture, so the question is already visible when the
  // user presses.
  await startAfter(2600, () => userEvent.press(choice()));
  expect(choice()).toBeChecked();
  await waitFor(() => expect(currentRouteName()).toBe('OnBoarding'), { timeout: 4000 });
  expect(store.getState().userReducer).toMatchObject({ storedCountryCode: 'AE', storedLanguageCode: 'en' });
});

test('a user who has chosen a market gets no question, and after a restart sees no picture either', async () => {
  store.dispatch(set.setReduxCountryCode('AE'));
  store.dispatch(set.setReduxLanguageCode('en'));
  await persistor.flush();
  const unmount = await startAfter(4000, async () => void screen.getByText('Your health, close to home'));
  await advanceClock(9000);
  await unmount();
  // chooseDisplay answers "hide" with a hidden display of 0 ms and stores "show" in its place, so
  // this affects one start only. Opening then renders nothing.
  await saveValueToAsyncStorage('splashHidden', 'hide');
  await startAfter(100, async () => expect(screen.queryByText('Your health, close to home')).toBeNull());
  await advanceClock(300);
  expect(currentRouteName()).toBe('OnBoarding');
});

test.each([
  ['visible immediately', undefined, 'OnBoarding'],
  ['the splash screen if a link leads to another one', 'LoginSSO', 'Splash'],
] as const)('without a picture the first screen is %s', async (_, linkedScreen, expected) => {
  store.dispatch(set.setReduxCountryCode('AE'));
  store.dispatch(set.setReduxLanguageCode('en'));
  await saveValueToAsyncStorage('splashHidden', 'hide');
  const manager = UserManager.getInstance();
  manager.setSplashProcessed(false);
  manager.setIfNavigationFromDeeplink(linkedScreen ? { routeName: linkedScreen } : null);
  // Without a valid token skipSplash returns early, and both cases would begin with the splash
  // screen. It also needs the hidden display from createOpeningState, so that call comes before
  // it.
  await ensureGuestToken();
  await createOpeningState();
  await skipSplash();
  await render(<App />);
  expect(currentRouteName()).toBe(expected);
});

test('a restart during a wait, as for another language, leaves no loader over the next screen', async () => {
  store.dispatch(showLoader());
  await persistor.flush();
  await startApplication();
  expect(store.getState().app.CommonUIReducer.isFetching).toBe(false);
});
