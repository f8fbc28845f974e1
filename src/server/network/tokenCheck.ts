import { store } from '@/base/store/handle';
import { device } from '@/platform/device';
import { fetchGuestToken } from './guestToken';
import { hasExpired } from './jwt';
import { refreshTokens } from './refresh';
import type { ApiError, TokenRecord } from './send';
import { expireSession } from './sessionExpiry';
import { refreshTokenOf, tokenRecordOf } from './tokenSelectors';

/** The code of every request that has met the end of its session. */
export const SESSION_EXPIRED = 61398;

export const isSessionOver = (error: unknown): error is ApiError =>
  (error as ApiError | undefined)?.errorCode === SESSION_EXPIRED;

const expired = (response?: unknown) => ({
  errorCode: SESSION_EXPIRED,
  errorMessage: 'Access Token Expire',
  isForRefreshToken: true,
  response,
});

async function renew(refreshToken: string, expiredAccessToken: string) {
  const { tokens, error, unanswered } = await refreshTokens({
    isRefreshTokenGrant: true,
    refreshToken,
    expiredAccessToken,
  });
  if (tokens) return;
  if (unanswered) throw error;
  throw expired(error);
}

/** Renews an expired token before a request goes out with it. One that can't be read would fail for ever. */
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
  if (refreshToken) await renew(refreshToken, token);
}

/** The gate before every authorised request. The record is read after the check, so a new token is the one used. */
export async function authorizeRequest(): Promise<TokenRecord> {
  await checkTokenValidity();
  return tokenRecordOf(store.getState());
}

/**
 * The credential for another try after the server has refused an access token that looked good here. Where it can't be
 * renewed the session has ended. Nothing when the request has failed for another reason.
 */
export async function authorizeAgain(refused: TokenRecord, { errorCode }: ApiError) {
  if (errorCode !== 401 || !refused.isAccessTokenAvailable) return undefined;
  const state = store.getState();
  if (tokenRecordOf(state).token === refused.token) {
    const refreshToken = refreshTokenOf(state);
    if (!refreshToken) {
      expireSession();
      throw expired();
    }
    await renew(refreshToken, refused.token);
  }
  return tokenRecordOf(store.getState());
}
