import { ERROR_ANALYTICS } from '@/common/constants/errors';
import { store } from '@/App/store/handle';
import { createSignalAction } from '@/App/store/signals';
import { EndpointConst } from './endpoints/endpoints';
import { post, type ApiError } from './send';
import { refreshTokenOf, toSessionTokens, type SessionTokens } from './tokenSelectors';

export const GET_ACCESS_TOKEN_API = createSignalAction('GET_ACCESS_TOKEN_API');
export const OLD_TOKEN_DETAILS_API = createSignalAction('OLD_TOKEN_DETAILS_API');

export interface RefreshParams {
  isRefreshTokenGrant: true;
  refreshToken: string;
  expiredAccessToken: string;
}

export interface Grant {
  /** The new tokens; without an access token when the service sent none. */
  tokens?: SessionTokens;
  error?: ApiError;
  /** Nobody has refused anything: the session holds, and may be refreshed later. */
  unanswered?: boolean;
}

const isUnanswered = ({ errorCode }: ApiError) =>
  errorCode === ERROR_ANALYTICS.NETWORK_ERR || Number(errorCode) >= 500;

const callAccessTokenApi = ({ refreshToken, expiredAccessToken }: RefreshParams) =>
  post(
    EndpointConst.BASE_URL + EndpointConst.AUTH_REFRESH_TOKEN,
    expiredAccessToken ? { token: expiredAccessToken, isAccessTokenAvailable: true } : null,
    { refreshToken },
  );

async function grant(params: RefreshParams): Promise<Grant> {
  // After a logout, or another sign-in, the answer belongs to nobody here.
  const isStillOurs = () => refreshTokenOf(store.getState()) === params.refreshToken;
  try {
    const answer = await callAccessTokenApi(params);
    const tokens = toSessionTokens(answer.body ?? {});
    if (isStillOurs()) {
      store.dispatch(GET_ACCESS_TOKEN_API.success(tokens));
      store.dispatch(OLD_TOKEN_DETAILS_API.success(tokens));
    }
    return { tokens };
  } catch (raised) {
    const error = raised as ApiError;
    if (isUnanswered(error)) return { error, unanswered: true };
    if (isStillOurs()) store.dispatch(GET_ACCESS_TOKEN_API.failure(error));
    return { error };
  }
}

let running: Promise<Grant> | undefined;

export const isRefreshing = () => running !== undefined;

/** One grant at a time, whoever asks: a refresh token can be used once. */
export function refreshTokens(params: RefreshParams): Promise<Grant> {
  running ??= grant(params).finally(() => {
    running = undefined;
  });
  return running;
}
