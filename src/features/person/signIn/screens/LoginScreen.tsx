import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, View, type TextInputInstance } from 'react-native';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { parseNationalNumber } from '@/base/helpers/parseNationalNumber';
import { isValidMobileNumber } from '@/base/helpers/validators';
import { resetToHome } from '@/base/navigation/home';
import { LoginImages } from '@/base/pictures/loginImages';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { FloatingMobileInput } from '@/components/fields/FloatingMobileInput';
import { Graphic } from '@/components/images/Graphic';
import { authSendOtp } from '@/server/network/authService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { authErrorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isLoginFirstScreen } from '@/server/session/loginRoute';
import { LoginButton } from '../components/LoginButton';
import { LoginSheet } from '../components/LoginSheet';
import { BlockedScreenType } from '../logic/loginJourney';
import { useSignInStep } from '../logic/useSignInStep';
import { useSmsCountry } from '../logic/useSmsCountry';

/** Closes the sign-in: opens the screen below it, or the home if there is none. */
function leave(close: () => void) {
  if (isLoginFirstScreen() || UserManager.getInstance().getGuestDeeplinkData()) resetToHome();
  else close();
}

/** Returns the error of a mobile number, or "". */
function validateMobile(countryCode: string, mobileNumber: string) {
  if (!mobileNumber) return getLocalizedText('Validator.enterPhoneNumber');
  if (isValidMobileNumber(countryCode, mobileNumber)) return '';
  return getLocalizedText('LoginFlow.notOfCountry', { code: countryCode });
}

/** The first step of every sign-in: asks for a mobile number and sends a code to it. */
export function LoginScreen() {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const step = useSignInStep<'LoginScreen'>();
  const { referrerPage, loginFor } = step.params;
  const { countries, country, setCountry, refetch } = useSmsCountry();
  const countryCode = country.countryCode!;
  const [mobileNumber, setMobileNumber] = useState('');
  const [error, setError] = useState('');
  const field = useRef<TextInputInstance>(null);

  const report = (name: string, fields = {}) =>
    reportLoginEvent(name, {
      screen_name: GA_KEYCLOAK_LOGIN.MOBILE_NUMBER_SCREEN,
      country_code: countryCode,
      referrer_page: referrerPage ?? '',
      ...fields,
    });
  const reportError = (text: string, err_type: string) =>
    report(GA_KEYCLOAK_LOGIN.MOBILE_ERROR, { error: text, err_type });

  const { mutateAsync: sendOTPCall, isPending } = useMutation(async () => {
    report(GA_KEYCLOAK_LOGIN.MOBILE_NUMBER_ADD);
    try {
      const { body } = await sendRequest(authSendOtp, { params: { mobileNumber, countryCode } });
      const { success, otpLockTime } = body;
      if (success === false && otpLockTime) {
        const screenType = BlockedScreenType.OTP_ATTEMPTS;
        step.open('BlockedDueToAttemptsScreen', { userLockTimer: otpLockTime, screenType });
      } else {
        report(GA_KEYCLOAK_LOGIN.OTP_SENT);
        step.open('VerifyOTPScreen', {
          selectedCountryData: country,
          mobileNumber,
          resendOtpRemainingTime: otpLockTime,
          initialSourcePage: referrerPage,
          referrerPage: GA_SCREEN_NAME.Login_Or_Register,
          loginFor,
        });
      }
      setMobileNumber('');
    } catch (failure) {
      if (isDropped(failure)) return;
      reportError(handleAuthErrorMessage(failure as object), ERROR_TYPE.API_ERROR);
      authErrorToast(failure);
    }
  });

  function submit() {
    Keyboard.dismiss();
    const errorText = validateMobile(countryCode, mobileNumber);
    if (!errorText) return void sendOTPCall();
    setError(errorText);
    field.current?.focus();
    reportError(errorText, ERROR_TYPE.VALIDATION);
  }

  return (
    <LoginSheet step={step} title={t('LoginFlow.enterMobile')} onCross={() => leave(step.close)}>
      <FloatingMobileInput
        ref={field}
        isBoxed
        title={t('LoginFlow.mobileNumber')}
        countryData={countries}
        onMissingCountries={refetch}
        selectedCountryData={country}
        onSelectCountryCode={selectedCountry => {
          setCountry(selectedCountry);
          setMobileNumber(parseNationalNumber(mobileNumber, selectedCountry.countryCode!));
          setError('');
        }}
        mobileNumber={mobileNumber}
        onChangeMobile={text => {
          setMobileNumber(parseNationalNumber(text, countryCode));
          setError('');
        }}
        onSubmitEditing={submit}
        error={error}
      />
      <View style={styles.promise}>
        <Graphic source={LoginImages.security} style={styles.shield} />
        <Text style={styles.words}>{t('LoginFlow.keepSafe')}</Text>
      </View>
      <LoginButton title={t('CompleteProfile.Continue')} onPress={submit} isWaiting={isPending} />
    </LoginSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    promise: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    shield: { width: 20, height: 20 },
    words: { ...typography.content_regular, flex: 1, color: text.text_body },
  });
