import { waitFor } from '@testing-library/react-native';
import { initializeApp } from '@/app/start/initializeApp';
import { startLanguages } from '@/app/start/languages';
import { startStore } from '@/app/start/store';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { settings } from '@/platform/settings';
import { setAccessToken } from '@/server/network/account';
import type { LoginAnswer } from '@/server/network/authService';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { post } from '@/server/network/send';
import { toSessionTokens } from '@/server/network/tokenSelectors';
import { completeLogin } from '@/server/session/usePostLogin';
import { createGateway, type GatewayOptions } from '../gateway/gateway';
import { outlivingFields } from './outlivingFields';

let isStarted = false;
let isOnline = true;
afterEach(() => {
  const remainingFields = isStarted ? outlivingFields() : [];
  if (remainingFields.length)
    throw new Error(`The next person would still find something of this one in ${remainingFields.join()}.`);
});

/** Starts the app as on a phone, with the local gateway in place of the network. */
export async function startApplication(options: GatewayOptions = {}) {
  const gateway = createGateway(options);
  const sent: string[] = [];
  isOnline = true;
  globalThis.fetch = async (address, init) => {
    if (!isOnline) throw new TypeError('Network request failed');
    const request = new Request(address as string, init);
    sent.push(`${request.method} ${new URL(request.url).pathname}`);
    return gateway.fetch(request);
  };
  Object.assign(device, { id: async () => 'phone-1', version: '1.0.0' });
  processValues.deviceID = await device.id();
  startStore();
  isStarted = true;
  startLanguages();
  await initializeApp();
  return {
    gateway,
    store,
    /** All requests so far, in order. */
    sent,
    setOnline(online: boolean) {
      isOnline = online;
      if (jest.isMockFunction(connectivity.isConnected)) return;
      const { isConnected } = connectivity;
      // Screens aren't told that the network is back: the tests retry by hand, as a fast user may do.
      jest.spyOn(connectivity, 'watch').mockReturnValue(() => {});
      jest.spyOn(connectivity, 'isConnected').mockImplementation(() => (isOnline ? isConnected() : false));
    },
  };
}

/** Requests a code and enters it. Returns the login service's answer. */
export async function enterCode(mobileNumber = '501234560', countryCode = '+971') {
  const baseUrl = EndpointConst.BASE_URL;
  const mobile = { mobileNumber, countryCode };
  await post(baseUrl + EndpointConst.AUTH_SEND_OTP, null, mobile);
  const [{ code }] = await (await fetch(`${settings.staticHost}dev/outbox`)).json();
  return (
    await post<LoginAnswer>(baseUrl + EndpointConst.AUTH_VERIFY_OTP, null, { ...mobile, otpCode: code })
  ).body;
}

/** Starts a session with a code sent to this number, and stores its tokens. */
export async function openSession(mobileNumber?: string, countryCode?: string) {
  const { token } = await enterCode(mobileNumber, countryCode);
  store.dispatch(setAccessToken(toSessionTokens(token)));
}

/** The sign-in needs a country and a language. */
function chooseMarket() {
  const { storedCountryCode, storedLanguageCode } = store.getState().userReducer;
  if (!storedCountryCode) store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
  if (!storedLanguageCode) store.dispatch(userPreferencesCreators.setReduxLanguageCode('en'));
}

/** Signs in as the login screens do, and waits until the session has started. */
export async function signIn(mobileNumber: string, countryCode?: string) {
  chooseMarket();
  const token = (await enterCode(mobileNumber, countryCode)).token!;
  completeLogin({ access_token: token.accessToken, tokenData: token });
  const checkSignedIn = () => {
    const { app, userReducer } = store.getState();
    const isSameUser = userReducer.loggedInUser.mobileNumber.endsWith(mobileNumber);
    if (!isSameUser || !app.AppReducer.userData.isLoggedinUser) throw new Error('Not signed in');
  };
  // Data of an earlier session is decrypted first. Decryption takes real time, which fake timers don't advance.
  await waitFor(checkSignedIn, { timeout: 60_000 });
}
