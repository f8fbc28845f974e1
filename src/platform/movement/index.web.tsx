import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { CycleProps, GradualProps } from './types';

// A browser moves things by itself; the views of the phone have no names for that.
const css = (style: object) => style as ViewStyle;
const toCss = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

/** A view that goes over from one style to the next. */
export const Gradual = ({ of, ms, delayMs = 0, style, ...given }: GradualProps) => (
  <View
    {...given}
    style={[
      style,
      css({ transition: of.map(name => `${toCss(name)} ${ms}ms ease-out ${delayMs}ms`).join() }),
    ]}
  />
);

const known = new Map<string, ViewStyle>();

/** Frames stand in the page's style sheet, each set of them once. */
function inStyleSheet(frames: object) {
  const text = JSON.stringify(frames);
  const sheet = () => StyleSheet.create({ frames: css({ animationKeyframes: frames }) });
  if (!known.has(text)) known.set(text, sheet().frames);
  return known.get(text);
}

/** Whether nothing may move by itself, for those who want less movement. */
export const useStillness = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** A view that moves for as long as it is there, or stands for those who want no movement. */
export function Cycle({ frames, ms, style, ...given }: CycleProps) {
  const times = useStillness() ? 0 : 'infinite';
  return (
    <View
      {...given}
      style={[
        style,
        inStyleSheet(frames),
        css({ animationDuration: `${ms}ms`, animationIterationCount: times }),
      ]}
    />
  );
}
