/*
 * Shows the code input twice, once plain and once with its error, retry and button parts visible.
 */
import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { OTPInput } from '@/components/codeEntry/OTPInput';
import { Example } from '../Example';
import { sampleText } from '../samples';

export default function CodeEntry() {
  const t = useText();
  const [code, setCode] = useState('');
  // Both inputs write to the same code, but only the second example reads it: its button stays
  // disabled up to five characters and is enabled from six.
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
