import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { dateFormatUAE } from '@/base/helpers/dates';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { authVerifyUserAttribute } from '@/server/network/authService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { useMutation } from '@/server/network/useMutation';
import { BirthDateField } from '../components/BirthDateField';
import { LoginButton } from '../components/LoginButton';
import { LoginSheet } from '../components/LoginSheet';
import { useSignIn } from '../logic/useSignIn';
import { useSignInStep } from '../logic/useSignInStep';

/**
 * Opened if the provider has another e-mail address than the account. With the date of birth, users confirm that the
 * account is theirs.
 */
export function EmailMismatchVerification() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const step = useSignInStep<'EmailMismatchVerification'>();
  const { countryCode = '', mobileNumber = '', authSessionId = '' } = step.params;
  const { initialSourcePage, socialProviders, screen_name } = step.params;
  const signIn = useSignIn(countryCode);
  const session = { authSessionId, mobileNumber, countryCode };
  const [birthDate, setBirthDate] = useState<Date>();
  const [error, setError] = useState('');

  useEffect(
    () =>
      reportLoginEvent(GA_KEYCLOAK_LOGIN.VERIFY_DOB, { screen_name: GA_KEYCLOAK_LOGIN.SOCIAL_LOGIN_SCREEN }),
    [],
  );

  const { mutateAsync: callVerifyUserAttribute, isPending } = useMutation(async (date: Date) => {
    reportLoginEvent(GA_KEYCLOAK_LOGIN.DOB_VERIFICATION, { screen_name });
    try {
      const { body } = await sendRequest(authVerifyUserAttribute, {
        params: { attributeName: 'dob', value: dateFormatUAE(date), ...session },
      });
      if (body.token && step.isCurrent()) await signIn(body.token);
    } catch (failure) {
      if (isDropped(failure)) return;
      const text = handleAuthErrorMessage(failure as object);
      reportLoginEvent(GA_KEYCLOAK_LOGIN.DOB_VERIFICATION_ERROR, {
        screen_name,
        error: text,
        err_type: ERROR_TYPE.API_ERROR,
      });
      setError(text);
    }
  });

  return (
    <LoginSheet step={step} title={t('LoginFlow.verifyDOB')} hasBack>
      <Text style={styles.text}>{t('LoginFlow.emailLinkedNotMatched')}</Text>
      <BirthDateField
        date={birthDate}
        error={error}
        onClose={date => {
          if (date) setBirthDate(date);
          setError('');
        }}
      />
      <LoginButton
        title={t('LoginFlow.verify')}
        onPress={() =>
          birthDate ? void callVerifyUserAttribute(birthDate) : setError(t('Validator.validDOB'))
        }
        isWaiting={isPending}
      />
      <View style={styles.newUser}>
        <Text style={styles.text}>{t('LoginFlow.iAmNewUser')}</Text>
        <LoginButton
          isOutlined
          title={t('LoginFlow.createAccount')}
          onPress={() => {
            reportLoginEvent(GA_KEYCLOAK_LOGIN.CREATE_ACCOUNT_CLICK, {
              screen_name: GA_KEYCLOAK_LOGIN.SOCIAL_LOGIN_SCREEN,
            });
            step.open('RegisterScreen', { socialProviders, initialSourcePage, ...session });
          }}
        />
      </View>
    </LoginSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    newUser: { gap: 8, marginTop: 8 },
  });
