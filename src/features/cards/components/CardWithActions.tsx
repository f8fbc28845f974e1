import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DIMMED_OPACITY, Press } from '@/components/buttons/Press';

interface Action {
  title: string;
  onPress: () => void;
  /** True if the action deletes something. */
  isDestructive?: boolean;
}

interface Props {
  /** The name of the card, for screen readers. */
  name: string;
  actions: readonly (Action | false)[];
  /** Disables all actions while a change is being saved. */
  isLocked: boolean;
  children: ReactNode;
}

/** A card with a row of buttons below it. */
export function CardWithActions({ name, actions, isLocked, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.frame}>
      <View style={styles.card}>{children}</View>
      <View style={styles.actions}>
        {actions.map(
          (action, index) =>
            action && (
              <Press
                key={index}
                itemName={name}
                onPress={action.onPress}
                disabled={isLocked}
                pressedOpacity={0.6}
                style={[styles.action, isLocked && styles.locked]}
              >
                <Text style={[styles.title, action.isDestructive && styles.caution]}>{action.title}</Text>
              </Press>
            ),
        )}
      </View>
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    frame: {
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    card: { padding: 16 },
    actions: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: border.border_default },
    action: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center', padding: 8 },
    locked: { opacity: DIMMED_OPACITY },
    title: { ...typography.content_bold, color: text.action, textAlign: 'center' },
    caution: { color: text.caution_action },
  });
