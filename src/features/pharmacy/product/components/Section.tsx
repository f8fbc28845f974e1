import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

interface Props extends Pick<ViewProps, 'onLayout'> {
  title?: string;
  /** What it holds scrolls to the edges of the window. */
  isWide?: boolean;
  /** In a frame of its own. */
  isFramed?: boolean;
  children?: ReactNode;
}

/** A part of a product's page, under its name. */
export function Section({ title, isWide, isFramed, children, onLayout }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={[styles.section, !isWide && styles.inset]} onLayout={onLayout}>
      {!!title && (
        <Text accessibilityRole="header" style={[styles.title, isWide && styles.inset]}>
          {title}
        </Text>
      )}
      {isFramed ? <View style={styles.frame}>{children}</View> : children}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    inset: { paddingHorizontal: 16 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    frame: {
      overflow: 'hidden',
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
  });
