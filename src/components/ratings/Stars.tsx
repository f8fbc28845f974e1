import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { Star } from './Star';

interface Props {
  /** An average may be a fraction, such as 4.3. */
  value: number;
  count?: number;
  size?: number;
}

/** Shows a rating as stars. */
export function Stars({ value, count = 5, size = 18 }: Props) {
  const t = useText();
  const gap = size / 6;
  const row = (fill: boolean) =>
    Array.from({ length: count }, (_, index) => <Star key={index} fill={fill} size={size} />);
  const fullStars = Math.floor(value);
  // The value fills only stars, so the width of the gaps between them is added.
  const filledWidth = fullStars * (size + gap) + (value - fullStars) * size;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={t('Rating.given', { value: Math.round(value * 10) / 10, count })}
      style={[styles.row, { gap }]}
    >
      {row(false)}
      <View style={[styles.row, styles.filled, { gap, width: filledWidth }]}>{row(true)}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'flex-start' },
  filled: { position: 'absolute', top: 0, start: 0, overflow: 'hidden' },
});
