import type { Bases } from '../src/server/network/endpoints/bases';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import type { createGateway } from '../gateway/gateway';

/** The addresses for the Emirates, at a gateway without a network. */
export const at = buildEndpoints(environmentDocument('http://gateway').AE!.prod as Bases);

type Gateway = ReturnType<typeof createGateway>;

/** Headers that several services need. */
const place = { 'x-session-id': 'phone', 'x-latitude': '25.2', 'x-longitude': '55.3' };

/** Sends requests to the gateway for one person, as the application would. */
function personOf(gateway: Gateway, authorization: string, more: Record<string, string> = {}) {
  return async (method: string, address: string, body?: unknown) => {
    const headers = { ...place, authorization, 'content-type': 'application/json', ...more };
    const request = new Request(address, { method, headers, body: body ? JSON.stringify(body) : undefined });
    const answer = await gateway.fetch(request);
    const text = await answer.text();
    return {
      status: answer.status,
      body: text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text,
    };
  };
}
export type Ask = ReturnType<typeof personOf>;

export async function guestOf(gateway: Gateway) {
  const { body } = await personOf(gateway, '')('GET', at.BASE_URL + at.AUTH_GUEST_TOKEN);
  return personOf(gateway, `Guest ${body.body.guestToken}`);
}

/** Signs in with the code that is sent to the number. */
export async function patientOf(gateway: Gateway, mobileNumber: string) {
  const ask = personOf(gateway, '');
  const mobile = { countryCode: '+971', mobileNumber };
  await ask('POST', at.BASE_URL + at.AUTH_SEND_OTP, mobile);
  const otpCode = gateway.state.outbox[0]!.code;
  const { body } = await ask('POST', at.BASE_URL + at.AUTH_VERIFY_OTP, { ...mobile, otpCode });
  const { patientId } = Object.values(gateway.state.accounts).find(({ mobile: own }) =>
    own.endsWith(mobileNumber),
  )!;
  return personOf(gateway, `Bearer ${body.body.token.accessToken}`, { 'x-user-id': patientId });
}

/** An order for the payment gateway, of so many minor units. */
export const paymentOf = (value: number) => ({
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
export async function payAt(gateway: Gateway, href: string, card = '4111111111111111') {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  await gateway.fetch(new Request(href, { method: 'POST', headers, body: `choice=pay&card=${card}` }));
}
