import type { TokenData } from '@/App/network/authService';
import { usePostLogin } from '@/App/session/usePostLogin';

/** Ends the journey with the token of an answer. An answer that lacks it counts as a refusal. */
export function useSignIn(countryCode?: string) {
  const { onLogin } = usePostLogin(countryCode);
  return (token: TokenData | undefined, option = 'manual') => {
    if (!token?.accessToken) throw new Error('The answer has no token');
    onLogin({ access_token: token.accessToken, tokenData: token }, option);
  };
}
