import { View } from 'react-native';
import { css, createKeyframes } from './css';
import { prefersReducedMotion } from './reducedMotion';
import type { AppearProps } from './types';

/** Fades an element in or out. */
export function Appear({ ms, offsetAbove = 0, isVisible = true, style, children }: AppearProps) {
  const duration = `${prefersReducedMotion() ? 0 : ms}ms`;
  return (
    <View
      style={[
        style,
        // The keyframes are plain CSS, which doesn't support React Native's list of transforms.
        createKeyframes({ '0%': { opacity: 0, translate: `0 ${-offsetAbove}px` } }),
        css({ animationDuration: duration, transition: `opacity ${duration}` }),
        { opacity: isVisible ? 1 : 0 },
      ]}
    >
      {children}
    </View>
  );
}
