import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';

interface Props {
  isSelected: boolean;
  onSelect: () => void;
  disabled?: boolean;
  /** Needed if the visible text isn't enough for screen readers. */
  accessibilityLabel?: string;
  children: ReactNode;
}

/** One of several options that are shown as cards, such as insurances. */
export function ChoiceCard({ isSelected, onSelect, disabled = false, accessibilityLabel, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      onPress={onSelect}
      disabled={disabled}
      accessibilityRole="radio"
      aria-checked={isSelected}
      accessibilityLabel={accessibilityLabel}
      pressedOpacity={0.7}
      style={[styles.card, isSelected && styles.chosen]}
    >
      <Graphic
        source={isSelected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
        style={[styles.mark, disabled && styles.off]}
        {...renderAutomationIDs(isSelected ? 'IC_RADIO_CARD_SELECTED' : 'IC_RADIO_CARD_UNSELECTED')}
      />
      <View style={styles.content}>{children}</View>
    </Press>
  );
}

const Styles = ({ border, colors, surface }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    chosen: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary_lighter },
    mark: { width: 24, height: 24 },
    off: { tintColor: colors.neutral_300 },
    content: { flex: 1 },
  });
