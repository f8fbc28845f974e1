/*
 * Draws two circles of the same size on top of each other, a pale full one and a darker one whose
 * dash covers the given share, with the rounded percentage in the middle.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

const SIZE = 54;
const STROKE = 8;
/**
 * A stroke is centred on its path, so half of it lies outside the radius: 23 + 4 = 27, which is
 * half of `SIZE`, and the ring just fits without being cut off.
 */
const radius = (SIZE - STROKE) / 2;
const circumference = 2 * Math.PI * radius;
const circle = { cx: SIZE / 2, cy: SIZE / 2, r: radius, strokeWidth: STROKE, fill: 'none' } as const;

/** A ring that shows the progress, clockwise from the top. */
export function ProgressRing({ percent }: { percent: number }) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  // The clamp keeps the dash between nothing and one full turn. For 25 percent it is 0.25 × 144.5
  // ≈ 36.1 long, and the gap of a whole circumference after it prevents a second dash.
  const filledLength = (Math.min(100, Math.max(0, percent)) / 100) * circumference;
  return (
    <View style={styles.ring}>
      <View style={styles.fromTop}>
        <Svg width={SIZE} height={SIZE}>
          <Circle {...circle} stroke={theme.colors.secondary_50} />
          <Circle
            {...circle}
            stroke={theme.colors.secondary_400}
            strokeLinecap="round"
            strokeDasharray={[filledLength, circumference]}
          />
        </Svg>
      </View>
      <Text maxFontSizeMultiplier={1} style={styles.percent}>
        {`${Math.round(percent)}%`}
      </Text>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    ring: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
    fromTop: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
    percent: { ...typography.footer_bold, color: text.text_heading },
  });
