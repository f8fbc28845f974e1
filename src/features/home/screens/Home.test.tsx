import { act, fireEvent, screen } from '@testing-library/react-native';
import { advanceClock } from '../../../../testing/clock';
import { signIn, startApplication } from '../../../../testing/application';
import { ensureGuestToken } from '@/server/session/guestToken';
import { renderScreens } from '../../../../testing/renderScreens';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/handle';
import { biometrics } from '@/platform/biometrics';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { homeScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

test('the home shows its page, and what was there last when the network is gone', async () => {
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
  // It comes in parts, and this stands in the last one, further down than the first sight.
  const { zeko } = store.getState().cmsLocalDataReducer.cmsLocalHomeData;
  expect(JSON.stringify(zeko)).toContain('For you');

  await screen.unmount();
  application.setOnline(false);
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
});

test('a home of which only half has come gets the rest as soon as the network is back', async () => {
  const comeBack = jest.spyOn(connectivity, 'watch').mockReturnValue(() => {});
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(true);
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    if (String(address).includes('page=2')) throw new TypeError('Network request failed');
    return fetch(address, init);
  };
  const kept = () => JSON.stringify(store.getState().cmsLocalDataReducer.cmsLocalHomeData.zeko ?? []);
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
  expect(kept()).not.toContain('For you');

  globalThis.fetch = fetch;
  await act(async () => comeBack.mock.calls.forEach(([listener]) => listener()));
  await advanceClock(1000);
  expect(kept()).toContain('For you');
});

test('the head of the home stays in place when the page comes, so that no touch on it is lost', async () => {
  const signIn = () => screen.getByRole('button', { name: 'Log in or sign up' });
  application.setOnline(false);
  await renderScreens(homeScreens);
  const before = signIn();
  application.setOnline(true);
  await fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await advanceClock(1000);
  expect(screen.getByRole('link', { name: 'Our clinics' })).toBeOnTheScreen();
  expect(signIn()).toBe(before);
});

test.each([
  ['is offered to sign in by finger from now on', undefined, 1],
  ['isn’t held up on the way to what a guest has begun', { isFromGuestScreen: 'MyAppointment' }, 0],
])('whoever has signed in %s', async (_, begun, offers) => {
  device.platform = 'android';
  jest.spyOn(biometrics, 'sensor').mockResolvedValue({ hasHardware: true, isReady: true });
  await fetchFlagsFor('phone-1', 'AE');
  await renderScreens([{ name: 'TabBar', component: createStack(homeScreens) }]);
  store.dispatch(sessionCreators.setGuestAppointmentLogin(begun));
  await signIn('501000000');
  await advanceClock(1000);
  expect(screen.getByText('Mariam')).toBeOnTheScreen();
  expect(screen.queryAllByText('Use your fingerprint?')).toHaveLength(offers);
});

test('people with the same number are offered once as relatives', async () => {
  const Found = () => null;
  const Tabs = createStack(homeScreens);
  await renderScreens([
    { name: 'TabBar', component: Tabs },
    { name: 'FamilyProfileFound', component: Found },
  ]);
  await signIn('501000000');
  await advanceClock(1000);
  await fireEvent.press(screen.getByRole('button', { name: /^Is this your family/ }));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'FamilyProfileFound',
    params: { profilesData: { body: [{ firstName: 'Hessa' }, { firstName: 'Rashid' }] } },
  });

  navigationRef.goBack();
  await advanceClock(500);
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(screen.queryByText('Is this your family?')).toBeNull();
  application.sent.length = 0;
  await screen.unmount();
  await renderScreens(homeScreens);
  await advanceClock(1000);
  expect(screen.queryByText('Is this your family?')).toBeNull();
  expect(application.sent.join()).not.toContain('patient-service-rest');
});
