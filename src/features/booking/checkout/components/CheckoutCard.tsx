import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';

/** A section with a title, for the checkout and its confirmation. */
export function CheckoutCard({
  title,
  action,
  isInputMissing,
  id,
  children,
}: {
  title?: string;
  action?: ReactNode;
  /** Marks the section, because the booking needs an input that is missing here. */
  isInputMissing?: boolean;
  /** The automation id. */
  id?: string;
  children: ReactNode;
}) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.section} {...renderAutomationIDs(id)}>
      {!!title && (
        <View style={styles.head}>
          <Text style={styles.title} accessibilityRole="header">
            {title}
          </Text>
          {action}
        </View>
      )}
      <View style={[styles.card, isInputMissing && styles.missing]}>{children}</View>
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 16 },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    card: {
      gap: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    missing: { borderColor: border.border_error },
  });
