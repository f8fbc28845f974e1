/*
 * Renders the whole application against a test gateway and follows a new patient from the splash
 * to the first screen. Each test gets a freshly started application, and the clock is moved by
 * hand to see which screen is in front at a given moment.
 */
import { act, render, waitFor } from '@testing-library/react-native';
import { openSession, startApplication } from '../../../testing/application';
import { navigationRef } from '@/App/navigation/ref';
import { accessTokenOf, tokenRecordOf } from '@/App/network/tokenSelectors';
import { persistor, store } from '@/App/store/handle';
import { UserManager } from '@/App/store/singletons/userManager';
import { emptyLoggedInUser } from '@/App/store/slices/user';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { App } from './App';

// Jest lifts these mocks above the imports, so the factory has to fetch what it needs by itself
// through requireActual.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@react-native-community/netinfo', () => jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'));

let application: Awaited<ReturnType<typeof startApplication>>;
const inFront = () => navigationRef.getCurrentRoute()?.name;
/**
 * The async variant lets promises settle between the timers, and act has React apply the resulting
 * state before the next expectation.
 */
const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

/** Hangs every request whose address holds this text. */
const hang = (path: string) =>
  application.gateway.troubles.push({ path, mode: 'hang', status: 500, times: 999, ms: 0 });

async function start() {
  // The singleton can carry the flag over from an earlier run. Were it still true, useSplash would
  // open the first screen at once, without timer or preparation.
  UserManager.getInstance().setSplashProcessed(false);
  await render(<App />);
}

beforeAll(() => {
  // The fake clock also moves on with real time, so waiting code doesn't stall. The three that
  // stay real let promise and stream work proceed without a push.
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
});
beforeEach(async () => {
  application = await startApplication();
});

test('a new patient comes to the choice of country, as a guest whom the server answers', async () => {
  await start();
  // The splash still stands after 2400 ms and is gone 200 ms later, so the picture's time has to
  // end between the two. A change of that time must move both numbers.
  await pass(2400);
  expect(inFront()).toBe('Splash');
  await pass(200);
  expect(inFront()).toBe('LocaleSelectionScreen');
  // A guest has a token too: the flag tells that it isn't the token of a signed-in account.
  expect(tokenRecordOf(store.getState())).toMatchObject({ isAccessTokenAvailable: false, token: expect.any(String) });
  expect(store.getState().app.AppReducer.userData).toMatchObject({ isGuestUser: true, isLoggedinUser: false });
});
