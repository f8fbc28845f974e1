import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { PulsingDots, swellingDots } from '@/components/loaders/PulsingDots';
import { TransitionView } from '@/platform/movement';

interface Props {
  isSelected: boolean;
  /** The selected option is being set up. */
  isWaiting: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The loading animation appears after this time, so that a short wait doesn't show it. */
const LOADER_DELAY_MS = 500;

/** One of two large options, which are shown side by side. */
export function ChoiceTile({ isSelected, isWaiting, onPress, style, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole="radio"
      aria-checked={isSelected}
      aria-busy={isWaiting}
      onPress={onPress}
      pressedOpacity={0.7}
      style={[styles.tile, isSelected && styles.selectedTile, style]}
    >
      <View style={[styles.frame, isSelected && styles.selectedFrame]} />
      {children}
      <TransitionView
        properties={['opacity']}
        ms={300}
        delayMs={LOADER_DELAY_MS}
        style={[styles.loader, { opacity: Number(isWaiting) }]}
      >
        {isWaiting && <PulsingDots pulse={swellingDots} circleStyle={styles.dot} groupStyle={styles.dots} />}
      </TransitionView>
    </Press>
  );
}

export const TileRow = ({ label, children }: { label: string; children: ReactNode }) => (
  <RadioGroup accessibilityLabel={label} style={row}>
    {children}
  </RadioGroup>
);

const row = { flexDirection: 'row', alignSelf: 'stretch', gap: 16 } as const;

const Styles = ({ colors, surface }: TokenizedTheme) =>
  StyleSheet.create({
    tile: {
      flex: 1,
      minHeight: 154,
      justifyContent: 'center',
      paddingHorizontal: 8,
      paddingVertical: 20,
      borderRadius: 12,
      backgroundColor: surface.surface_card,
    },
    selectedTile: { backgroundColor: surface.surface_primary_lighter },
    // The frame lies over the tile, so that a wider border doesn't move the content.
    frame: {
      ...StyleSheet.absoluteFill,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: colors.neutral_200,
    },
    selectedFrame: { borderWidth: 4, borderColor: surface.surface_primary },
    loader: { position: 'absolute', top: 16, end: 16 },
    dots: { width: 28 },
    dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: surface.surface_primary },
  });
