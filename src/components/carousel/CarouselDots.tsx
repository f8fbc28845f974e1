import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView } from '@/platform/movement';

export interface DotStyles {
  dotStyle?: StyleProp<ViewStyle>;
  /** For the dot of the visible slide, in addition to `dotStyle`. */
  activeDotStyle?: StyleProp<ViewStyle>;
}

interface Props extends DotStyles {
  count: number;
  activeIndex: number;
  onPress: (index: number) => void;
}

/**
 * Shows the number of slides and which slide is visible. The dots are only a shortcut for touches: keyboards and screen
 * readers use the slides themselves.
 */
export function CarouselDots({ count, activeIndex, onPress, dotStyle, activeDotStyle }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        // A `Pressable` has no enlarged touch area, which would cover the next dot.
        <Pressable key={index} tabIndex={-1} onPress={() => onPress(index)} style={styles.cell}>
          <TransitionView
            properties={['width', 'backgroundColor']}
            ms={200}
            style={[styles.dot, dotStyle, index === activeIndex && [styles.activeDot, activeDotStyle]]}
          />
        </Pressable>
      ))}
    </View>
  );
}

const Styles = ({ colors }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexShrink: 1, flexDirection: 'row', justifyContent: 'center' },
    cell: { flexShrink: 1, height: 44, justifyContent: 'center', paddingHorizontal: 8 },
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.neutral_400 },
    activeDot: { width: 20, backgroundColor: colors.primary_400 },
  });
