import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import type { useGivingBack } from './useGivingBack';

/** Money that should go back, and doesn't yet: one can ask again, or call. */
export function MoneyDue({ refund }: { refund: ReturnType<typeof useGivingBack> }) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const number = useSupportNumber();
  const other = theme.submitButtonTypes(theme).secondary_L;
  return (
    <View style={styles.card}>
      <Text style={styles.text} accessibilityRole="alert">
        {t('Payment.owed')}
      </Text>
      <ThemedSubmitButton
        theme={theme}
        type={other}
        title={t('Payment.askAgain')}
        disabled={refund.isActing}
        onPress={refund.ask}
      />
      {!!number && (
        <ThemedSubmitButton
          theme={theme}
          type={other}
          title={t('Payment.call')}
          onPress={() => void openDielpad(number)}
        />
      )}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 8, borderColor: border.border_default },
    text: { ...typography.content_semibold, color: text.caution_action },
  });
