import { StyleSheet, Text } from 'react-native';
import { floatingShadow } from '@/base/theme/shadows';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { LiveView } from '@/components/visibility/LiveView';
import type { LocationMessage } from '../logic/locationHints';

/**
 * A hint below the name of the area. It covers the content below, so that nothing moves when the hint appears or
 * disappears.
 */
export function LocationHintBubble({
  hint,
  onAct: onPressAction,
}: {
  hint: LocationMessage;
  onAct: () => void;
}) {
  const styles = Styles(useTokenizedTheme());
  return (
    <LiveView style={styles.bubble}>
      <Text style={styles.message}>{hint.tooltipMessage}</Text>
      <Press onPress={onPressAction} pressedOpacity={0.6}>
        <Text style={styles.action}>{hint.tooltipAction?.text}</Text>
      </Press>
    </LiveView>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bubble: {
      position: 'absolute',
      top: '100%',
      start: 0,
      marginTop: 8,
      maxWidth: '100%',
      gap: 8,
      padding: 12,
      borderRadius: 12,
      backgroundColor: surface.surface_card,
      boxShadow: floatingShadow,
    },
    message: { ...typography.content_regular, color: text.text_heading },
    action: { ...typography.content_bold, color: text.action },
  });
