import { createSelector } from 'reselect';
import type { RequestState } from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import type { TokenRecord } from './send';

/** The session's tokens as the store contains them, with all other fields that the login service has sent. */
export interface SessionTokens {
  access_token?: string;
  refresh_token?: string;
  clientId?: string;
  loginType?: string;
  token_type?: string;
  id_token?: string;
  expires_in?: number;
  [field: string]: unknown;
}

/** The tokens of a session under the names that the login service uses. */
export interface TokenData {
  accessToken: string;
  refreshToken?: string;
  [field: string]: unknown;
}

/** Converts the login service's names of the tokens to those of the store. */
export const toSessionTokens = (body: Partial<TokenData> = {}): SessionTokens => {
  const { accessToken, refreshToken, ...others } = body;
  return { ...others, access_token: accessToken, refresh_token: refreshToken };
};

declare module '@/base/store/state' {
  interface CoreSlots {
    getAccessToken?: RequestState<SessionTokens>;
    guestAccessToken?: RequestState<{ accessToken?: string }>;
  }
}

export const tokenReducer = (state: RootState) => state.velmocore;

const tokens = (state: RootState) => tokenReducer(state).getAccessToken?.data;

export const accessTokenOf = (state: RootState): string => tokens(state)?.access_token ?? '';
export const refreshTokenOf = (state: RootState): string => tokens(state)?.refresh_token ?? '';

export function tokenRecordOf(state: RootState): TokenRecord {
  const accessToken = accessTokenOf(state);
  return {
    token: accessToken || state.velmocore.guestAccessToken?.data?.accessToken || '',
    isAccessTokenAvailable: Boolean(accessToken),
  };
}

// Pages outside this repository read these.

/** @public The credential of a request. The record only changes when the credential does. */
export const guestOrAccessTokenSelector = () =>
  createSelector(
    [
      (state: RootState) => tokenRecordOf(state).token,
      (state: RootState) => tokenRecordOf(state).isAccessTokenAvailable,
    ],
    (token, isAccessTokenAvailable): TokenRecord => ({ token, isAccessTokenAvailable }),
  );
/** @public */
export const accessTokenSelector = () => accessTokenOf;
/** @public */
export const refreshTokenSelector = () => refreshTokenOf;
/** @public Always empty: the tokens of earlier sessions aren't stored. */
export const oldTokenDetailsSelector = () => () => '';
/** @public */
export const refreshTokenClientID = () => (state: RootState) => tokens(state)?.clientId;
/** @public */
export const tokenStatusSelector = () => (state: RootState) =>
  tokenReducer(state).getAccessToken?.isFetching ?? false;
/** @public How the user has signed in. */
export const loginTypeSelector = () => (state: RootState) => tokens(state)?.loginType ?? '';
