import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** A value below its label. */
export function LabeledValue({ name, value }: { name: string; value: string }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.fact}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Long labels shrink, to leave room for the facts beside them.
    fact: { flexShrink: 1, gap: 2 },
    name: { ...typography.footer_medium, color: text.text_body },
    value: { ...typography.content_bold, color: text.text_heading },
  });
