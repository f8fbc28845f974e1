import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { useText } from '@/base/texts/text';
import type { SignInStep } from '../logic/useSignInStep';
import { LinkLine } from './LinkLine';

/** Lets the new owner of a phone number create an account, although the former owner has one with this number. */
export function NewOwnerLink({ step }: { step: SignInStep }) {
  const t = useText();
  const { countryCode, mobileNumber, authSessionId, socialProviders, initialSourcePage } = step.params;

  function createAccount() {
    reportLoginEvent(GA_KEYCLOAK_LOGIN.CREATE_ACCOUNT_CLICK, { screen_name: step.params.screen_name });
    const session = { countryCode, mobileNumber, authSessionId };
    step.replaceBy('RegisterScreen', { ...session, socialProviders, initialSourcePage });
  }

  return (
    <LinkLine
      text={t('LoginFlow.isOthersNumber')}
      link={t('LoginFlow.createAccount')}
      onPress={createAccount}
    />
  );
}
