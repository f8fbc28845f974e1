/*
 * Renders the title of a row as a header for screen readers, styled from the current theme. A row
 * without a title renders nothing, so its padding leaves no gap. The action and tiles of the row
 * are not used.
 */
import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { getAutomationProps, type RowProps } from './rowProps';

/** The heading of the next section. */
export function GradientView({ data }: RowProps) {
  const styles = Styles(useTokenizedTheme());
  return data.title ? (
    <Text accessibilityRole="header" style={styles.title} {...getAutomationProps(data.titleAutomationID)}>
      {data.title}
    </Text>
  ) : null;
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: {
      ...typography.subhead_bold,
      paddingHorizontal: 16,
      paddingTop: 16,
      paddingBottom: 8,
      color: text.text_heading,
    },
  });
