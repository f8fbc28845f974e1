import { useText } from '@/base/texts/text';
import { reSendPasswordLink } from '@/server/network/authService';
import { sendRequest } from '@/server/network/sendRequest';
import type { SignInStep } from '../logic/useSignInStep';
import { JunkFolderNote } from './JunkFolderNote';
import { ResendLink } from './ResendLink';
import { TextWithEmail } from './TextWithEmail';

interface Props {
  step: SignInStep;
  /** The text before the e-mail address. */
  text: string;
  lockTime?: string;
}

/** Shows to which address the link for a new password was sent. The user can request another link. */
export function PasswordLinkSent({ step, text, lockTime }: Props) {
  const t = useText();
  const { countryCode = '', mobileNumber = '', authSessionId = '', maskedEmail } = step.params;

  async function onResend() {
    const params = { countryCode, mobileNumber, authSessionId };
    const { body } = await sendRequest(reSendPasswordLink, { params });
    return body.otpTimer ?? body.resendOtpLockTime;
  }
  return (
    <>
      <TextWithEmail text={text} email={maskedEmail} />
      <ResendLink title={t('LoginFlow.resendLink')} lockTime={lockTime} resend={onResend} />
      <JunkFolderNote />
    </>
  );
}
