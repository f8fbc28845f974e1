import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** A line with the word "or" between two ways to sign in. */
export function OrSeparator() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      <Text style={styles.word}>{t('LoginFlow.or').trim()}</Text>
      <View style={styles.line} />
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    line: { flex: 1, height: 1, backgroundColor: border.border_default },
    word: { ...typography.footer_medium, color: text.text_placeholder },
  });
