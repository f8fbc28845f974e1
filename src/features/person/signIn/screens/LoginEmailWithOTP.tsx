import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { DEFAULT_SELECTED_COUNTRY_DATA } from '@/base/constants/markets';
import { useText } from '@/base/texts/text';
import { reSendEmailOTP, verifyEmailOTP } from '@/server/network/authService';
import { sendRequest } from '@/server/network/sendRequest';
import { CodeField } from '../components/CodeField';
import { JunkFolderNote } from '../components/JunkFolderNote';
import { LinkLine } from '../components/LinkLine';
import { LoginSheet } from '../components/LoginSheet';
import { ResendLink } from '../components/ResendLink';
import { TextWithEmail } from '../components/TextWithEmail';
import { useCodeEntry } from '../logic/useCodeEntry';
import { useSignIn } from '../logic/useSignIn';
import { useSignInStep } from '../logic/useSignInStep';

/** Asks for the code that was sent to the account's e-mail address. */
export function LoginEmailWithOTP() {
  const t = useText();
  const step = useSignInStep<'LoginEmailWithOTP'>();
  const { countryCode = '', mobileNumber = '', authSessionId = '' } = step.params;
  const { socialProviders, maskedEmail, initialSourcePage, resendOtpRemainingTime } = step.params;
  const session = { countryCode, mobileNumber, authSessionId };
  const signIn = useSignIn(countryCode);

  const screen = { screen_name: GA_KEYCLOAK_LOGIN.LOGIN_WITH_EMAIL };
  const report = (name: string, fields = {}) =>
    reportLoginEvent(name, {
      ...screen,
      country_code: countryCode || DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE,
      ...fields,
    });

  const code = useCodeEntry({
    report,
    async check(otpCode) {
      const { body } = await sendRequest(verifyEmailOTP, { params: { otpCode, ...session } });
      if (!step.isCurrent()) return;
      report(GA_KEYCLOAK_LOGIN.VERIFY_OTP_SUCCESS);
      await signIn(body.token);
    },
  });

  async function onResend() {
    report(GA_KEYCLOAK_LOGIN.RESEND_OTP);
    const { body } = await sendRequest(reSendEmailOTP, { params: session });
    code.clear();
    return body.otpLockTime ?? body.resendOtpLockTime;
  }

  function onCreateAccount() {
    reportLoginEvent(GA_KEYCLOAK_LOGIN.CREATE_ACCOUNT_CLICK, screen);
    const referrerPage = GA_SCREEN_NAME.Otp_Screen;
    step.open('RegisterScreen', {
      ...session,
      initialSourcePage,
      referrerPage,
      socialProviders,
      maskedEmail,
    });
  }

  return (
    <LoginSheet step={step} title={t('LoginFlow.loginWithEmail')} hasBack>
      <TextWithEmail text={t('LoginFlow.otpSentEmail')} email={maskedEmail} />
      <CodeField ref={code.field} value={code.otpCode} error={code.error} onChangeText={code.onOTPChange} />
      <ResendLink title={t('LoginFlow.resendCode')} lockTime={resendOtpRemainingTime} resend={onResend} />
      <JunkFolderNote />
      <LinkLine link={t('LoginFlow.newUser')} onPress={onCreateAccount} />
    </LoginSheet>
  );
}
