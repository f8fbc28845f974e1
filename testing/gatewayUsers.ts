import type { createGateway } from '../gateway/gateway';
import type { BaseUrls } from '../src/server/network/endpoints/baseUrls';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';

/** The service addresses of the Emirates, for a gateway that is called without a network. */
export const gatewayUrls = buildEndpoints(environmentDocument('http://gateway').AE!.prod as BaseUrls);

type Gateway = ReturnType<typeof createGateway>;

/** Headers that several services need. */
const commonHeaders = { 'x-session-id': 'phone', 'x-latitude': '25.2', 'x-longitude': '55.3' };

/** Returns a function that sends requests to the gateway for one user, as the app would. */
function createSender(gateway: Gateway, authorization: string, extraHeaders: Record<string, string> = {}) {
  return async (method: string, address: string, body?: unknown) => {
    const headers = { ...commonHeaders, authorization, 'content-type': 'application/json', ...extraHeaders };
    const request = new Request(address, { method, headers, body: body ? JSON.stringify(body) : undefined });
    const response = await gateway.fetch(request);
    const text = await response.text();
    return {
      status: response.status,
      body: text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text,
    };
  };
}
export type SendToGateway = ReturnType<typeof createSender>;

export async function signInAsGuest(gateway: Gateway) {
  const { body } = await createSender(gateway, '')(
    'GET',
    gatewayUrls.BASE_URL + gatewayUrls.AUTH_GUEST_TOKEN,
  );
  return createSender(gateway, `Guest ${body.body.guestToken}`);
}

/** Signs in with the code that is sent to the number. Returns a function that sends requests for this patient. */
export async function signInAsPatient(gateway: Gateway, mobileNumber: string) {
  const send = createSender(gateway, '');
  const mobile = { countryCode: '+971', mobileNumber };
  await send('POST', gatewayUrls.BASE_URL + gatewayUrls.AUTH_SEND_OTP, mobile);
  const otpCode = gateway.state.outbox[0]!.code;
  const { body } = await send('POST', gatewayUrls.BASE_URL + gatewayUrls.AUTH_VERIFY_OTP, {
    ...mobile,
    otpCode,
  });
  const { patientId } = Object.values(gateway.state.accounts).find(({ mobile: accountMobile }) =>
    accountMobile.endsWith(mobileNumber),
  )!;
  return createSender(gateway, `Bearer ${body.body.token.accessToken}`, { 'x-user-id': patientId });
}

/** An order for the payment gateway, with an amount in minor units. */
export const buildPaymentOrder = (value: number) => ({
  action: 'SALE',
  amount: { value, currencyCode: 'AED' },
  emailAddress: '',
  language: 'en',
  merchantAttributes: {
    redirectUrl: 'http://gateway/paid',
    cancelUrl: 'http://gateway/left',
    skipConfirmationPage: true,
  },
});

/** Pays on the page of the payment gateway. */
export async function payOnGatewayPage(gateway: Gateway, pageUrl: string, card = '4111111111111111') {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  await gateway.fetch(new Request(pageUrl, { method: 'POST', headers, body: `choice=pay&card=${card}` }));
}
