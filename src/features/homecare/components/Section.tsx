/*
 * Puts a heading and an optional text above its children, with a gap of 12 between the two blocks.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

interface Props {
  title: string;
  /** What there is to know of it. */
  text?: string;
  /**
   * Without children just the heading block remains.
   */
  children?: ReactNode;
}

/** A part of a page, under its heading. */
export function Section({ title, text, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  // `!!text` treats an empty string as absent, so no blank line takes up room. The header role
  // lets screen readers announce the title as a heading.
  return (
    <View style={styles.section}>
      <View>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {!!text && <Text style={styles.text}>{text}</Text>}
      </View>
      {children}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.headline_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
