import { useText } from '@/base/texts/text';
import { LoginSheet } from '../components/LoginSheet';
import { PasswordLinkSent } from '../components/PasswordLinkSent';
import { useSignInStep } from '../logic/useSignInStep';

/** Says that a link for a new password was sent by e-mail. */
export function ForgotPasswordEmailSent() {
  const t = useText();
  const step = useSignInStep<'ForgotPasswordEmailSent'>();
  return (
    <LoginSheet step={step} title={t('LoginFlow.forgotPasswordTitle')} hasBack>
      <PasswordLinkSent
        step={step}
        text={t('LoginFlow.sentResetPasswordLink')}
        lockTime={step.params.userLockTimer}
      />
    </LoginSheet>
  );
}
