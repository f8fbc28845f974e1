import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { prefersReducedMotion } from './reducedMotion';
import type { AppearProps } from './types';

/** Fades an element in or out. The first screen uses this, since it doesn't need the animation library. */
export function Appear({ ms, offsetAbove = 0, isVisible = true, style, children }: AppearProps) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const duration = prefersReducedMotion() ? 0 : ms;
    Animated.timing(progress, { toValue: isVisible ? 1 : 0, duration, useNativeDriver: true }).start();
  }, [isVisible]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-offsetAbove, 0] });
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ translateY }] }]}>
      {children}
    </Animated.View>
  );
}
