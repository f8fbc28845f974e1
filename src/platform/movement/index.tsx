import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import type { CycleProps, Frame, GradualProps } from './types';

/** A view that goes over from one style to the next. */
export const TransitionView = ({ of, ms, delayMs = 0, style, ...given }: GradualProps) => (
  <Animated.View
    {...given}
    style={[
      style,
      {
        transitionProperty: of as never,
        transitionDuration: ms,
        transitionDelay: delayMs,
        transitionTimingFunction: 'ease-out',
      },
    ]}
  />
);

const toStyle = ({ scale, ...frame }: Frame) =>
  scale === undefined ? frame : { ...frame, transform: [{ scale }] };

/** A view that moves for as long as it is there, or stands for those who want no movement. */
export function LoopingView({ frames, ms, style, ...given }: CycleProps) {
  const movement = {
    animationName: Object.fromEntries(
      Object.entries(frames).map(([share, frame]) => [share, toStyle(frame)]),
    ),
    animationDuration: ms,
    animationIterationCount: 'infinite',
  } as const;
  return <Animated.View {...given} style={[style, !useReducedMotion() && movement]} />;
}

/** Whether nothing may move by itself: for those who want less movement, and under a screen reader's cursor. */
export function usePrefersReducedMotion() {
  const isReduced = useReducedMotion();
  const [isReadAloud, setIsReadAloud] = useState(false);
  useEffect(() => {
    void AccessibilityInfo.isScreenReaderEnabled().then(setIsReadAloud);
    const watch = AccessibilityInfo.addEventListener('screenReaderChanged', setIsReadAloud);
    return () => watch.remove();
  }, []);
  return isReduced || isReadAloud;
}
