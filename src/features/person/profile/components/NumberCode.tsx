import { useText } from '@/base/texts/text';
import { OTPInput } from '@/components/codeEntry/OTPInput';
import { masked } from '../logic/refusals';
import { useNumberCode, type NumberToConfirm } from '../logic/useNumberCode';
import { HelpedScreen } from './HelpedScreen';

interface Props extends NumberToConfirm {
  title?: string;
  /** Shows the whole number, since it is the user's own. */
  isWhole?: boolean;
}

/** The screen on which a mobile number is confirmed. */
export function NumberCode({ title, isWhole = false, ...number }: Props) {
  const t = useText();
  const code = useNumberCode(number);
  return (
    <HelpedScreen title={title}>
      {() => (
        <OTPInput
          subject={t(isWhole ? 'OtpInput.WeHaveSendCode' : 'OtpInput.OtpSubject')}
          mobileNumber={isWhole ? number.phoneNumber : masked(number.phoneNumber)}
          onChangeText={text => void code.verifyUserOtp(text)}
          reSendOTP={() => void code.requestSentOtp()}
          showErrorMessage={code.showErrorMessage}
          primaryButton={
            code.isLeft
              ? {
                  title: t('Screen.retry'),
                  disabled: code.submission.isPending,
                  onPress: () => void code.submission.mutate(),
                }
              : undefined
          }
        />
      )}
    </HelpedScreen>
  );
}
