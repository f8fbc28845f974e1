import {
  AsyncStorageKey,
  getTokensAsync as readTokens,
  removeItemForKey,
  saveValueToAsyncStorage,
} from './deviceStorage';

/** The tokens of a session as the store has them. */
interface Tokens {
  token_type?: string;
  access_token?: string;
  refresh_token?: string;
  id_token?: string;
  expires_in: number;
}

/** What a session lacks is removed, or the former session's would stay in its place. */
const keep = (key: string, text: string | undefined) =>
  text ? saveValueToAsyncStorage(key, text) : removeItemForKey(key);

/** @public The stored tokens, null where there is none. A missing life is no number. */
export const getTokensAsync = () => readTokens(text => parseInt(text ?? '', 10));

/** @public Copies a session's tokens to the device, where the end of the session deletes them. */
export async function setTokensDataAsync(tokens: Tokens) {
  await Promise.all([
    keep(AsyncStorageKey.tokenType, tokens.token_type),
    keep(AsyncStorageKey.accessToken, tokens.access_token),
    keep(AsyncStorageKey.refreshToken, tokens.refresh_token),
    keep(AsyncStorageKey.idToken, tokens.id_token),
    saveValueToAsyncStorage(AsyncStorageKey.expiresOn, tokens.expires_in.toString()),
  ]);
}

export const setGuestTokensDataAsync = ({ accessToken }: { accessToken?: string }) =>
  keep(AsyncStorageKey.guestToken, accessToken);
