import { useState } from 'react';
import { OTPInput } from '@/components/codeEntry/OTPInput';
import { useText } from '@/base/texts/text';
import { sampleText } from '../samples';
import { Example } from '../Example';

export default function CodeEntry() {
  const t = useText();
  const [code, setCode] = useState('');
  const shared = { mobileNumber: '+971 50-123-4567', onChangeText: setCode, reSendOTP: () => {} };
  return (
    <>
      <Example name="OTPInput">
        <OTPInput {...shared} subject={t('OtpInput.WeHaveSendCode')} />
      </Example>
      <Example name="OTPInput error, every part">
        <OTPInput
          {...shared}
          subject={t('OtpInput.OtpSubject')}
          retryOTPRemainingSeconds={0}
          showErrorMessage
          showMobileNotAccessible
          primaryButton={{ title: sampleText('Continue', 'متابعة'), disabled: code.length < 6 }}
        />
      </Example>
    </>
  );
}
