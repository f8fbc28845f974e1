import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { marked, type RowProps } from './rowProps';

/** The heading of what follows. */
export function GradientView({ data }: RowProps) {
  const styles = Styles(useTokenizedTheme());
  return data.title ? (
    <Text accessibilityRole="header" style={styles.title} {...marked(data.titleAutomationID)}>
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
