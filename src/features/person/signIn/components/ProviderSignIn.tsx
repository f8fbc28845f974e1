import { StyleSheet, Text, View } from 'react-native';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useProviderSignIn } from '../logic/useProviderSignIn';
import type { SignInStep } from '../logic/useSignInStep';
import { ProviderButtons } from './ProviderButtons';

interface Props {
  step: SignInStep;
  /** The name of this way to sign in in reports; by default the provider's name. */
  loginType?: string;
}

/** Buttons for the account's providers, as an alternative to the password. */
export function ProviderSignIn({ step, loginType }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { signIn, isSigningIn } = useProviderSignIn(step, { asksBirthDateFirst: true, loginType });
  const { socialProviders = [], screen_name } = step.params;
  return (
    <View style={styles.ways}>
      <View style={styles.separator} />
      <Text style={styles.title}>{t('LoginFlow.loginVia')}</Text>
      <ProviderButtons
        providers={socialProviders.filter(({ social }) => social)}
        disabled={isSigningIn}
        onPress={provider => {
          reportLoginEvent(GA_KEYCLOAK_LOGIN.SOCIAL_MEDIA_CLICK, {
            screen_name,
            option: provider.providerName,
          });
          void signIn(provider);
        }}
      />
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    ways: { gap: 16 },
    separator: { height: 1, backgroundColor: border.border_default },
    title: { ...typography.content_regular, color: text.text_body, textAlign: 'center' },
  });
