import { store } from '@/App/store/handle';
import type { SignalActionSet } from '@/App/store/signals';
import { EndpointConst } from './endpoints/endpoints';
import { sendApiRequest } from './send';

/** Whoever needs one is kept waiting by it, and all wait for the same request. */
const LIMIT_MS = 8000;

let running: { address: string; answer: Promise<any> } | undefined;

/**
 * One request for a guest token, whoever asks while it runs. Each market has guests of its own: after a change of
 * country the former one's answer isn't kept.
 */
export function fetchGuestToken(deviceId: string | undefined, signals: SignalActionSet): Promise<any> {
  const address = EndpointConst.BASE_URL + EndpointConst.AUTH_GUEST_TOKEN;
  if (running?.address === address) return running.answer;

  store.dispatch(signals.request());
  const options = { method: 'POST', body: { deviceId } };
  const mine = { address, answer: sendApiRequest({ apiEndPoint: address, options, timeoutMs: LIMIT_MS }) };
  running = mine;
  const end = (signal: object) => {
    if (running !== mine) return;
    running = undefined;
    store.dispatch(signal);
  };
  mine.answer.then(
    answer => end(signals.success({ accessToken: answer.body?.guestToken })),
    error => end(signals.failure(error)),
  );
  return mine.answer;
}
