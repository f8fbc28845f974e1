import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import type { LoopingProps, Keyframe, TransitionProps } from './types';

/** A view that animates changes of its style. */
export const TransitionView = ({ properties, ms, delayMs = 0, style, ...rest }: TransitionProps) => (
  <Animated.View
    {...rest}
    style={[
      style,
      {
        transitionProperty: properties as never,
        transitionDuration: ms,
        transitionDelay: delayMs,
        transitionTimingFunction: 'ease-out',
      },
    ]}
  />
);

const toStyle = ({ scale, ...frame }: Keyframe) =>
  scale === undefined ? frame : { ...frame, transform: [{ scale }] };

/** A view with an endless animation. For users who prefer reduced motion, the view doesn't move. */
export function LoopingView({ frames, ms, style, ...rest }: LoopingProps) {
  const animation = {
    animationName: Object.fromEntries(
      Object.entries(frames).map(([percentage, frame]) => [percentage, toStyle(frame)]),
    ),
    animationDuration: ms,
    animationIterationCount: 'infinite',
  } as const;
  return <Animated.View {...rest} style={[style, !useReducedMotion() && animation]} />;
}

/** Whether automatic animations should be off: if the user prefers reduced motion, or uses a screen reader. */
export function usePrefersReducedMotion() {
  const isReduced = useReducedMotion();
  const [hasScreenReader, setHasScreenReader] = useState(false);
  useEffect(() => {
    void AccessibilityInfo.isScreenReaderEnabled().then(setHasScreenReader);
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', setHasScreenReader);
    return () => subscription.remove();
  }, []);
  return isReduced || hasScreenReader;
}
