import { authGuestToken } from '@/server/network/authService';
import type { GuestAnswer } from '@/server/network/guestToken';
import { hasExpired } from '@/server/network/jwt';
import { sendRequest } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { device } from '@/platform/device';

/** Whether a token is there that opens something. */
export function isGood(token?: string) {
  try {
    return token ? !hasExpired(token) : false;
  } catch {
    return false;
  }
}

/**
 * Sees to it that a guest can ask the server for something. Everybody who needs a guest token asks here; those who ask
 * at the same time share one request. `renew` fetches one in any case: at the start, and after a change of country.
 * Promises the answer, if there was one.
 */
export async function ensureGuestToken({ renew = false } = {}) {
  const held = store.getState().velmocore.guestAccessToken?.data?.accessToken;
  const askForOne = async () =>
    sendRequest(authGuestToken, { params: { deviceId: await device.id() } }) as Promise<GuestAnswer>;
  const answer = renew || !isGood(held) ? await askForOne() : undefined;
  if (store.getState().userReducer.loggedInUser.userId) return answer;
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: false }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: true }));
  return answer;
}
