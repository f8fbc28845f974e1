import { createGateway, type GatewayOptions } from '../gateway/gateway';
import { setAccessToken } from '@/App/network/account';
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { post } from '@/App/network/send';
import { toSessionTokens } from '@/App/network/tokenSelectors';
import { initializeApp } from '@/App/start/initializeApp';
import { startLanguages } from '@/App/start/languages';
import { startStore } from '@/App/start/store';
import { store } from '@/App/store/handle';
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

/** Opens a session by the code sent to a number, and leaves its tokens in the store. */
export async function openSession(mobileNumber = '501234560', countryCode = '+971') {
  const address = EndpointConst.BASE_URL;
  const mobile = { mobileNumber, countryCode };
  await post(address + EndpointConst.AUTH_SEND_OTP, null, mobile);
  const [{ code }] = await (await fetch(`${settings.staticHost}dev/outbox`)).json();
  const { body } = await post(address + EndpointConst.AUTH_VERIFY_OTP, null, { ...mobile, otpCode: code });
  store.dispatch(setAccessToken(toSessionTokens(body.token)));
}
