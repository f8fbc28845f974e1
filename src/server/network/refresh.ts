import type { ErrorBody } from '@/base/helpers/errors';
import { acrossSessions } from '@/base/helpers/promises';
import { createSignalAction } from '@/base/store/signals';
import { persistor, store } from '@/base/store/store';
import { OTHER_WINDOWS_MS } from '@/platform/windows';
import { EndpointConst } from './endpoints/endpoints';
import { post, isTransientError, NO_ANSWER_ERROR, type ApiError } from './send';
import { expireSession } from './sessionExpiry';
import {
  accessTokenOf,
  refreshTokenOf,
  toSessionTokens,
  type SessionTokens,
  type TokenData,
} from './tokenSelectors';

export const GET_ACCESS_TOKEN_API = createSignalAction('GET_ACCESS_TOKEN_API');

export interface RefreshParams {
  isRefreshTokenGrant: true;
  refreshToken: string;
  expiredAccessToken: string;
}

export interface RefreshResult {
  /** The new tokens. If missing, the server has ended the session, or hasn't answered. */
  tokens?: SessionTokens;
  error?: ApiError;
  /** The server hasn't decided anything: the session continues, and its tokens can be renewed later. */
  unanswered?: boolean;
}

const CHECK_INTERVAL_MS = 100;

/** Only a refusal by the login service ends the session. Errors in our own code have no status. */
const isRefusal = (error: ApiError) => !!error.errorCode && !isTransientError(error);

async function callAccessTokenApi({ refreshToken, expiredAccessToken }: RefreshParams) {
  const { body, errors, status } = await post<Pick<ErrorBody, 'errors'> & { body?: Partial<TokenData> }>(
    EndpointConst.BASE_URL + EndpointConst.AUTH_REFRESH_TOKEN,
    expiredAccessToken ? { token: expiredAccessToken, isAccessTokenAvailable: true } : null,
    { refreshToken },
  );
  if (!body && !errors?.length) throw NO_ANSWER_ERROR;
  // Some refusals are successful answers without a token. If the app accepted them, the user would be stuck in an
  // account that doesn't work and can't be left.
  if (!body?.accessToken) throw { errorCode: status, data: {} };
  // A server that doesn't replace the refresh token may leave it out.
  return toSessionTokens({ ...body, refreshToken: body.refreshToken || refreshToken });
}

async function requestTokens(params: RefreshParams, onRefused: typeof expireSession): Promise<RefreshResult> {
  // After a sign-out or another sign-in, the answer no longer matters.
  const isSameSession = () => refreshTokenOf(store.getState()) === params.refreshToken;
  try {
    const tokens = await callAccessTokenApi(params);
    if (isSameSession()) {
      store.dispatch(GET_ACCESS_TOKEN_API.success(tokens));
      // Save immediately, so that the next start doesn't find the old token, which can't be used a second time.
      void persistor.flush();
    }
    return { tokens };
  } catch (thrown) {
    const error = thrown as ApiError;
    if (!isRefusal(error)) return { error, unanswered: true };
    // Another browser window may have used the token a moment ago. Its new tokens then arrive here, too.
    for (let waitedMs = 0; isSameSession() && waitedMs < OTHER_WINDOWS_MS; waitedMs += CHECK_INTERVAL_MS)
      await acrossSessions.delay(CHECK_INTERVAL_MS);
    if (isSameSession()) {
      store.dispatch(GET_ACCESS_TOKEN_API.failure(error));
      onRefused(error);
    }
    const newAccessToken = accessTokenOf(store.getState());
    return newAccessToken ? { tokens: { access_token: newAccessToken } } : { error };
  }
}

let running: { refreshToken: string; outcome: Promise<RefreshResult> } | undefined;

/**
 * Renews the tokens. A refresh token can be used only once, so all callers share one request. If the server refuses,
 * `onRefused` of the first caller ends the session.
 */
export function refreshTokens(params: RefreshParams, onRefused = expireSession): Promise<RefreshResult> {
  const { refreshToken } = params;
  if (running?.refreshToken === refreshToken) return running.outcome;
  const request = {
    refreshToken,
    outcome: requestTokens(params, onRefused).finally(() => {
      if (running === request) running = undefined;
    }),
  };
  running = request;
  return request.outcome;
}
