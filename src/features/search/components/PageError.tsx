import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { LiveView } from '@/components/visibility/LiveView';
import { getErrorText } from '@/server/network/errorTexts';
import type { ApiError } from '@/server/network/send';

/** Shown below the previous results if the next ones couldn't be loaded. */
export function PageError({ error, onRetry }: { error: ApiError; onRetry: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <LiveView style={styles.note}>
      <Text style={styles.text}>{getErrorText(error)}</Text>
      <ThemedTransparentButton title={t('Screen.retry')} onPress={onRetry} />
    </LiveView>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: {
      alignItems: 'center',
      gap: 8,
      padding: 16,
      borderRadius: 12,
      backgroundColor: surface.page_background,
    },
    text: { ...typography.content_regular, color: text.text_heading, textAlign: 'center' },
  });
