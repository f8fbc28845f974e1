import { screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { advanceClock } from '../../../../testing/clock';
import { startApplication } from '../../../../testing/application';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { clearCache } from '@/server/network/memoryCache';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { updateLocaleCheck } from '@/base/texts/language';
import { getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { restartApplication } from '@/platform/restart';
import { firstScreens } from '../routes';

jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(async () => {}),
}));

let application: Awaited<ReturnType<typeof startApplication>>;
const preferences = () => store.getState().userReducer;
const trouble = (path: string, mode: 'fail' | 'hang' | 'late', ms = 0) =>
  application.gateway.simulatedFailures.push({ path, mode, status: 500, times: 1, ms });

const Home = () => <Text>Home</Text>;
const tabBar = { name: 'TabBar', component: Home } as const;

/** Opens the first of these screens, with the others behind it. */
async function open(first: 'LocaleSelectionScreen' | 'OnBoarding') {
  await renderScreens([
    ...firstScreens.filter(({ name }) => name === first),
    ...firstScreens.filter(({ name }) => name !== first),
    tabBar,
  ]);
}
const chosen = () =>
  screen.getAllByRole('radio').filter(({ props }) => props.accessibilityState.checked).length;
const openNow = () => navigationRef.getCurrentRoute()?.name;

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  application.gateway.reset();
  application.setOnline(true);
  clearCache();
  store.dispatch(userPreferencesCreators.setReduxCountryCode(null));
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(null));
  store.dispatch(userPreferencesCreators.setOnboardingDisplayed(false));
  store.dispatch(userPreferencesCreators.setKSAOnboardingDisplayed(false));
  await updateLocaleCheck('en', false);
});

test.each([
  ['with everything there', () => {}],
  ['without an answer from the flag service', () => trouble('flags', 'hang')],
  ['without a network', () => application.setOnline(false)],
])('the Emirates are set up %s, in English and without a question', async (_, happens) => {
  await open('LocaleSelectionScreen');
  happens();
  await press(/UAE/, 'radio');
  await waitFor(() => expect(preferences().storedLanguageCode).toBe('en'), { timeout: 6000 });
  expect(preferences().storedCountryCode).toBe('AE');
  expect(processValues.timeZoneString).toBe('Asia/Dubai');
  expect(screen.queryByText('Select Language')).toBeNull();
  await waitFor(() => expect(openNow()).not.toBe('LocaleSelectionScreen'));
});

test('while one country is set up, nothing mixes a second one in', async () => {
  await open('LocaleSelectionScreen');
  await press(/Saudi/, 'radio');
  await press(/UAE/, 'radio');
  await screen.findByText('Select Language', {}, { timeout: 3000 });
  expect(preferences().storedCountryCode).toBe('SA');
  expect(EndpointConst.BASE_URL).toContain('/sa/');
  await advanceClock(3000);

  await press('Back, رجوع');
  await screen.findByText('Select Country');
  expect(chosen()).toBe(0);
  expect(preferences().storedCountryCode).toBe('SA');

  // A language waits until the flags of the country have come, and the way back is closed.
  trouble('flags', 'late', 2000);
  await press(/Saudi/, 'radio');
  await screen.findByText('Select Language', {}, { timeout: 3000 });
  await press(/English/, 'radio');
  await press('Back, رجوع');
  expect([preferences().storedLanguageCode, chosen()]).toEqual([null, 1]);
  await waitFor(() => expect(preferences().storedLanguageCode).toBe('en'), { timeout: 3000 });
  await waitFor(() => expect(openNow()).toBe('OnBoarding'));
});

test('Arabic comes with a restart that skips the splash', async () => {
  await open('LocaleSelectionScreen');
  await press(/Saudi/, 'radio');
  await press(/عربي/, 'radio');
  await waitFor(() => expect(restartApplication).toHaveBeenCalledTimes(1), { timeout: 4000 });
  expect(preferences()).toMatchObject({ storedCountryCode: 'SA', storedLanguageCode: 'ar' });
  expect(await getValueFromAsyncStorage('splashHidden')).toBe('hide');
});

describe('the slides', () => {
  const shown = () => [preferences().isOnboardingDisplayed, preferences().isKSAOnBoardingDisplayed];
  const inCountry = (code: string) => store.dispatch(userPreferencesCreators.setReduxCountryCode(code));
  const slide = (title: string) => screen.findByRole('header', { name: title });

  test('lead to the tabs one by one', async () => {
    inCountry('SA');
    await open('OnBoarding');
    await slide('Your doctor, wherever you are');
    await press('Continue');
    await slide('The pharmacy comes to you');
    await advanceClock(400);
    await press('Continue');
    await slide('Your health in one place');
    expect(screen.queryByRole('button', { name: 'Skip' })).toBeNull();
    await advanceClock(400);
    expect(shown()).toEqual([false, false]);
    await press('Continue');
    await screen.findByText('Home');
    expect(shown()).toEqual([false, true]);
  });

  test.each<[string, () => void]>([
    ['can be skipped', () => press('Skip')],
    ['that cannot be had are left out', () => {}],
  ])('%s', async (name, goOn) => {
    inCountry('AE');
    if (name.includes('cannot')) trouble('content/onboarding', 'hang');
    await open('OnBoarding');
    await goOn();
    await screen.findByText('Home', {}, { timeout: 7000 });
    expect(shown()).toEqual([true, false]);
  });
});
