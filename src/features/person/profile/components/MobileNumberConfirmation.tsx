import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { OTPInput } from '@/components/codeEntry/OTPInput';
import { maskPhoneNumber } from '../logic/refusals';
import { useNumberConfirmation, type NumberToConfirm } from '../logic/useNumberConfirmation';
import { ScreenWithHelp } from './ScreenWithHelp';

interface Props extends NumberToConfirm {
  title?: string;
  /** Shows the whole number, since it is the user's own, and not only its last digits. */
  showsWholeNumber?: boolean;
  /** The hospital knows this number, which the user may no longer have: then help is offered. */
  isOnRecord?: boolean;
}

/** The last digits of a mobile number, which are the same with and without the calling code. */
const getLastDigits = (number = '') => number.replace(/\D/g, '').slice(-9);

/** The screen on which the user confirms a mobile number by a code. */
export function MobileNumberConfirmation({ title, showsWholeNumber = false, isOnRecord, ...number }: Props) {
  const t = useText();
  const code = useNumberConfirmation(number);
  const { mobileNumber } = useSelector(signedInAccount);
  // A new e-mail address is confirmed by a code to the account's own number.
  const isOwn = getLastDigits(number.phoneNumber) === getLastDigits(mobileNumber);
  const maskedSubject = isOnRecord && !isOwn ? 'OtpInput.recordedNumber' : 'OtpInput.OtpSubject';
  return (
    <ScreenWithHelp title={title}>
      {openHelp => (
        <OTPInput
          subject={t(showsWholeNumber ? 'OtpInput.WeHaveSendCode' : maskedSubject)}
          mobileNumber={showsWholeNumber ? number.phoneNumber : maskPhoneNumber(number.phoneNumber)}
          onChangeText={text => void code.verifyUserOtp(text)}
          reSendOTP={() => void code.requestSentOtp()}
          showErrorMessage={code.showErrorMessage}
          showMobileNotAccessible={isOnRecord}
          onPressNotAccesible={openHelp}
          primaryButton={
            code.hasSubmitFailed
              ? {
                  title: t('Screen.retry'),
                  disabled: code.submission.isPending,
                  onPress: () => void code.submission.mutateAsync(),
                }
              : undefined
          }
        />
      )}
    </ScreenWithHelp>
  );
}
