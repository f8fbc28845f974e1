import { store } from '@/App/store/handle';
import { device } from '@/platform/device';
import { fetchGuestToken } from './guestToken';
import { hasExpired } from './jwt';
import { isRefreshing, refreshTokens } from './refresh';
import type { TokenRecord } from './send';
import { refreshTokenOf, tokenRecordOf } from './tokenSelectors';

export const SESSION_EXPIRED = 61398;

const ignore = () => {};

/** Renews an expired access token before a request goes out with it. */
export async function checkTokenValidity() {
  const { token, isAccessTokenAvailable } = tokenRecordOf(store.getState());
  if (!token || !hasExpired(token)) return;
  const refreshToken = refreshTokenOf(store.getState());
  if (!refreshToken) {
    // This request goes out as it is. A guest's next one finds a new token.
    if (!isAccessTokenAvailable) void device.id().then(fetchGuestToken).catch(ignore);
    return;
  }

  const isWaiting = isRefreshing(refreshToken);
  const { tokens, error, unanswered } = await refreshTokens({
    isRefreshTokenGrant: true,
    refreshToken,
    expiredAccessToken: token,
  });
  if (unanswered) throw error;
  // A refusal ends the session once, through the request that asked; the others go out as a guest's.
  if (tokens?.access_token || isWaiting) return;
  throw {
    errorCode: SESSION_EXPIRED,
    errorMessage: 'Access Token Expire',
    isForRefreshToken: true,
    response: error ?? tokens,
  };
}

/** The gate before every authorised request. The record is read after the check, so a new token is the one used. */
export async function authorizeRequest(): Promise<TokenRecord> {
  await checkTokenValidity();
  return tokenRecordOf(store.getState());
}
