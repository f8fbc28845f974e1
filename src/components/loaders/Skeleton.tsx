import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LoopingView } from '@/platform/movement';

/** A grey shape with its size, or several shapes in a row. A list inside of a row is a column again. */
export type SkeletonShape = ViewStyle | readonly SkeletonShape[];

interface Props {
  /** From top to bottom. */
  shapes: readonly SkeletonShape[];
  /** The space between all shapes. */
  gap?: number;
  style?: StyleProp<ViewStyle>;
}

const isGroup = (shape: SkeletonShape): shape is readonly SkeletonShape[] => Array.isArray(shape);

/** The outlines of content that is still loading. All shapes pulse together. */
export function Skeleton({ shapes, gap = 8, style }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const renderShape = (isInRow: boolean) => (shape: SkeletonShape, index: number) =>
    isGroup(shape) ? (
      <View key={index} style={[!isInRow && styles.row, { gap }]}>
        {shape.map(renderShape(!isInRow))}
      </View>
    ) : (
      <View key={index} style={[styles.piece, shape]} />
    );
  return (
    <LoopingView
      frames={pulseFrames}
      ms={1500}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('Screen.loading')}
      style={[styles.whole, { gap }, style]}
    >
      {shapes.map(renderShape(false))}
    </LoopingView>
  );
}

const pulseFrames = { '0%': { opacity: 1 }, '50%': { opacity: 0.5 }, '100%': { opacity: 1 } };

const Styles = ({ colors }: TokenizedTheme) =>
  StyleSheet.create({
    // A row of cards extends beyond the screen, as the loaded cards will.
    whole: { overflow: 'hidden' },
    row: { flexDirection: 'row', alignItems: 'center' },
    piece: { borderRadius: 4, backgroundColor: colors.neutral_200 },
  });
