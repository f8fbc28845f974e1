import type { TokenData } from '@/server/network/tokenSelectors';
import { usePostLogin } from '@/server/session/usePostLogin';

/**
 * Ends the journey with the token of an answer, and is done when the session has begun. An answer that lacks the token
 * counts as a refusal.
 */
export function useSignIn(countryCode?: string) {
  const { onLogin } = usePostLogin(countryCode);
  return async (token: TokenData | undefined, option = 'manual') => {
    if (!token?.accessToken) throw new Error('The answer has no token');
    await onLogin({ access_token: token.accessToken, tokenData: token }, option);
  };
}
