/*
 * Lays an SVG over the whole parent and draws one line from the bottom left to the top right.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { useTokenizedTheme } from '@/base/theme/tokenized';

/** A line across the parent view, from corner to corner. */
export const DiagonalLineStrikeThrough = () => (
  <View style={styles.whole} aria-hidden>
    <Svg width="100%" height="100%">
      <Line x1="0%" y1="100%" x2="100%" y2="0%" stroke={useTokenizedTheme().border.border_control} />
    </Svg>
  </View>
);

/**
 * The layer takes no touches, so they reach what lies beneath.
 */
const styles = StyleSheet.create({ whole: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
