import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { LoopingView } from '@/platform/movement';

/** For each dot its sizes, by the share of the cycle that has passed. */
interface Pulse {
  cycleMs: number;
  dots: readonly Readonly<Record<number, number>>[];
}

/** Each dot grows out of nothing after the one before it. */
export const growing: Pulse = {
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

/** A swelling runs along the row and back. */
const stepsOfSwelling = [0, 1 / 3, 2 / 3, 5 / 6, 1];
export const swelling: Pulse = {
  cycleMs: 1050,
  dots: [
    [1.5, 1, 1, 1, 1.5],
    [1, 1.5, 1, 1.5, 1],
    [1, 1, 1.5, 1, 1],
  ].map(sizes => Object.fromEntries(stepsOfSwelling.map((share, step) => [share, sizes[step]!]))),
};

const framesOf = (sizes: Pulse['dots'][number]) =>
  Object.fromEntries(Object.entries(sizes).map(([share, scale]) => [`${Number(share) * 100}%`, { scale }]));

interface Props {
  pulse: Pulse;
  circleStyle: StyleProp<ViewStyle>;
  groupStyle?: StyleProp<ViewStyle>;
}

/** Three dots that move for as long as they are there, or stand for those who want no movement. */
export function PulsingDots({ pulse, circleStyle, groupStyle }: Props) {
  return (
    <View style={[styles.row, groupStyle]}>
      {pulse.dots.map((sizes, dot) => (
        <LoopingView key={dot} frames={framesOf(sizes)} ms={pulse.cycleMs} style={circleStyle} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'space-between' } });
