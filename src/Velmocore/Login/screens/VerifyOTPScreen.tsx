/*
 * Shows the cells for the code, has a full code checked by the login service and moves the journey
 * on by the answer: to a next step, into the session, or to a message under the cells. A code
 * reaches verify through submitOTP, either from the last digit typed or from the button. Resending
 * is a separate action that empties the cells and sets a new wait. Both actions write the error
 * and the editable flag, and a lock set by verify is lifted only in resend.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { authResendOtp, authVerifyOtp, type LoginAnswer } from '@/App/network/authService';
import { CODE_LENGTH } from '@/App/network/endpoints/loginService';
import { handleAuthErrorMessage } from '@/App/network/errorTexts';
import { useAct } from '@/App/network/useAct';
import { ask, isDropped } from '@/App/network/wrapper';
import { CodeCells } from '@/common/components/codeEntry/CodeCells';
import { ERROR_TYPE } from '@/common/constants/eventValues';
import { GA_KEYCLOAK_LOGIN } from '@/common/constants/loginEvents';
import { DEFAULT_SELECTED_COUNTRY_DATA } from '@/common/constants/markets';
import { GA_SCREEN_NAME } from '@/common/constants/screenNames';
import { useText } from '@/common/texts/text';
import { useCustomTheme } from '@/common/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/common/theme/tokenized';
import { LOGIN_FOR } from '../../shared/loginFor';
import { authErrorToast } from '../authErrorToast';
import { FieldError } from '../components/FieldError';
import { LinkLine } from '../components/LinkLine';
import { LoginButton } from '../components/LoginButton';
import { LoginSheet } from '../components/LoginSheet';
import { useJourney } from '../hooks/useJourney';
import { useSignIn } from '../hooks/useSignIn';
import { formatCountdown, useLockTime } from '../hooks/useLockTime';
import { BlockedScreenType } from '../journey';
import { loginEvent } from '../loginEvent';
import { stepAfterCode } from '../stepAfterCode';

/** Takes the code that was sent to the phone. What comes next is for the login service to say. */
export function VerifyOTPScreen() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const journey = useJourney<'VerifyOTPScreen'>();
  const { selectedCountryData, mobileNumber = '', initialSourcePage, loginFor } = journey.params;
  // Without a selected country the default one counts, for the request, the events and the number
  // on the screen alike.
  const countryCode = selectedCountryData?.countryCode ?? DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE;
  const mobile = { mobileNumber, countryCode };
  const signIn = useSignIn(countryCode);
  // Starts from the wait that came with the step; while seconds is above 0, the resend link is
  // disabled and shows the countdown.
  const resendWait = useLockTime(journey.params.resendOtpRemainingTime);
  const [otpCode, setOtpCode] = useState('');
  const [error, setError] = useState('');
  // Turns false when the tries are locked. The cells then take no input and the verify button is
  // gone, which leaves the resend link as the way on.
  const [editable, setEditable] = useState(true);

  // The extra fields come last, so an event can add to the shared ones or override them.
  const report = (name: string, more = {}) =>
    loginEvent(name, { screen_name: GA_KEYCLOAK_LOGIN.OTP_SCREEN, country_code: countryCode, ...more });

  function goOn(answer: LoginAnswer['body']) {
    const { loginOptions, authSessionId, maskedEmail, token, message } = answer;
    // A next step outranks a token, and a token outranks a message: an answer with both a step and
    // a token opens the step and signs nobody in yet.
    const next = stepAfterCode(answer);
    if (next)
      journey.replaceBy(next, {
        countryCode,
        mobileNumber,
        initialSourcePage,
        referrerPage: GA_SCREEN_NAME.Otp_Screen,
        authSessionId,
        socialProviders: loginOptions?.loginProviders,
        maskedEmail,
        resendPasswordLinkLockTime: loginOptions?.resendPasswordLinkLockTime,
      });
    else if (token) signIn(token);
    else if (message) setError(message);
  }

  // Takes the code as an argument and not from otpCode: the last digit submits in the same call
  // that sets the state, when otpCode still lacks that digit.
  const verify = useAct(async (code: string) => {
    const mobileOnlyVerification = loginFor === LOGIN_FOR.PHARMACY_CHECKOUT;
    try {
      const { body } = await ask(authVerifyOtp, {
        requestParams: { otpCode: code, ...mobile, mobileOnlyVerification },
      });
      // The person may have left while the request ran; a late answer must neither sign in nor
      // replace the step that is open now.
      if (!journey.isHere()) return;
      if (body.success === false && body.otpLockTime) {
        setError(body.message ?? '');
        setEditable(false);
      } else {
        report(GA_KEYCLOAK_LOGIN.VERIFY_OTP_SUCCESS);
        goOn(body);
      }
    } catch (failure) {
      // A dropped request is no failed try, so it leaves neither an event nor a message.
      if (isDropped(failure)) return;
      const text = handleAuthErrorMessage(failure as object);
      report(GA_KEYCLOAK_LOGIN.VERIFY_OTP_ERROR, { error: text, err_type: ERROR_TYPE.API_ERROR });
      setError(text);
    }
  });

  // Typing and the button both end here, so a code of the wrong length never goes to the service:
  // pressed with one digit too few, the button only brings up the error text.
  function submitOTP(code: string) {
    if (code.length === CODE_LENGTH) void verify.run(code);
    else setError(t('LoginFlow.invalidOTP'));
  }

  const resend = useAct(async () => {
    report(GA_KEYCLOAK_LOGIN.RESEND_OTP);
    try {
      const { body } = await ask(authResendOtp, { requestParams: mobile });
      const { success, otpLockTime, resendOtpLockTime } = body;
      // Both parts are needed: a lock time that comes without success being false doesn't block,
      // but can set the wait below.
      if (success === false && resendOtpLockTime)
        return journey.replaceBy('BlockedDueToAttemptsScreen', {
          userLockTimer: resendOtpLockTime,
          screenType: BlockedScreenType.OTP_ATTEMPTS,
          referrerPage: GA_SCREEN_NAME.Otp_Screen,
        });
      // The new code has its own tries.
      setOtpCode('');
      // An error from the old code would otherwise stand under the emptied cells.
      setError('');
      setEditable(true);
      // Only null or undefined makes way for resendOtpLockTime: undefined and 60 give 60, while 0
      // and 60 give 0.
      resendWait.restart(otpLockTime ?? resendOtpLockTime);
    } catch (failure) {
      authErrorToast(failure);
    }
  });

  return (
    <LoginSheet journey={journey} title={t('LoginFlow.enterCode')} help="popup">
      <View style={styles.destination}>
        <Text style={styles.text}>{t('OtpInput.WeHaveSendCode')}</Text>
        <View style={styles.numberRow}>
          <Text style={styles.number}>
            {countryCode} {mobileNumber}
          </Text>
          <LinkLine link={t('LoginFlow.changeNumber')} onPress={journey.goBack} />
        </View>
      </View>
      <View style={styles.separator} />
      <View style={styles.code}>
        <CodeCells
          theme={useCustomTheme()}
          length={CODE_LENGTH}
          value={otpCode}
          onChangeText={code => {
            // While a check runs, changes are ignored, so the cells keep the code that is being
            // checked and no second request starts.
            if (verify.isActing) return;
            setOtpCode(code);
            setError('');
            if (code.length === CODE_LENGTH) submitOTP(code);
          }}
          hasError={!!error}
          editable={editable}
          autoFocus
        />
        <FieldError text={error} />
      </View>
      <LinkLine
        text={t('OtpInput.didNotReceive')}
        link={
          resendWait.seconds > 0
            ? `${t('LoginFlow.resendCode')} ${formatCountdown(resendWait.seconds)}`
            : t('LoginFlow.resendCode')
        }
        onPress={() => void resend.run()}
        disabled={resendWait.seconds > 0 || resend.isActing}
      />
      {editable && (
        <LoginButton
          title={t('LoginFlow.verify')}
          onPress={() => submitOTP(otpCode)}
          isWaiting={verify.isActing}
        />
      )}
    </LoginSheet>
  );
}

/**
 * The number is written left to right in any language, so that the plus sign and the groups of
 * digits keep their order in an Arabic text.
 */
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
    code: { gap: 8 },
  });
