import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LoginSheet } from '../components/LoginSheet';
import { PasswordLinkSent } from '../components/PasswordLinkSent';
import { ProviderSignIn } from '../components/ProviderSignIn';
import { useJourney } from '../logic/useJourney';

/** For an account without a password: says that a link to create one was sent by e-mail. */
export function CreatePassword() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const journey = useJourney<'CreatePassword'>();
  return (
    <LoginSheet journey={journey} title={t('LoginFlow.createPassword')} help="centre">
      <Text style={styles.subtitle}>{t('LoginFlow.weAreKeen')}</Text>
      <PasswordLinkSent
        journey={journey}
        text={t('LoginFlow.sentPasswordLink')}
        lockTime={journey.params.resendPasswordLinkLockTime}
      />
      <ProviderSignIn journey={journey} />
    </LoginSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ subtitle: { ...typography.content_regular, color: text.text_body } });
