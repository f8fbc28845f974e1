import { store } from '@/base/store/store';
import { device } from '@/platform/device';
import { fetchGuestToken } from './guestToken';
import { hasExpired } from './jwt';
import { refreshTokens } from './refresh';
import type { ApiError, TokenRecord } from './send';
import { expireSession } from './sessionExpiry';
import { refreshTokenOf, tokenRecordOf } from './tokenSelectors';

/** The error code of every request that fails because the session has ended. */
export const SESSION_EXPIRED = 61398;

export const isSessionExpiredError = (error: unknown): error is ApiError =>
  (error as ApiError | undefined)?.errorCode === SESSION_EXPIRED;

const createExpiryError = (response?: unknown) => ({
  errorCode: SESSION_EXPIRED,
  errorMessage: 'Access Token Expire',
  isForRefreshToken: true,
  response,
});

async function renewAccessToken(refreshToken: string, expiredAccessToken: string) {
  const { tokens, error, unanswered } = await refreshTokens({
    isRefreshTokenGrant: true,
    refreshToken,
    expiredAccessToken,
  });
  if (tokens) return;
  if (unanswered) throw error;
  throw createExpiryError(error);
}

/** Renews an expired token before it is sent with a request. An unreadable access token ends the session. */
export async function checkTokenValidity() {
  const { token, isAccessTokenAvailable } = tokenRecordOf(store.getState());
  if (!token) return;
  try {
    if (!hasExpired(token)) return;
  } catch (error) {
    if (isAccessTokenAvailable) {
      expireSession();
      throw error;
    }
  }
  if (!isAccessTokenAvailable) return void (await fetchGuestToken(await device.id()));
  const refreshToken = refreshTokenOf(store.getState());
  if (refreshToken) await renewAccessToken(refreshToken, token);
}

/** Returns the credential for a request. The token is read after the check, so a renewed one is used. */
export async function authorizeRequest(): Promise<TokenRecord> {
  await checkTokenValidity();
  return tokenRecordOf(store.getState());
}

/**
 * Returns a new credential for a second try, after the server has refused an access token that hadn't expired by our
 * clock. If the token can't be renewed, the session ends. Returns undefined if the request has failed for another
 * reason.
 */
export async function renewCredential(refusedToken: TokenRecord, { errorCode }: ApiError) {
  if (errorCode !== 401 || !refusedToken.isAccessTokenAvailable) return undefined;
  const state = store.getState();
  if (tokenRecordOf(state).token === refusedToken.token) {
    const refreshToken = refreshTokenOf(state);
    if (!refreshToken) {
      expireSession();
      throw createExpiryError();
    }
    await renewAccessToken(refreshToken, refusedToken.token);
  }
  return tokenRecordOf(store.getState());
}
