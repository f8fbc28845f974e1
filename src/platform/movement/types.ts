import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

export interface TransitionProps extends ViewProps {
  /** The style properties whose changes are animated. */
  properties: readonly (keyof ViewStyle)[];
  ms: number;
  /** The delay before the animation of a change. */
  delayMs?: number;
}

export interface Keyframe {
  opacity?: number;
  scale?: number;
}

export interface LoopingProps extends ViewProps {
  /** The keyframes by their percentage: `{ '0%': ..., '50%': ..., '100%': ... }`. */
  frames: Readonly<Record<string, Keyframe>>;
  /** The duration of one cycle. */
  ms: number;
}

export type AppearProps = PropsWithChildren<{
  /** The duration of the animation. */
  ms: number;
  /** The element appears from this distance above its final position. */
  offsetAbove?: number;
  /** If this is false, the element disappears. */
  isVisible?: boolean;
  style?: StyleProp<ViewStyle>;
}>;
