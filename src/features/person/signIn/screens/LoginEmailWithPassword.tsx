import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View, type TextInputInstance } from 'react-native';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { useText } from '@/base/texts/text';
import { authForgotEmailPassword, authVerifyEmailPassword } from '@/server/network/authService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { authErrorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { FloatingTextInput } from '../components/FloatingTextInput';
import { LinkLine } from '../components/LinkLine';
import { LoginButton } from '../components/LoginButton';
import { LoginSheet } from '../components/LoginSheet';
import { NewOwnerLink } from '../components/NewOwnerLink';
import { ProviderSignIn } from '../components/ProviderSignIn';
import { TextWithEmail } from '../components/TextWithEmail';
import { useSignIn } from '../logic/useSignIn';
import { useSignInStep } from '../logic/useSignInStep';

/** Asks for the account's password, or sends a link for a new one. */
export function LoginEmailWithPassword() {
  const t = useText();
  const step = useSignInStep<'LoginEmailWithPassword'>();
  const { countryCode = '', mobileNumber = '', authSessionId = '' } = step.params;
  const { maskedEmail, screen_name } = step.params;
  const session = { countryCode, mobileNumber, authSessionId };
  const signIn = useSignIn(countryCode);
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const field = useRef<TextInputInstance>(null);

  function showError(text: string, err_type: string) {
    reportLoginEvent(GA_KEYCLOAK_LOGIN.PASSWORD_ERROR, { screen_name, error: text, err_type });
    setError(text);
    field.current?.focus();
  }

  const verify = useMutation(async () => {
    try {
      const { body } = await sendRequest(authVerifyEmailPassword, { params: { password, ...session } });
      if (step.isCurrent()) await signIn(body.token);
    } catch (failure) {
      if (!isDropped(failure)) showError(handleAuthErrorMessage(failure as object), ERROR_TYPE.API_ERROR);
    }
  });

  function onContinue() {
    Keyboard.dismiss();
    if (password) void verify.mutateAsync();
    else showError(t('LoginFlow.plsEnterPassword'), ERROR_TYPE.VALIDATION);
  }

  const { mutateAsync: forgotPasswordAPI, isPending: isSending } = useMutation(async () => {
    reportLoginEvent(GA_KEYCLOAK_LOGIN.FORGOT_PASSWORD, { screen_name });
    try {
      const { body } = await sendRequest(authForgotEmailPassword, { params: session });
      step.open('ForgotPasswordEmailSent', { ...step.params, userLockTimer: body.otpTimer });
    } catch (failure) {
      authErrorToast(failure);
    }
  });

  return (
    <LoginSheet step={step} title={t('LoginFlow.welcomeBack')} help="centre">
      <TextWithEmail text={t('LoginFlow.toContinueToAccount')} email={maskedEmail} />
      <FloatingTextInput
        ref={field}
        label={t('LoginFlow.passwordLabel')}
        value={password}
        error={error}
        onChangeText={text => {
          setPassword(text);
          setError('');
        }}
        secureTextEntry
        autoComplete="current-password"
        returnKeyType="go"
        onSubmitEditing={onContinue}
      />
      <View style={styles.forgot}>
        <LinkLine
          link={t('LoginFlow.forgotPassword')}
          onPress={() => void forgotPasswordAPI()}
          disabled={isSending}
        />
      </View>
      <LoginButton title={t('LoginFlow.continue')} onPress={onContinue} isWaiting={verify.isPending} />
      {step.params.isFromRegistration ? (
        <LinkLine
          text={t('LoginFlow.isOthersAccount')}
          link={t('LoginFlow.otherEmail')}
          onPress={step.goBack}
        />
      ) : (
        <NewOwnerLink step={step} />
      )}
      <ProviderSignIn step={step} loginType="manual" />
    </LoginSheet>
  );
}

const styles = StyleSheet.create({ forgot: { alignItems: 'flex-end' } });
