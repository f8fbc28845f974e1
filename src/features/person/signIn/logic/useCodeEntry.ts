import { useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { CODE_LENGTH } from '@/server/network/endpoints/loginService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import { useMutation } from '@/server/network/useMutation';
import { isDropped } from '@/server/network/wrapper';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { useText } from '@/base/texts/text';

interface Inputs {
  /** Sends the code. If it returns a text, that is shown as an error. */
  check: (code: string) => Promise<string | void>;
  report: (name: string, more?: object) => void;
}

/** The entry of a one-time code, which is sent after its last digit. */
export function useCodeEntry({ check, report }: Inputs) {
  const t = useText();
  const [otpCode, setOtpCode] = useState('');
  const [error, setError] = useState('');
  const field = useRef<TextInputInstance>(null);

  /** Shows the error and puts the focus back into the field. */
  function refuse(text: string) {
    setError(text);
    field.current?.focus();
  }

  const { mutate, isPending } = useMutation(async (code: string) => {
    try {
      const fault = await check(code);
      if (fault) refuse(fault);
      else setError('');
    } catch (failure) {
      if (isDropped(failure)) return;
      const text = handleAuthErrorMessage(failure as object);
      report(GA_KEYCLOAK_LOGIN.VERIFY_OTP_ERROR, { error: text, err_type: ERROR_TYPE.API_ERROR });
      refuse(text);
    }
  });

  function submitOTP(code = otpCode) {
    if (code.length === CODE_LENGTH) void mutate(code);
    else refuse(t('LoginFlow.invalidOTP'));
  }

  return {
    field,
    otpCode,
    error,
    isChecking: isPending,
    submitOTP,
    onOTPChange(code: string) {
      // Typing one digit too many doesn't change the code, which mustn't be sent again: the service counts each try.
      if (isPending || code === otpCode) return;
      setOtpCode(code);
      setError('');
      if (code.length === CODE_LENGTH) submitOTP(code);
    },
    /** Empties the field for a new code. */
    clear() {
      setOtpCode('');
      setError('');
    },
  };
}
