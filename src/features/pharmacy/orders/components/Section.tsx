import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';

interface Props {
  title?: string;
  /** The content fills its box to the edges. */
  isBare?: boolean;
  children: ReactNode;
}

/** A part of an order's page: its title above a box. */
export function Section({ title, isBare, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.section}>
      {!!title && (
        <Text accessibilityRole="header" style={styles.title} {...renderAutomationIDs(removeSpace(title))}>
          {title}
        </Text>
      )}
      <View style={[styles.box, !isBare && styles.padded]}>{children}</View>
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 8 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    box: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    padded: { gap: 12, padding: 16 },
  });
