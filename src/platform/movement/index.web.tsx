import { View } from 'react-native';
import { css, inStyleSheet } from './css';
import { prefersReducedMotion } from './stillness';
import type { CycleProps, GradualProps } from './types';

const toCss = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

/** A view that goes over from one style to the next. */
export const TransitionView = ({ of, ms, delayMs = 0, style, ...given }: GradualProps) => (
  <View
    {...given}
    style={[
      style,
      css({ transition: of.map(name => `${toCss(name)} ${ms}ms ease-out ${delayMs}ms`).join() }),
    ]}
  />
);

/** Whether nothing may move by itself, for those who want less movement. */
export const usePrefersReducedMotion = prefersReducedMotion;

/** A view that moves for as long as it is there, or stands for those who want no movement. */
export function LoopingView({ frames, ms, style, ...given }: CycleProps) {
  const times = usePrefersReducedMotion() ? 0 : 'infinite';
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
