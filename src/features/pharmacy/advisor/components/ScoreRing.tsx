import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { getFeedbackStyle } from '../logic/feedback';
import type { Finding } from '../logic/summary';

interface Props {
  finding: Finding;
  size: number;
}

/** The value of a finding, in a ring that is filled to the same percentage. */
export function ScoreRing({ finding: { value, feedback }, size }: Props) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const stroke = size / 8;
  const radius = (size - stroke) / 2;
  const length = 2 * Math.PI * radius;
  const ring = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: stroke, fill: 'none' };
  return (
    <View style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
        <Circle {...ring} stroke={theme.colors.neutral_200} />
        <Circle
          {...ring}
          stroke={getFeedbackStyle(feedback).color(theme)}
          strokeDasharray={[(length * value) / 100, length]}
          transform={`rotate(-90 ${size / 2} ${size / 2})`}
        />
      </Svg>
      <View style={styles.middle}>
        <Text maxFontSizeMultiplier={1.2} style={size > 60 ? styles.large : styles.small}>
          {value}
        </Text>
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
    small: { ...typography.content_bold, color: text.text_heading },
    large: { ...typography.large_title_bold, color: text.text_heading },
  });
