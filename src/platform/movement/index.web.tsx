import { View } from 'react-native';
import { css, createKeyframes } from './css';
import { prefersReducedMotion } from './reducedMotion';
import type { LoopingProps, TransitionProps } from './types';

const toCss = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

/** A view that animates changes of its style. */
export const TransitionView = ({ properties, ms, delayMs = 0, style, ...rest }: TransitionProps) => (
  <View
    {...rest}
    style={[
      style,
      css({ transition: properties.map(name => `${toCss(name)} ${ms}ms ease-out ${delayMs}ms`).join() }),
    ]}
  />
);

/** Whether automatic animations should be off, since the user prefers reduced motion. */
export const usePrefersReducedMotion = prefersReducedMotion;

/** A view with an endless animation. For users who prefer reduced motion, the view doesn't move. */
export function LoopingView({ frames, ms, style, ...rest }: LoopingProps) {
  const repetitions = usePrefersReducedMotion() ? 0 : 'infinite';
  return (
    <View
      {...rest}
      style={[
        style,
        createKeyframes(frames),
        css({ animationDuration: `${ms}ms`, animationIterationCount: repetitions }),
      ]}
    />
  );
}
