import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { LoopingView } from '@/platform/movement';

/** The scale of each dot, by the elapsed part of the cycle (from 0 to 1). */
interface Pulse {
  cycleMs: number;
  dots: readonly Readonly<Record<number, number>>[];
}

/** The dots grow one after the other. */
export const growingDots: Pulse = {
  cycleMs: 1250,
  dots: [0.16, 0.32, 0.48].map(start => ({
    0: 0,
    [start]: 0,
    [start + 0.24]: 1,
    [start + 0.28]: 1,
    [start + 0.52]: 0,
    1: 0,
  })),
};

/** One dot after the other is enlarged, along the row and back. */
const swellingTimes = [0, 1 / 3, 2 / 3, 5 / 6, 1];
export const swellingDots: Pulse = {
  cycleMs: 1050,
  dots: [
    [1.5, 1, 1, 1, 1.5],
    [1, 1.5, 1, 1.5, 1],
    [1, 1, 1.5, 1, 1],
  ].map(sizes => Object.fromEntries(swellingTimes.map((time, step) => [time, sizes[step]!]))),
};

const toKeyframes = (sizes: Pulse['dots'][number]) =>
  Object.fromEntries(Object.entries(sizes).map(([time, scale]) => [`${Number(time) * 100}%`, { scale }]));

interface Props {
  pulse: Pulse;
  circleStyle: StyleProp<ViewStyle>;
  groupStyle?: StyleProp<ViewStyle>;
}

/** Three moving dots. They don't move for users who prefer reduced motion. */
export function PulsingDots({ pulse, circleStyle, groupStyle }: Props) {
  return (
    <View style={[styles.row, groupStyle]}>
      {pulse.dots.map((sizes, dot) => (
        <LoopingView key={dot} frames={toKeyframes(sizes)} ms={pulse.cycleMs} style={circleStyle} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'space-between' } });
