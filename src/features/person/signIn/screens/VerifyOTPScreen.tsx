import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { DEFAULT_SELECTED_COUNTRY_DATA } from '@/base/constants/markets';
import { formatAfterCallingCode } from '@/base/helpers/parseNationalNumber';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { authResendOtp, authVerifyOtp, type LoginAnswer } from '@/server/network/authService';
import { sendRequest } from '@/server/network/sendRequest';
import { LOGIN_FOR } from '../../shared/loginFor';
import { CodeField } from '../components/CodeField';
import { LinkLine } from '../components/LinkLine';
import { LoginButton } from '../components/LoginButton';
import { LoginSheet } from '../components/LoginSheet';
import { ResendLink } from '../components/ResendLink';
import { BlockedScreenType } from '../logic/loginJourney';
import { stepAfterCode, stepsAfterCode } from '../logic/stepAfterCode';
import { useCodeEntry } from '../logic/useCodeEntry';
import { useSignIn } from '../logic/useSignIn';
import { useSignInStep } from '../logic/useSignInStep';

/** Asks for the code that was sent to the phone. The login service's answer decides which step is next. */
export function VerifyOTPScreen() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const step = useSignInStep<'VerifyOTPScreen'>();
  const { selectedCountryData, mobileNumber = '', initialSourcePage, loginFor } = step.params;
  const { resendOtpRemainingTime } = step.params;
  const countryCode = selectedCountryData?.countryCode ?? DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE;
  const mobile = { mobileNumber, countryCode };
  const signIn = useSignIn(countryCode);
  const [editable, setEditable] = useState(true);
  // The next steps are loaded while the user waits for the message.
  usePreloadedScreens(...stepsAfterCode);

  const report = (name: string, fields = {}) =>
    reportLoginEvent(name, {
      screen_name: GA_KEYCLOAK_LOGIN.OTP_SCREEN,
      country_code: countryCode,
      ...fields,
    });

  /** Opens the next step, or signs the user in. If the answer allows neither, returns the error to show. */
  async function continueSignIn(answer: LoginAnswer['body']) {
    const { loginOptions, authSessionId, maskedEmail, token, message } = answer;
    const next = stepAfterCode(answer);
    if (next)
      step.replaceBy(next, {
        countryCode,
        mobileNumber,
        initialSourcePage,
        referrerPage: GA_SCREEN_NAME.Otp_Screen,
        authSessionId,
        socialProviders: loginOptions?.loginProviders,
        maskedEmail,
        resendPasswordLinkLockTime: loginOptions?.resendPasswordLinkLockTime,
      });
    else if (token) await signIn(token);
    else return message || t('Button.alertMsg');
    return undefined;
  }

  const code = useCodeEntry({
    report,
    async check(otpCode) {
      const mobileOnlyVerification = loginFor === LOGIN_FOR.PHARMACY_CHECKOUT;
      const { body } = await sendRequest(authVerifyOtp, {
        params: { otpCode, ...mobile, mobileOnlyVerification },
      });
      if (!step.isCurrent()) return undefined;
      if (body.success === false && body.otpLockTime) {
        setEditable(false);
        return body.message || t('Button.alertMsg');
      }
      report(GA_KEYCLOAK_LOGIN.VERIFY_OTP_SUCCESS);
      return continueSignIn(body);
    },
  });

  async function onResend() {
    report(GA_KEYCLOAK_LOGIN.RESEND_OTP);
    const { body } = await sendRequest(authResendOtp, { params: mobile });
    const { success, otpLockTime, resendOtpLockTime } = body;
    if (success === false && resendOtpLockTime) {
      step.replaceBy('BlockedDueToAttemptsScreen', {
        userLockTimer: resendOtpLockTime,
        screenType: BlockedScreenType.OTP_ATTEMPTS,
        referrerPage: GA_SCREEN_NAME.Otp_Screen,
      });
    } else {
      // The service counts the attempts anew for each code.
      code.clear();
      setEditable(true);
    }
    return otpLockTime ?? resendOtpLockTime;
  }

  return (
    <LoginSheet step={step} title={t('LoginFlow.enterCode')} help="popup">
      <View style={styles.destination}>
        <Text style={styles.text}>{t('OtpInput.WeHaveSendCode')}</Text>
        <View style={styles.numberRow}>
          <Text style={styles.number}>
            {countryCode} {formatAfterCallingCode(countryCode, mobileNumber)}
          </Text>
          <LinkLine link={t('LoginFlow.changeNumber')} onPress={step.goBack} />
        </View>
      </View>
      <View style={styles.separator} />
      <CodeField
        ref={code.field}
        value={code.otpCode}
        error={code.error}
        onChangeText={code.onOTPChange}
        editable={editable}
        autoFocus
      />
      <ResendLink
        text={t('OtpInput.didNotReceive')}
        title={t('LoginFlow.resendCode')}
        lockTime={resendOtpRemainingTime}
        resend={onResend}
      />
      {editable && (
        <LoginButton
          title={t('LoginFlow.verify')}
          onPress={() => code.submitOTP()}
          isWaiting={code.isChecking}
        />
      )}
    </LoginSheet>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    destination: { gap: 4 },
    text: { ...typography.content_regular, color: text.text_body },
    numberRow: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
    },
    number: { ...typography.subhead_bold, color: text.text_heading, writingDirection: 'ltr' },
    separator: { height: 1, backgroundColor: border.border_default },
  });
