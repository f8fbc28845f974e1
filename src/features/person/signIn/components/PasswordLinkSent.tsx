import { reSendPasswordLink } from '@/server/network/authService';
import { sendRequest } from '@/server/network/wrapper';
import { useText } from '@/base/texts/text';
import type { Journey } from '../logic/useJourney';
import { EmailLine } from './EmailLine';
import { JunkFolderNote } from './JunkFolderNote';
import { ResendLink } from './ResendLink';

interface Props {
  journey: Journey;
  /** The text before the e-mail address. */
  text: string;
  lockTime?: string;
}

/** Says to which address the link for a new password was sent, and can send another one. */
export function PasswordLinkSent({ journey, text, lockTime }: Props) {
  const t = useText();
  const { countryCode = '', mobileNumber = '', authSessionId = '', maskedEmail } = journey.params;

  async function onResend() {
    const params = { countryCode, mobileNumber, authSessionId };
    const { body } = await sendRequest(reSendPasswordLink, { params });
    return body.otpTimer ?? body.resendOtpLockTime;
  }
  return (
    <>
      <EmailLine text={text} email={maskedEmail} />
      <ResendLink title={t('LoginFlow.resendLink')} lockTime={lockTime} resend={onResend} />
      <JunkFolderNote />
    </>
  );
}
