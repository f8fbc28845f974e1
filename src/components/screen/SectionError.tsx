import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';

interface Props {
  /** Says what is missing, and may contain the name of a person. */
  message: string;
  isLoading?: boolean;
  onRetry: () => void;
}

/** The error state of one section of a screen, with a retry button. */
export function SectionError({ message, isLoading, onRetry }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.note}>
      <SensitiveView>
        <Text style={styles.text}>{message}</Text>
      </SensitiveView>
      <ThemedTransparentButton title={t('Screen.retry')} disabled={isLoading} onPress={onRetry} />
    </View>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: { padding: 12, borderRadius: 8, backgroundColor: colors.status_error_50 },
    text: { ...typography.content_regular, color: text.text_heading },
  });
