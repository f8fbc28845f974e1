import { CommonActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, LayoutAnimation, StyleSheet, Text } from 'react-native';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { safeDecodeURIComponent } from '@/base/helpers/links';
import { resetToHome } from '@/base/navigation/home';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { authSetEmailPassword } from '@/server/network/authService';
import { sendRequest } from '@/server/network/sendRequest';
import { authErrorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isLoginFirstScreen } from '@/server/session/loginRoute';
import { FloatingTextInput } from '../components/FloatingTextInput';
import { LoginButton } from '../components/LoginButton';
import { LoginSheet } from '../components/LoginSheet';
import { PasswordPolicyChecklist } from '../components/PasswordPolicyChecklist';
import { TextWithEmail } from '../components/TextWithEmail';
import { useSignIn } from '../logic/useSignIn';
import { useSignInStep } from '../logic/useSignInStep';

/** Opened by the link in an e-mail. The user sets a new password here, or the first one of the account. */
export function CreateNewPassword() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const step = useSignInStep<'CreateNewPassword'>();
  const { tokenId = '' } = step.params;
  const email = safeDecodeURIComponent(step.params.email);
  const signIn = useSignIn();
  const [password, setPassword] = useState('');
  const [isValid, setIsValid] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  const [error, setError] = useState('');

  const { mutateAsync: createEmailPasswordAPI, isPending } = useMutation(async () => {
    reportLoginEvent(GA_KEYCLOAK_LOGIN.CREATE_PASSWORD_EVT, {
      screen_name: GA_KEYCLOAK_LOGIN.CREATE_PASSWORD,
    });
    try {
      const { body } = await sendRequest(authSetEmailPassword, {
        params: {
          tokenId,
          email,
          password,
          confirmPassword: password,
        },
      });
      if (!step.isCurrent()) return;
      if (body.token) await signIn(body.token);
      else navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'LoginScreen' }] }));
    } catch (failure) {
      authErrorToast(failure);
    }
  });

  function submit() {
    Keyboard.dismiss();
    if (!password) setError(t('LoginFlow.plsEnterPassword'));
    else if (isValid) void createEmailPasswordAPI();
  }

  return (
    <LoginSheet
      step={step}
      title={t('LoginFlow.createNewPassword')}
      help="centre"
      onCross={() => (isLoginFirstScreen() ? resetToHome() : step.close())}
    >
      {/*
       * Anybody can send the link for their own account to another person, and would later see the data that this
       * person enters. So the screen says whose password this is.
       */}
      <TextWithEmail text={t('LoginFlow.passwordOf')} email={email} />
      <Text style={styles.subtitle}>{t('LoginFlow.onlyIfYours')}</Text>
      <Text style={styles.subtitle}>{t('LoginFlow.secureAndEasyPassword')}</Text>
      <FloatingTextInput
        label={t('LoginFlow.passwordLabel')}
        value={password}
        error={error}
        onChangeText={text => {
          setPassword(text);
          setError('');
        }}
        onChangeFocus={focused => {
          LayoutAnimation.easeInEaseOut();
          setIsFocused(focused);
          // The return key removes the focus, too. The error that it shows has to stay.
          if (focused) setError('');
        }}
        secureTextEntry
        autoComplete="new-password"
        returnKeyType="done"
        onSubmitEditing={submit}
      />
      <PasswordPolicyChecklist password={password} isFocused={isFocused} checkIfPasswordValid={setIsValid} />
      <LoginButton title={t('LoginFlow.updatePassword')} onPress={submit} isWaiting={isPending} />
    </LoginSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ subtitle: { ...typography.content_regular, color: text.text_body } });
