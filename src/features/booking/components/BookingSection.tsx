import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';

interface Props {
  title: string;
  /** The text of a link at the end of the title. */
  action?: string;
  /** What screen readers say for the link, if its text alone isn't clear. */
  actionLabel?: string;
  onPress?: () => void;
  /** Without a frame and padding, for content that needs the whole width. */
  isBare?: boolean;
  children?: ReactNode;
}

/** A section of the booking, with a link that changes it. */
export function BookingSection({ title, action, actionLabel, onPress, isBare, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={[styles.card, !isBare && styles.frame]}>
      <View style={styles.head}>
        <Text style={styles.title} accessibilityRole="header">
          {title}
        </Text>
        {!!action && (
          <Press onPress={onPress} pressedOpacity={0.6} accessibilityLabel={actionLabel}>
            <Text style={styles.action}>{action}</Text>
          </Press>
        )}
      </View>
      {children}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12 },
    frame: {
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    action: { ...typography.content_bold, color: text.action },
  });
