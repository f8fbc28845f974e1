import type { ErrorBody } from '@/base/helpers/errors';
import { acrossSessions } from '@/base/helpers/promises';
import { persistor, store } from '@/base/store/handle';
import { createSignalAction } from '@/base/store/signals';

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

export interface Grant {
  /** The new tokens. Without them the server has ended the session, or nobody has answered. */
  tokens?: SessionTokens;
  error?: ApiError;
  /** Nobody has refused anything: the session holds, and may be refreshed later. */
  unanswered?: boolean;
}

const NEWS_MS = 300;

/** Only a refusal by the login service ends a session. An error in our own code has no status. */
const isRefusal = (error: ApiError) => !!error.errorCode && !isTransientError(error);

async function callAccessTokenApi({ refreshToken, expiredAccessToken }: RefreshParams) {
  const { body, errors, status } = await post<Pick<ErrorBody, 'errors'> & { body?: Partial<TokenData> }>(
    EndpointConst.BASE_URL + EndpointConst.AUTH_REFRESH_TOKEN,
    expiredAccessToken ? { token: expiredAccessToken, isAccessTokenAvailable: true } : null,
    { refreshToken },
  );
  if (!body && !errors?.length) throw NO_ANSWER_ERROR;
  // Some refusals come as successful answers without a token. Accepted as such, they would leave somebody in an account
  // that they can neither use nor leave.
  if (!body?.accessToken) throw { errorCode: status, data: {} };
  return toSessionTokens(body);
}

async function grant(params: RefreshParams, end: typeof expireSession): Promise<Grant> {
  // After a logout, or another sign-in, the answer belongs to nobody here.
  const isStillOurs = () => refreshTokenOf(store.getState()) === params.refreshToken;
  try {
    const tokens = await callAccessTokenApi(params);
    if (isStillOurs()) {
      store.dispatch(GET_ACCESS_TOKEN_API.success(tokens));
      // The next start must not find the token that has just been used up.
      void persistor.flush();
    }
    return { tokens };
  } catch (raised) {
    const error = raised as ApiError;
    if (!isRefusal(error)) return { error, unanswered: true };
    // Another window of the browser may have used the token a moment ago: its new ones are about to arrive here.
    await acrossSessions.pause(NEWS_MS);
    if (isStillOurs()) {
      store.dispatch(GET_ACCESS_TOKEN_API.failure(error));
      end(error);
    }
    const newer = accessTokenOf(store.getState());
    return newer ? { tokens: { access_token: newer } } : { error };
  }
}

let running: { refreshToken: string; outcome: Promise<Grant> } | undefined;

/**
 * One grant for each refresh token, whoever asks: it can be used once. If it is refused, whoever has asked first ends the
 * session with `end`.
 */
export function refreshTokens(params: RefreshParams, end = expireSession): Promise<Grant> {
  const { refreshToken } = params;
  if (running?.refreshToken === refreshToken) return running.outcome;
  const mine = {
    refreshToken,
    outcome: grant(params, end).finally(() => {
      if (running === mine) running = undefined;
    }),
  };
  running = mine;
  return mine.outcome;
}
