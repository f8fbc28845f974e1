import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LoginSheet } from '../components/LoginSheet';
import { NewOwnerLink } from '../components/NewOwnerLink';
import { PasswordLinkSent } from '../components/PasswordLinkSent';
import { ProviderSignIn } from '../components/ProviderSignIn';
import { useSignInStep } from '../logic/useSignInStep';

/** For an account without a password: says that a link was sent by e-mail, with which the user can create one. */
export function CreatePassword() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const step = useSignInStep<'CreatePassword'>();
  return (
    <LoginSheet step={step} title={t('LoginFlow.createPassword')} help="centre">
      <Text style={styles.subtitle}>{t('LoginFlow.weAreKeen')}</Text>
      <PasswordLinkSent
        step={step}
        text={t('LoginFlow.sentPasswordLink')}
        lockTime={step.params.resendPasswordLinkLockTime}
      />
      <NewOwnerLink step={step} />
      <ProviderSignIn step={step} />
    </LoginSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ subtitle: { ...typography.content_regular, color: text.text_body } });
