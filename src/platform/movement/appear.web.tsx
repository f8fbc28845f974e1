import { View } from 'react-native';
import { css, inStyleSheet } from './css';
import type { AppearProps } from './types';

/** Lets something come into sight. */
export const Appear = ({ ms, drop = 0, isHere = true, style, children }: AppearProps) => (
  <View
    style={[
      style,
      // Frames are plain CSS, which knows no list of transforms.
      inStyleSheet({ '0%': { opacity: 0, translate: `0 ${-drop}px` } }),
      css({ animationDuration: `${ms}ms`, transition: `opacity ${ms}ms` }),
      { opacity: isHere ? 1 : 0 },
    ]}
  >
    {children}
  </View>
);
