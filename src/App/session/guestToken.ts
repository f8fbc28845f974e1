import { authGuestToken } from '@/App/network/authService';
import { hasExpired } from '@/App/network/jwt';
import { ask } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { sessionCreators } from '@/App/store/slices/session';
import { device } from '@/platform/device';

function holdsGuestToken() {
  const token = store.getState().velmocore.guestAccessToken?.data?.accessToken;
  try {
    return Boolean(token) && !hasExpired(token);
  } catch {
    return false;
  }
}

/**
 * Sees to it that a guest can ask the server for something. Everybody who needs a guest token asks here; those who ask
 * at the same time share one request. `renew` fetches one in any case: at the start, and after a change of country.
 */
export async function ensureGuestToken({ renew = false } = {}) {
  if (renew || !holdsGuestToken()) await ask(authGuestToken, { params: { deviceId: await device.id() } });
  if (store.getState().userReducer.loggedInUser.userId) return;
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: false }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: true }));
}
