import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';

/** One component in one state, with the name that the gallery's test looks for. */
export function Example({ name, children }: PropsWithChildren<{ name: string }>) {
  const { text, typography } = useTokenizedTheme();
  return (
    <View style={styles.box} testID={`specimen ${name}`}>
      <Text style={[typography.footer_medium, { color: text.text_body }]}>{name}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ box: { gap: 8, paddingVertical: 12 } });
