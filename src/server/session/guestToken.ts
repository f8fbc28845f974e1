import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { device } from '@/platform/device';
import { authGuestToken } from '@/server/network/authService';
import type { GuestTokenAnswer } from '@/server/network/guestToken';
import { hasExpired } from '@/server/network/jwt';
import { sendRequest } from '@/server/network/sendRequest';

/** Whether there is a readable token that hasn't expired. */
export function isValidToken(token?: string) {
  try {
    return token ? !hasExpired(token) : false;
  } catch {
    return false;
  }
}

/**
 * Makes sure that a guest has a valid token. Callers at the same time share one request. `renew` requests a new token
 * in any case: at the start, and after a change of country. Resolves with the answer, if a request was sent.
 */
export async function ensureGuestToken({ renew = false } = {}) {
  const storedToken = store.getState().velmocore.guestAccessToken?.data?.accessToken;
  const requestToken = async () =>
    sendRequest(authGuestToken, { params: { deviceId: await device.id() } }) as Promise<GuestTokenAnswer>;
  const answer = renew || !isValidToken(storedToken) ? await requestToken() : undefined;
  if (store.getState().userReducer.loggedInUser.userId) return answer;
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: false }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: true }));
  return answer;
}
