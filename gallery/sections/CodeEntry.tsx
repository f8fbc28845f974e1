import { useState } from 'react';
import { OTPInput } from '@/components/codeEntry/OTPInput';
import { useText } from '@/base/texts/text';
import { say } from '../samples';
import { Specimen } from '../Specimen';

export default function CodeEntry() {
  const t = useText();
  const [code, setCode] = useState('');
  const shared = { mobileNumber: '+971 50-123-4567', onChangeText: setCode, reSendOTP: () => {} };
  return (
    <>
      <Specimen name="OTPInput">
        <OTPInput {...shared} subject={t('OtpInput.WeHaveSendCode')} />
      </Specimen>
      <Specimen name="OTPInput error, every part">
        <OTPInput
          {...shared}
          subject={t('OtpInput.OtpSubject')}
          retryOTPRemainingSeconds={0}
          showErrorMessage
          showMobileNotAccessible
          primaryButton={{ title: say('Continue', 'متابعة'), disabled: code.length < 6 }}
        />
      </Specimen>
    </>
  );
}
