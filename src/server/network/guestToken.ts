import { createSignalAction, type ActionEnvelope } from '@/base/store/signals';
import { store } from '@/base/store/store';
import { EndpointConst } from './endpoints/endpoints';
import { enhanceWithDeviceId } from './options';
import { sendApiRequest } from './send';

export const AUTH_GUEST_TOKEN_API = createSignalAction('AUTH_GUEST_TOKEN_API');

/** All callers that need a guest token wait for the same request, so it has a short time limit. */
const TIMEOUT_MS = 8000;

export interface GuestTokenAnswer {
  status: number;
  body?: { guestToken?: string };
}

let running: { address: string; answer: Promise<GuestTokenAnswer> } | undefined;

/**
 * Requests a guest token. Callers share a running request. Each market has its own guest tokens, so after a change of
 * country the answer from the previous one isn't stored.
 */
export function fetchGuestToken(deviceId: string | undefined): Promise<GuestTokenAnswer> {
  const address = EndpointConst.BASE_URL + EndpointConst.AUTH_GUEST_TOKEN;
  if (running?.address === address) return running.answer;

  store.dispatch(AUTH_GUEST_TOKEN_API.request());
  const options = enhanceWithDeviceId({ method: 'POST' }, deviceId);
  const request = {
    address,
    answer: sendApiRequest<GuestTokenAnswer>({ apiEndPoint: address, options, timeoutMs: TIMEOUT_MS }),
  };
  running = request;
  const finish = (signal: ActionEnvelope) => {
    if (running !== request) return;
    running = undefined;
    store.dispatch(signal);
  };
  request.answer.then(
    answer => finish(AUTH_GUEST_TOKEN_API.success({ accessToken: answer.body?.guestToken })),
    error => finish(AUTH_GUEST_TOKEN_API.failure(error)),
  );
  return request.answer;
}
