import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { PulsingDots, swellingDots } from '@/components/loaders/PulsingDots';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView } from '@/platform/movement';

interface Props {
  isChosen: boolean;
  /** What was chosen is being set up. */
  isWaiting: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A shorter wait isn't shown. */
const UNSEEN_MS = 500;

/** One of two large choices that stand side by side. */
export function ChoiceTile({ isChosen, isWaiting, onPress, style, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole="radio"
      aria-checked={isChosen}
      aria-busy={isWaiting}
      onPress={onPress}
      pressedOpacity={0.7}
      style={[styles.tile, isChosen && styles.chosenTile, style]}
    >
      <View style={[styles.frame, isChosen && styles.chosenFrame]} />
      {children}
      <TransitionView
        properties={['opacity']}
        ms={300}
        delayMs={UNSEEN_MS}
        style={[styles.waiting, { opacity: Number(isWaiting) }]}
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
    chosenTile: { backgroundColor: surface.surface_primary_lighter },
    // Lies over the tile, so that its width moves nothing.
    frame: {
      ...StyleSheet.absoluteFill,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: colors.neutral_200,
    },
    chosenFrame: { borderWidth: 4, borderColor: surface.surface_primary },
    waiting: { position: 'absolute', top: 16, end: 16 },
    dots: { width: 28 },
    dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: surface.surface_primary },
  });
