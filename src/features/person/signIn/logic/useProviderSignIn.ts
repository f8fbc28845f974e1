import { oauthCallback, type LoginProvider } from '@/server/network/authService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest, isDropped } from '@/server/network/wrapper';
import type { Colours } from '@/platform/signInPage/types';
import { authErrorToast, errorMessageToast } from '@/server/network/toasts';
import { codeFrom } from './providerCode';
import { SOCIAL_PROVIDERS } from './socialProviders';
import type { Journey } from './useJourney';
import { useSignIn } from './useSignIn';

interface Options {
  /** Uses the application of the national identity instead of its web page. */
  uaePass?: boolean;
  /** If the answer asks for the date of birth, that comes first, even if it has a token. */
  dobFirst?: boolean;
  /** How the sign-in is reported; by the provider's name unless said. */
  loginType?: string;
  /** The colours of the browser in which the provider's page opens. */
  colours?: Colours;
  /** Called with the login service's error. Without it a toast shows the error. */
  onError?: (text: string) => void;
}

/** Signs in to an account through a provider. */
export function useProviderSignIn(journey: Journey, options: Options = {}) {
  const { onError = errorMessageToast, loginType } = options;
  const { countryCode = '', mobileNumber = '', authSessionId = '' } = journey.params;
  const { initialSourcePage, socialProviders } = journey.params;
  const endWith = useSignIn(countryCode);
  const session = { authSessionId, mobileNumber, countryCode };

  async function getOAuthCallback(provider: string, code: string) {
    try {
      const { body } = await sendRequest(oauthCallback, { params: { provider, code, ...session } });
      if (!journey.isHere()) return;
      const { token, showVerifyDOB } = body;
      if (token?.accessToken && !(options.dobFirst && showVerifyDOB))
        await endWith(token, loginType ?? provider);
      else if (showVerifyDOB)
        journey.open('EmailMismatchVerification', { ...session, initialSourcePage, socialProviders });
    } catch (error) {
      if (!isDropped(error)) onError(handleAuthErrorMessage(error as object));
    }
  }

  const { mutate: signIn, isPending } = useMutation(async (provider: LoginProvider) => {
    const { providerName } = provider;
    const viaUaePass = options.uaePass && providerName === SOCIAL_PROVIDERS.UAE_PASS;
    try {
      const code = await codeFrom(provider, { viaUaePass, colours: options.colours });
      if (code && journey.isHere()) await getOAuthCallback(providerName, code);
    } catch (error) {
      authErrorToast(error);
    }
  });
  return { signIn, isSigningIn: isPending };
}
