import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { LeftToRight } from '@/components/fields/LeftToRight';

const SIZE = 120;
const THICKNESS = 10;
const RADIUS = (SIZE - THICKNESS - 4) / 2;
/** The gap between two bands, as a fraction of the half circle. */
const GAP = 0.012;

/** A point on the half circle, from its start (0) to its end (1). */
const pointAt = (position: number) => {
  const angle = Math.PI * (1 - position);
  return { x: SIZE / 2 + RADIUS * Math.cos(angle), y: SIZE / 2 - RADIUS * Math.sin(angle) };
};

function arc(from: number, to: number) {
  const [start, end] = [pointAt(from), pointAt(to)];
  return `M${start.x} ${start.y}A${RADIUS} ${RADIUS} 0 0 1 ${end.x} ${end.y}`;
}

interface Props {
  value: number;
  formattedValue: string;
  unit?: string;
  /** The lowest value of the scale. */
  start: number;
  /** The upper end of each band, and its colour. */
  bands: readonly { end: number; color?: string }[];
}

/** A value on a half circle of coloured bands. The caller shows next to it what the value means. */
export function GaugeGraph({ value, formattedValue, unit, start, bands }: Props) {
  const { border, surface, text, typography } = useTokenizedTheme();
  const span = (bands.at(-1)?.end ?? start + 1) - start;
  const positionOf = (number: number) => Math.min(1, Math.max(0, (number - start) / span));
  const mark = pointAt(positionOf(value));
  return (
    <View style={styles.gauge}>
      {/* In Arabic the scale runs from right to left. */}
      <View style={isRTL() && { transform: [{ scaleX: -1 }] }} aria-hidden>
        <Svg width={SIZE} height={SIZE / 2 + THICKNESS}>
          {bands.map(({ end, color }, index) => (
            <Path
              key={end}
              d={arc(positionOf(bands[index - 1]?.end ?? start) + (index && GAP), positionOf(end))}
              stroke={color ?? border.border_default}
              strokeWidth={THICKNESS}
              fill="none"
            />
          ))}
          <Circle
            cx={mark.x}
            cy={mark.y}
            r={THICKNESS / 2 + 1}
            fill={surface.surface_card}
            stroke={text.text_heading}
            strokeWidth={3}
          />
        </Svg>
      </View>
      <View style={styles.value}>
        <LeftToRight>
          <Text style={[typography.title_bold, { color: text.text_heading }]}>{formattedValue}</Text>
        </LeftToRight>
        {!!unit && <Text style={[typography.footer_medium, { color: text.text_body }]}>{unit}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  gauge: { width: SIZE, alignItems: 'center' },
  value: { alignItems: 'center', marginTop: -THICKNESS * 3.8 },
});
