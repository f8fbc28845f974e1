import { useText } from '@/base/texts/text';
import { LoginSheet } from '../components/LoginSheet';
import { PasswordLinkSent } from '../components/PasswordLinkSent';
import { useJourney } from '../logic/useJourney';

/** Says that a link for a new password was sent by e-mail. */
export function ForgotPasswordEmailSent() {
  const t = useText();
  const journey = useJourney<'ForgotPasswordEmailSent'>();
  return (
    <LoginSheet journey={journey} title={t('LoginFlow.forgotPasswordTitle')} hasBack>
      <PasswordLinkSent
        journey={journey}
        text={t('LoginFlow.sentResetPasswordLink')}
        lockTime={journey.params.userLockTimer}
      />
    </LoginSheet>
  );
}
