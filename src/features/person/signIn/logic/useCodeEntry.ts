import { useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { useText } from '@/base/texts/text';
import { CODE_LENGTH } from '@/server/network/endpoints/loginService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import { isDropped } from '@/server/network/sendRequest';
import { useMutation } from '@/server/network/useMutation';

interface Options {
  /** Sends the code. If it returns a text, the text is shown as an error. */
  check: (code: string) => Promise<string | void>;
  report: (name: string, more?: object) => void;
}

/** The state of the field for a one-time code. The code is sent when its last digit is typed. */
export function useCodeEntry({ check, report }: Options) {
  const t = useText();
  const [otpCode, setOtpCode] = useState('');
  const [error, setError] = useState('');
  const field = useRef<TextInputInstance>(null);

  /** Shows the error, and returns the focus to the field. */
  function showError(text: string) {
    setError(text);
    field.current?.focus();
  }

  const { mutateAsync, isPending } = useMutation(async (code: string) => {
    try {
      const errorText = await check(code);
      if (errorText) showError(errorText);
      else setError('');
    } catch (failure) {
      if (isDropped(failure)) return;
      const text = handleAuthErrorMessage(failure as object);
      report(GA_KEYCLOAK_LOGIN.VERIFY_OTP_ERROR, { error: text, err_type: ERROR_TYPE.API_ERROR });
      showError(text);
    }
  });

  function submitOTP(code = otpCode) {
    if (code.length === CODE_LENGTH) void mutateAsync(code);
    else showError(t('LoginFlow.invalidOTP'));
  }

  return {
    field,
    otpCode,
    error,
    isChecking: isPending,
    submitOTP,
    onOTPChange(code: string) {
      // Only after an error can the same code be pasted again: the service counts each try.
      if (isPending || (code === otpCode && !error)) return;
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
