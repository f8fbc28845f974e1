import type { TokenData } from '@/server/network/tokenSelectors';
import { usePostLogin } from '@/server/session/usePostLogin';

/**
 * Returns a function that signs the user in with the token of an answer. It resolves when the session has begun, and
 * throws if there is no token.
 */
export function useSignIn(countryCode?: string) {
  const { onLogin } = usePostLogin(countryCode);
  return async (token: TokenData | undefined, option = 'manual') => {
    if (!token?.accessToken) throw new Error('The answer has no token');
    await onLogin({ access_token: token.accessToken, tokenData: token }, option);
  };
}
