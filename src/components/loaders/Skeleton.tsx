import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LoopingView } from '@/platform/movement';

/** A grey piece by its size, or pieces side by side. A list among these stands one below the other again. */
export type Shape = ViewStyle | readonly Shape[];

interface Props {
  /** From top to bottom. */
  shapes: readonly Shape[];
  /** Between all pieces. */
  gap?: number;
  style?: StyleProp<ViewStyle>;
}

const isGroup = (shape: Shape): shape is readonly Shape[] => Array.isArray(shape);

/** Stands in for what is loading, in its outlines. All pieces breathe as one. */
export function Skeleton({ shapes, gap = 8, style }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const draw = (inRow: boolean) => (shape: Shape, index: number) =>
    isGroup(shape) ? (
      <View key={index} style={[!inRow && styles.row, { gap }]}>
        {shape.map(draw(!inRow))}
      </View>
    ) : (
      <View key={index} style={[styles.piece, shape]} />
    );
  return (
    <LoopingView
      frames={breathing}
      ms={1500}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('Screen.loading')}
      style={[styles.whole, { gap }, style]}
    >
      {shapes.map(draw(false))}
    </LoopingView>
  );
}

const breathing = { '0%': { opacity: 1 }, '50%': { opacity: 0.5 }, '100%': { opacity: 1 } };

const Styles = ({ colors }: TokenizedTheme) =>
  StyleSheet.create({
    // A row of cards runs off the screen, as the cards will.
    whole: { overflow: 'hidden' },
    row: { flexDirection: 'row', alignItems: 'center' },
    piece: { borderRadius: 4, backgroundColor: colors.neutral_200 },
  });
