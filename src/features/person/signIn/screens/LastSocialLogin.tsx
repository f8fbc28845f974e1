import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LiveText } from '@/components/visibility/LiveText';
import { sendEmailOTP, type LoginProvider } from '@/server/network/authService';
import { sendRequest } from '@/server/network/sendRequest';
import { authErrorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { LinkLine } from '../components/LinkLine';
import { LoginSheet } from '../components/LoginSheet';
import { OrSeparator } from '../components/OrSeparator';
import { ProviderButtons } from '../components/ProviderButtons';
import { SOCIAL_PROVIDERS } from '../logic/socialProviders';
import { useProviderSignIn } from '../logic/useProviderSignIn';
import { useSignInStep } from '../logic/useSignInStep';

/** The provider of the last sign-in. If the login service doesn't name it, the most common provider is used. */
const getLastProvider = (providers: LoginProvider[] = []) =>
  providers.find(({ show }) => show) ??
  providers.find(({ providerName }) => providerName === SOCIAL_PROVIDERS.GOOGLE);

/** Signs the user in through the provider of the last sign-in, or with a code by e-mail. */
export function LastSocialLogin() {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = LastSocialLoginStyles(theme);
  const step = useSignInStep<'LastSocialLogin'>();
  const { countryCode = '', mobileNumber = '', authSessionId = '', screen_name } = step.params;
  const { socialProviders, initialSourcePage, maskedEmail } = step.params;
  const session = { countryCode, mobileNumber, authSessionId };
  const [error, setError] = useState('');
  const provider = getLastProvider(socialProviders);

  const { signIn, isSigningIn } = useProviderSignIn(step, {
    uaePass: true,
    colours: { bar: theme.surface.surface_primary, controls: theme.text.button_action },
    onError: setError,
  });

  function onSocialIconPress(selectedProvider: LoginProvider) {
    const { providerName } = selectedProvider;
    setError('');
    if (providerName !== SOCIAL_PROVIDERS.UAE_PASS)
      reportLoginEvent(GA_KEYCLOAK_LOGIN.SOCIAL_MEDIA_CLICK, { screen_name, option: providerName });
    void signIn(selectedProvider);
  }

  const { mutateAsync: onLoginWithEmail, isPending } = useMutation(async () => {
    setError('');
    reportLoginEvent(GA_KEYCLOAK_LOGIN.LOGIN_WITH_EMAIL_EVT, {
      screen_name: GA_KEYCLOAK_LOGIN.SOCIAL_LOGIN_SCREEN,
    });
    try {
      const { body } = await sendRequest(sendEmailOTP, { params: session });
      step.open('LoginEmailWithOTP', {
        ...session,
        socialProviders,
        initialSourcePage,
        maskedEmail,
        resendOtpRemainingTime: body.otpLockTime,
      });
    } catch (failure) {
      authErrorToast(failure);
    }
  });

  return (
    <LoginSheet step={step} title={t('LoginFlow.welcomeBack')} help="centre" onHelp={() => setError('')}>
      <LiveText style={[styles.text, !!error && styles.error]}>
        {error || t('LoginFlow.socialAccountLooks')}
      </LiveText>
      {provider && (
        <>
          <ProviderButtons
            showsNames
            providers={[provider]}
            disabled={isSigningIn}
            onPress={onSocialIconPress}
          />
          <OrSeparator />
        </>
      )}
      <LinkLine
        link={t('LoginFlow.loginWithEmail')}
        onPress={() => void onLoginWithEmail()}
        disabled={isPending}
      />
    </LoginSheet>
  );
}

const LastSocialLoginStyles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    error: { color: text.caution_action },
  });
