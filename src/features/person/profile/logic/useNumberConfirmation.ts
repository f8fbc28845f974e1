import { useEffect, useRef, useState } from 'react';
import {
  analyticsCodeAccepted,
  analyticsCodeSent,
  analyticsCodeRejected,
} from '@/base/analytics/events/numberCode';
import { CODE_LENGTH } from '@/server/network/endpoints/loginService';
import { sendOtp, verifyOtp } from '@/server/network/otp';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

export interface NumberToConfirm {
  patientId: string;
  phoneNumber: string;
  /** Whether each code is reported to analytics. */
  tracksEvents?: boolean;
  /** Sends the request that needs the confirmed number. Returns false if the user has to try again. */
  submit: () => Promise<boolean>;
}

/** Confirms a mobile number by a code, and then calls `submit`. */
export function useNumberConfirmation({ patientId, phoneNumber, tracksEvents, submit }: NumberToConfirm) {
  const [showErrorMessage, setShowErrorMessage] = useState(false);
  const [hasSubmitFailed, setHasSubmitFailed] = useState(false);
  const isVerified = useRef(false);
  const enteredCode = useRef('');

  const submission = useMutation(async () => setHasSubmitFailed(!(await submit())));

  const requestSentOtp = () =>
    sendRequest(sendOtp, { params: { patientId, phoneNumber, email: '' } }).then(
      () => tracksEvents && analyticsCodeSent(),
      errorToast,
    );
  useEffect(() => void requestSentOtp(), []);

  async function verifyUserOtp(text: string) {
    // The cells ignore digits after the last one, but report the same code again. The service counts each try.
    if (text === enteredCode.current) return;
    enteredCode.current = text;
    // A code works only once: typing more after the right one would send it again and show an error.
    if (isVerified.current) return;
    setShowErrorMessage(false);
    if (text.length < CODE_LENGTH) return;
    const code = btoa(`code=${text}&&PatientId=${patientId}`);
    try {
      const { verified } = await sendRequest(verifyOtp, { params: { code } });
      if (isVerified.current) return;
      if (verified) {
        isVerified.current = true;
        setShowErrorMessage(false);
        if (tracksEvents) analyticsCodeAccepted();
        await submission.mutateAsync();
      } else if (enteredCode.current === text) {
        setShowErrorMessage(true);
        if (tracksEvents) analyticsCodeRejected();
      }
    } catch (error) {
      // The service may not have checked this code, so the patient can send it again.
      if (enteredCode.current === text) enteredCode.current = '';
      errorToast(error);
    }
  }

  return { showErrorMessage, requestSentOtp, verifyUserOtp, submission, hasSubmitFailed };
}
