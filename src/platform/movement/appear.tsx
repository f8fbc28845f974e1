import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { prefersReducedMotion } from './stillness';
import type { AppearProps } from './types';

/** Lets something come into sight. For what the start draws: it needs no library for movements. */
export function Appear({ ms, drop = 0, isHere = true, style, children }: AppearProps) {
  const [here] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const duration = prefersReducedMotion() ? 0 : ms;
    Animated.timing(here, { toValue: isHere ? 1 : 0, duration, useNativeDriver: true }).start();
  }, [isHere]);
  const translateY = here.interpolate({ inputRange: [0, 1], outputRange: [-drop, 0] });
  return (
    <Animated.View style={[style, { opacity: here, transform: [{ translateY }] }]}>{children}</Animated.View>
  );
}
