import {
  AsyncStorageKey,
  getTokensAsync as readTokens,
  removeItemForKey,
  saveValueToAsyncStorage,
} from './deviceStorage';

/** The tokens of a session, as the store contains them. */
interface Tokens {
  token_type?: string;
  access_token?: string;
  refresh_token?: string;
  id_token?: string;
  expires_in: number;
}

/** Stores a token. If the session has no such token, the token of the previous session is removed. */
const saveOrRemove = (key: string, text: string | undefined) =>
  text ? saveValueToAsyncStorage(key, text) : removeItemForKey(key);

/** @public The stored tokens; null for each missing token. A missing expiry is NaN. */
export const getTokensAsync = () => readTokens(text => parseInt(text ?? '', 10));

/** @public Copies the tokens of a session to the device. They are deleted when the session ends. */
export async function setTokensDataAsync(tokens: Tokens) {
  await Promise.all([
    saveOrRemove(AsyncStorageKey.tokenType, tokens.token_type),
    saveOrRemove(AsyncStorageKey.accessToken, tokens.access_token),
    saveOrRemove(AsyncStorageKey.refreshToken, tokens.refresh_token),
    saveOrRemove(AsyncStorageKey.idToken, tokens.id_token),
    saveValueToAsyncStorage(AsyncStorageKey.expiresOn, tokens.expires_in.toString()),
  ]);
}

export const setGuestTokensDataAsync = ({ accessToken }: { accessToken?: string }) =>
  saveOrRemove(AsyncStorageKey.guestToken, accessToken);
