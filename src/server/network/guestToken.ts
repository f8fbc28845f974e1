import { store } from '@/base/store/handle';
import { createSignalAction, type ActionEnvelope } from '@/base/store/signals';
import { EndpointConst } from './endpoints/endpoints';
import { enhanceWithDeviceId } from './options';
import { sendApiRequest } from './send';

export const AUTH_GUEST_TOKEN_API = createSignalAction('AUTH_GUEST_TOKEN_API');

/** All who need a guest's token wait for this one request. */
const LIMIT_MS = 8000;

export interface GuestAnswer {
  status: number;
  body?: { guestToken?: string };
}

let running: { address: string; answer: Promise<GuestAnswer> } | undefined;

/**
 * One request for a guest token, whoever asks while it runs. Each market has guests of its own: after a change of
 * country the former one's answer isn't kept.
 */
export function fetchGuestToken(deviceId: string | undefined): Promise<GuestAnswer> {
  const address = EndpointConst.BASE_URL + EndpointConst.AUTH_GUEST_TOKEN;
  if (running?.address === address) return running.answer;

  store.dispatch(AUTH_GUEST_TOKEN_API.request());
  const options = enhanceWithDeviceId({ method: 'POST' }, deviceId);
  const mine = {
    address,
    answer: sendApiRequest<GuestAnswer>({ apiEndPoint: address, options, timeoutMs: LIMIT_MS }),
  };
  running = mine;
  const end = (signal: ActionEnvelope) => {
    if (running !== mine) return;
    running = undefined;
    store.dispatch(signal);
  };
  mine.answer.then(
    answer => end(AUTH_GUEST_TOKEN_API.success({ accessToken: answer.body?.guestToken })),
    error => end(AUTH_GUEST_TOKEN_API.failure(error)),
  );
  return mine.answer;
}
