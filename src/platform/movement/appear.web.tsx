import { View } from 'react-native';
import { css, inStyleSheet } from './css';
import { prefersReducedMotion } from './stillness';
import type { AppearProps } from './types';

/** Lets something come into sight. */
export function Appear({ ms, drop = 0, isHere = true, style, children }: AppearProps) {
  const duration = `${prefersReducedMotion() ? 0 : ms}ms`;
  return (
    <View
      style={[
        style,
        // Frames are plain CSS, which knows no list of transforms.
        inStyleSheet({ '0%': { opacity: 0, translate: `0 ${-drop}px` } }),
        css({ animationDuration: duration, transition: `opacity ${duration}` }),
        { opacity: isHere ? 1 : 0 },
      ]}
    >
      {children}
    </View>
  );
}
