/*
 * Tests the way from the choice of a country and language through the slides to the tabs, with
 * real navigation and a simulated gateway. The application starts once for all tests, so the setup
 * before each test has to undo what the previous one left in the gateway, the cache, the store and
 * the language. Failures are queued by path and affect the next matching request. The tests then
 * check the stored preferences and the current route.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { navigationRef } from '@/base/navigation/ref';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { updateLocaleCheck } from '@/base/texts/language';
import { restartApplication } from '@/platform/restart';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { clearCache } from '@/server/network/memoryCache';
import { startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { firstScreens } from '../routes';

// A real restart would end the test run, so this function just resolves and counts its calls. The
// rest of the module stays real.
jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(async () => {}),
}));

let application: Awaited<ReturnType<typeof startApplication>>;
const preferences = () => store.getState().userReducer;
/**
 * Each entry applies to one request. The mode decides whether it fails, stays unanswered or is
 * answered after ms milliseconds.
 */
const simulateFailure = (path: string, mode: 'fail' | 'hang' | 'late', ms = 0) =>
  application.gateway.simulatedFailures.push({ path, mode, status: 500, times: 1, ms });

const Home = () => <Text>Home</Text>;
/**
 * Takes the place of the real tabs, so that reaching them shows as the text Home without loading
 * their pages.
 */
const tabBar = { name: 'TabBar', component: Home } as const;

/** Opens one of these screens, and makes the others available. */
async function open(first: 'LocaleSelectionScreen' | 'OnBoarding') {
  await renderScreens([
    ...firstScreens.filter(({ name }) => name === first),
    ...firstScreens.filter(({ name }) => name !== first),
    tabBar,
  ]);
}
/**
 * Counts the checked options of the step on display: 0 if nothing is selected there, 1 after a
 * choice.
 */
const countSelected = () =>
  screen.getAllByRole('radio').filter(({ props }) => props.accessibilityState.checked).length;
const getCurrentScreen = () => navigationRef.getCurrentRoute()?.name;

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  application.gateway.reset();
  application.setOnline(true);
  // Without this, answers kept from an earlier test could hide a failure that the next one
  // simulates.
  clearCache();
  // No country, no language and no slides seen: the state of a new installation.
  store.dispatch(userPreferencesCreators.setReduxCountryCode(null));
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(null));
  store.dispatch(userPreferencesCreators.setOnboardingDisplayed(false));
  store.dispatch(userPreferencesCreators.setKSAOnboardingDisplayed(false));
  await updateLocaleCheck('en', false);
});

test.each([
  ['if all services answer', () => {}],
  ['without an answer from the flag service', () => simulateFailure('flags', 'hang')],
  ['without a network', () => application.setOnline(false)],
])(
  'the app is set up for the Emirates %s, in English and without asking for a language',
  async (_, causeFailure) => {
    await open('LocaleSelectionScreen');
    // Set after the screen has opened, so that the failure meets the requests that follow the
    // choice of a country.
    causeFailure();
    await press(/UAE/, 'radio');
    // The limit is long because the setup first has to give up on a flag service that doesn't
    // answer.
    await waitFor(() => expect(preferences().storedLanguageCode).toBe('en'), { timeout: 6000 });
    expect(preferences().storedCountryCode).toBe('AE');
    expect(processValues.timeZoneString).toBe('Asia/Dubai');
    expect(screen.queryByText('Select Language')).toBeNull();
    await waitFor(() => expect(getCurrentScreen()).not.toBe('LocaleSelectionScreen'));
  },
);

test('while one country is being set up, the user can’t select another', async () => {
  await open('LocaleSelectionScreen');
  await press(/Saudi/, 'radio');
  // This press comes while the first country is being set up and must have no effect: SA is stored
  // below, and the base address contains its path.
  await press(/UAE/, 'radio');
  await screen.findByText('Select Language', {}, { timeout: 3000 });
  expect(preferences().storedCountryCode).toBe('SA');
  expect(EndpointConst.BASE_URL).toContain('/sa/');
  await advanceClock(3000);

  await press('Back, رجوع');
  await screen.findByText('Select Country');
  // Going back clears the selection on the page, but the stored country stays until another is
  // chosen.
  expect(countSelected()).toBe(0);
  expect(preferences().storedCountryCode).toBe('SA');

  // The language is applied after the country's flags have arrived. Until then the user can't go back.
  simulateFailure('flags', 'late', 2000);
  await press(/Saudi/, 'radio');
  await screen.findByText('Select Language', {}, { timeout: 3000 });
  await press(/English/, 'radio');
  await press('Back, رجوع');
  // Back was pressed during the saving and did nothing. The language isn't stored yet, and one
  // option is checked; on the country step the count would be 0, as above.
  expect([preferences().storedLanguageCode, countSelected()]).toEqual([null, 1]);
  await waitFor(() => expect(preferences().storedLanguageCode).toBe('en'), { timeout: 3000 });
  await waitFor(() => expect(getCurrentScreen()).toBe('OnBoarding'));
});

test('for Arabic the app restarts without its splash', async () => {
  await open('LocaleSelectionScreen');
  await press(/Saudi/, 'radio');
  await press(/عربي/, 'radio');
  await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1), { timeout: 4000 });
  expect(preferences()).toMatchObject({ storedCountryCode: 'SA', storedLanguageCode: 'ar' });
  // The value is kept in the device's storage because it has to outlast the restart, when the
  // memory is lost.
  expect(await getValueFromAsyncStorage('splashHidden')).toBe('hide');
});

describe('the onboarding slides', () => {
  // The general flag comes first and the Saudi one second, so [false, true] means that just the
  // Saudi slides were seen.
  const getSeenFlags = () => [preferences().isOnboardingDisplayed, preferences().isKSAOnBoardingDisplayed];
  const setCountry = (code: string) => store.dispatch(userPreferencesCreators.setReduxCountryCode(code));
  const findSlide = (title: string) => screen.findByRole('header', { name: title });

  test('open the tabs after the last slide', async () => {
    setCountry('SA');
    await open('OnBoarding');
    await findSlide('Your doctor, wherever you are');
    await press('Continue');
    await findSlide('The pharmacy comes to you');
    // Gives the slide time to arrive, since the button ignores presses before that.
    await advanceClock(400);
    await press('Continue');
    await findSlide('Your health in one place');
    expect(screen.queryByRole('button', { name: 'Skip' })).toBeNull();
    await advanceClock(400);
    // Reaching the last slide isn't enough: the flag is set when the user leaves it.
    expect(getSeenFlags()).toEqual([false, false]);
    await press('Continue');
    await screen.findByText('Home');
    expect(getSeenFlags()).toEqual([false, true]);
  });

  // Both cases end in the same state, the tabs with the general flag set. Slides that can't be
  // loaded count as seen.
  test.each<[string, () => void]>([
    ['can be skipped', () => press('Skip')],
    ['that cannot be loaded are left out', () => {}],
  ])('%s', async (name, leaveSlides) => {
    setCountry('AE');
    // The failure is chosen by the word in the test's name, so renaming that case would turn the
    // failure off. It has to be set before the screen opens and sends its request.
    if (name.includes('cannot')) simulateFailure('content/onboarding', 'hang');
    await open('OnBoarding');
    await leaveSlides();
    // Long enough for the timeout of the unanswered request, which has to pass before the tabs
    // open.
    await screen.findByText('Home', {}, { timeout: 7000 });
    expect(getSeenFlags()).toEqual([true, false]);
  });
});
