import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { sendEmailOTP, type LoginProvider } from '@/server/network/authService';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { authErrorToast } from '@/server/network/toasts';
import { LinkLine } from '../components/LinkLine';
import { LoginSheet } from '../components/LoginSheet';
import { OrLine } from '../components/OrLine';
import { ProviderButtons } from '../components/ProviderButtons';
import { useJourney } from '../logic/useJourney';
import { useProviderSignIn } from '../logic/useProviderSignIn';
import { loginEvent } from '@/base/analytics/events/signIn';
import { SOCIAL_PROVIDERS } from '../logic/socialProviders';
import { LiveText } from '@/components/visibility/LiveText';

/** The provider that was used last. If the service doesn't say, it is the most common one. */
const providerOf = (providers: LoginProvider[] = []) =>
  providers.find(({ show }) => show) ??
  providers.find(({ providerName }) => providerName === SOCIAL_PROVIDERS.GOOGLE);

/** Signs in through the account's provider, as last time, or with a code by e-mail. */
export function LastSocialLogin() {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = LastSocialLoginStyles(theme);
  const journey = useJourney<'LastSocialLogin'>();
  const { countryCode = '', mobileNumber = '', authSessionId = '', screen_name } = journey.params;
  const { socialProviders, initialSourcePage, maskedEmail } = journey.params;
  const session = { countryCode, mobileNumber, authSessionId };
  const [error, setError] = useState('');
  const provider = providerOf(socialProviders);

  const { signIn, isSigningIn } = useProviderSignIn(journey, {
    uaePass: true,
    colours: { bar: theme.surface.surface_primary, controls: theme.text.button_action },
    onError: setError,
  });

  function onSocialIconPress(chosen: LoginProvider) {
    const { providerName } = chosen;
    setError('');
    if (providerName !== SOCIAL_PROVIDERS.UAE_PASS)
      loginEvent(GA_KEYCLOAK_LOGIN.SOCIAL_MEDIA_CLICK, { screen_name, option: providerName });
    void signIn(chosen);
  }

  const { mutate: onLoginWithEmail, isPending } = useMutation(async () => {
    setError('');
    loginEvent(GA_KEYCLOAK_LOGIN.LOGIN_WITH_EMAIL_EVT, {
      screen_name: GA_KEYCLOAK_LOGIN.SOCIAL_LOGIN_SCREEN,
    });
    try {
      const { body } = await sendRequest(sendEmailOTP, { params: session });
      journey.open('LoginEmailWithOTP', {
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
    <LoginSheet
      journey={journey}
      title={t('LoginFlow.welcomeBack')}
      help="centre"
      onHelp={() => setError('')}
    >
      <LiveText style={[styles.text, !!error && styles.error]}>
        {error || t('LoginFlow.socialAccountLooks')}
      </LiveText>
      {provider && (
        <>
          <ProviderButtons
            areNamed
            providers={[provider]}
            disabled={isSigningIn}
            onPress={onSocialIconPress}
          />
          <OrLine />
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
