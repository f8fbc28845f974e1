import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';

interface Props {
  message: string;
  isLoading: boolean;
  onRetry: () => void;
}

/** Stands above a list of which a part couldn't be read. */
export function Lacking({ message, isLoading, onRetry }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.note}>
      <Text style={styles.text}>{message}</Text>
      <ThemedTransparentButton title={t('Screen.retry')} disabled={isLoading} onPress={onRetry} />
    </View>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: { padding: 12, borderRadius: 8, backgroundColor: colors.status_error_50 },
    text: { ...typography.content_regular, color: text.text_heading },
  });
