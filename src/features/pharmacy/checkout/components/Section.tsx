import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** A part of the checkout, under its title. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading },
  });
