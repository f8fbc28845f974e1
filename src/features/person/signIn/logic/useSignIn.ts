import type { TokenData } from '@/server/network/tokenSelectors';
import { usePostLogin } from '@/server/session/usePostLogin';

/**
 * Signs in with the token of an answer, and resolves when the session has begun. An answer without a token counts as a
 * refusal.
 */
export function useSignIn(countryCode?: string) {
  const { onLogin } = usePostLogin(countryCode);
  return async (token: TokenData | undefined, option = 'manual') => {
    if (!token?.accessToken) throw new Error('The answer has no token');
    await onLogin({ access_token: token.accessToken, tokenData: token }, option);
  };
}
