import type { Colours } from '@/platform/signInPage/types';
import { oauthCallback, type LoginProvider } from '@/server/network/authService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { authErrorToast, errorMessageToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getProviderCode } from './providerCode';
import { SOCIAL_PROVIDERS } from './socialProviders';
import { useSignIn } from './useSignIn';
import type { SignInStep } from './useSignInStep';

interface Options {
  /** Uses the app of the national identity instead of its web page. */
  uaePass?: boolean;
  /** If the answer requires the date of birth, the user has to enter it, even if the answer has a token. */
  asksBirthDateFirst?: boolean;
  /** The name of this way to sign in in reports; by default the provider's name. */
  loginType?: string;
  /** The colours of the browser in which the provider's page opens. */
  colours?: Colours;
  /** Called with the login service's error. Without it a toast shows the error. */
  onError?: (text: string) => void;
}

/** Signs the user in to an account through a provider. */
export function useProviderSignIn(step: SignInStep, options: Options = {}) {
  const { onError = errorMessageToast, loginType } = options;
  const { countryCode = '', mobileNumber = '', authSessionId = '' } = step.params;
  const { initialSourcePage, socialProviders } = step.params;
  const signInWithToken = useSignIn(countryCode);
  const session = { authSessionId, mobileNumber, countryCode };

  async function getOAuthCallback(provider: string, code: string) {
    try {
      const { body } = await sendRequest(oauthCallback, { params: { provider, code, ...session } });
      if (!step.isCurrent()) return;
      const { token, showVerifyDOB } = body;
      if (token?.accessToken && !(options.asksBirthDateFirst && showVerifyDOB))
        await signInWithToken(token, loginType ?? provider);
      else if (showVerifyDOB)
        step.open('EmailMismatchVerification', { ...session, initialSourcePage, socialProviders });
    } catch (error) {
      if (!isDropped(error)) onError(handleAuthErrorMessage(error as object));
    }
  }

  const { mutateAsync: signIn, isPending } = useMutation(async (provider: LoginProvider) => {
    const { providerName } = provider;
    const viaUaePass = options.uaePass && providerName === SOCIAL_PROVIDERS.UAE_PASS;
    try {
      const code = await getProviderCode(provider, { viaUaePass, colours: options.colours });
      if (code && step.isCurrent()) await getOAuthCallback(providerName, code);
    } catch (error) {
      authErrorToast(error);
    }
  });
  return { signIn, isSigningIn: isPending };
}
