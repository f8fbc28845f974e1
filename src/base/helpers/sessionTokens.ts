import { AsyncStorageKey, readTokens, removeItemForKey, saveValueToAsyncStorage } from './deviceStorage';

/** The tokens of a session as the login service names them. */
interface Tokens {
  token_type?: string;
  access_token?: string;
  refresh_token?: string;
  id_token?: string;
  expires_in: number;
}

/** A token that this session lacks is removed, so that none of the last session stays. */
const keep = (key: string, text: string | undefined) =>
  text ? saveValueToAsyncStorage(key, text) : removeItemForKey(key);

/** The stored tokens, null where there is none. A missing lifetime is NaN. */
export const getTokensAsync = () => readTokens(text => parseInt(text ?? '', 10));

/** Copies a session's tokens to the device. Fails when they have no lifetime, after starting to write the others. */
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
