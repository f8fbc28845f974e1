import { screen, waitFor } from '@testing-library/react-native';
import { useSelector } from 'react-redux';
import { AsyncStorageKey, getValueFromAsyncStorage, removeItemForKey } from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { biometrics } from '@/platform/biometrics';
import { device } from '@/platform/device';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { BiometricModal } from './BiometricModal';

// A phone on which the fingerprint check succeeds.
jest.mock('@/platform/biometrics', () => {
  const { generateKeyPairSync } = jest.requireActual<typeof import('node:crypto')>('node:crypto');
  const { publicKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const key = publicKey.export({ type: 'spki', format: 'der' }).toString('base64');
  return {
    biometrics: {
      sensor: async () => ({ hasHardware: true, isReady: true }),
      confirm: async () => ({ success: true }),
      sign: async () => ({ publicKey: key, signature: 'signed' }),
      keep: async () => true,
      forget: async () => {},
    },
  };
});

const HAMAD = '501000040';
const OFFER = 'Use your fingerprint?';
const INVITATION = 'Earn extra points';

let application: Awaited<ReturnType<typeof startApplication>>;

const userData = ({ app }: RootState) => app.AppReducer.userData;
const registeredPhones = () => Object.keys(application.gateway.state.devices);
const waitForEnd = () => waitFor(() => expect(userData(store.getState()).biometricPermModal).toBe(false));

/** Shows the dialogs as the app's screens do. */
const Home = () => useSelector(userData).biometricPermModal && <BiometricModal />;
const Questions = () => null;

beforeAll(async () => {
  application = await startApplication();
  application.gateway.state.flags.secure_config = { enabled: true };
  await fetchFlagsFor('phone-1', 'AE');
});
beforeEach(async () => {
  device.platform = 'android';
  await renderScreens([
    { name: 'TabBar', component: Home },
    { name: 'SecureQuestionner' as 'TabBar', component: Questions },
  ]);
  await logoutProcess();
  await removeItemForKey(AsyncStorageKey.biometricStatus);
  application.gateway.reset();
});
afterEach(() => jest.restoreAllMocks());

test('accepting the offer registers the phone, then invites to the points programme and opens its questions', async () => {
  await signIn(HAMAD);
  expect(await screen.findByText(OFFER)).toBeOnTheScreen();
  await press('OK');
  expect(await screen.findByText(INVITATION)).toBeOnTheScreen();
  expect(registeredPhones()).toEqual(['phone-1']);
  await press('Continue');
  expect(navigationRef.getCurrentRoute()?.name).toBe('SecureQuestionner');
  await waitForEnd();
  expect(userData(store.getState())).toMatchObject({ securePopUp: true, secureEligiblity: false });
});

test('a user who refuses isn’t asked again at the next sign-in', async () => {
  await signIn(HAMAD);
  await press('Don’t allow');
  await press('I’ll do it later');
  await waitForEnd();
  await logoutProcess();
  await signIn(HAMAD);
  await screen.findByText(INVITATION);
  expect(screen.queryByText(OFFER)).toBeNull();
  expect(registeredPhones()).toEqual([]);
});

test('a user whose phone could not be registered gets the offer again', async () => {
  application.gateway.simulatedFailures.push({
    path: 'enable-biometric',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  for (const phones of [[], ['phone-1']]) {
    await logoutProcess();
    await signIn(HAMAD);
    await press('OK');
    await screen.findByText(INVITATION);
    expect(registeredPhones()).toEqual(phones);
    await press('I’ll do it later');
  }
});

test('on an iPhone the system’s dialog is shown instead of the app’s', async () => {
  device.platform = 'ios';
  jest.spyOn(biometrics, 'confirm').mockResolvedValueOnce({ success: false });
  await signIn(HAMAD);
  await screen.findByText(INVITATION);
  expect(biometrics.confirm).toHaveBeenCalledTimes(1);
  expect(screen.queryByText(OFFER)).toBeNull();
  expect(await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus)).toBeNull();
});

test('a user whom the programme doesn’t accept gets no invitation', async () => {
  const { fetch } = application.gateway;
  jest
    .spyOn(application.gateway, 'fetch')
    .mockImplementation(async request =>
      request.url.includes('eligibility') ? Response.json({}) : fetch(request),
    );
  await signIn(HAMAD);
  await press('OK');
  await waitForEnd();
  expect(screen.queryByText(INVITATION)).toBeNull();
  expect(userData(store.getState()).securePopUp).toBe(true);
});

test('closing the app during the invitation doesn’t block other dialogs at the next start', async () => {
  await signIn(HAMAD);
  await press('OK');
  await screen.findByText(INVITATION);
  await screen.unmount();
  await renderScreens([{ name: 'TabBar', component: Home }]);
  await waitForEnd();
  expect(screen.queryByText(INVITATION)).toBeNull();
});
