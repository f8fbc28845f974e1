import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView } from '@/platform/movement';

export interface DotLooks {
  dotStyle?: StyleProp<ViewStyle>;
  /** Of the dot of the slide that shows, over the other style. */
  activeDotStyle?: StyleProp<ViewStyle>;
}

interface Props extends DotLooks {
  count: number;
  at: number;
  onPress: (index: number) => void;
}

/** How many slides there are and which one shows. A quick way for fingers; all others have the slides themselves. */
export function CarouselDots({ count, at, onPress, dotStyle, activeDotStyle }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        // No touch area beyond its own: that would cover the next dot.
        <Pressable key={index} tabIndex={-1} onPress={() => onPress(index)} style={styles.cell}>
          <TransitionView
            of={['width', 'backgroundColor']}
            ms={200}
            style={[styles.dot, dotStyle, index === at && [styles.activeDot, activeDotStyle]]}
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
