import { waitFor } from '@testing-library/react-native';
import { createGateway, type GatewayOptions } from '../gateway/gateway';
import { setAccessToken } from '@/server/network/account';
import type { LoginAnswer } from '@/server/network/authService';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { post } from '@/server/network/send';
import { toSessionTokens } from '@/server/network/tokenSelectors';
import { completeLogin } from '@/server/session/usePostLogin';
import { initializeApp } from '@/app/start/initializeApp';
import { startLanguages } from '@/app/start/languages';
import { startStore } from '@/app/start/store';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { device } from '@/platform/device';
import { settings } from '@/platform/settings';

/** The application as it starts on a phone, with the local gateway in place of the network. */
export async function startApplication(options: GatewayOptions = {}) {
  const gateway = createGateway(options);
  const sent: string[] = [];
  let isOnline = true;
  globalThis.fetch = async (address, init) => {
    if (!isOnline) throw new TypeError('Network request failed');
    const request = new Request(address as string, init);
    sent.push(`${request.method} ${new URL(request.url).pathname}`);
    return gateway.fetch(request);
  };
  Object.assign(device, { id: async () => 'phone-1', version: '1.0.0' });
  processValues.deviceID = await device.id();
  startStore();
  startLanguages();
  await initializeApp();
  return {
    gateway,
    store,
    /** What has gone to the network, in order. */
    sent,
    setOnline(online: boolean) {
      isOnline = online;
    },
  };
}

/** Asks for a code, and hands it in: what the code screen gets for it. */
export async function enterCode(mobileNumber = '501234560', countryCode = '+971') {
  const address = EndpointConst.BASE_URL;
  const mobile = { mobileNumber, countryCode };
  await post(address + EndpointConst.AUTH_SEND_OTP, null, mobile);
  const [{ code }] = await (await fetch(`${settings.staticHost}dev/outbox`)).json();
  return (
    await post<LoginAnswer>(address + EndpointConst.AUTH_VERIFY_OTP, null, { ...mobile, otpCode: code })
  ).body;
}

/** Opens a session by the code sent to a number, and leaves its tokens in the store. */
export async function openSession(mobileNumber?: string, countryCode?: string) {
  const { token } = await enterCode(mobileNumber, countryCode);
  store.dispatch(setAccessToken(toSessionTokens(token)));
}

/** Nobody comes as far as the login before this is chosen. */
function chooseMarket() {
  const { storedCountryCode, storedLanguageCode } = store.getState().userReducer;
  if (!storedCountryCode) store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
  if (!storedLanguageCode) store.dispatch(userPreferencesCreators.setReduxLanguageCode('en'));
}

/** Signs somebody in as the login screens do, up to the beginning of the session. */
export async function signIn(mobileNumber: string, countryCode?: string) {
  chooseMarket();
  const token = (await enterCode(mobileNumber, countryCode)).token!;
  completeLogin({ access_token: token.accessToken, tokenData: token });
  const hasBegun = () => {
    const { app, userReducer } = store.getState();
    const isTheirs = userReducer.loggedInUser.mobileNumber.endsWith(mobileNumber);
    if (!isTheirs || !app.AppReducer.userData.isLoggedinUser) throw new Error('Not signed in');
  };
  // What the last session has left is decrypted in real time, which no clock of a test waits for.
  await waitFor(hasBegun, { timeout: 60_000 });
}
