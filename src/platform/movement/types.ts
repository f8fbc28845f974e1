import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

export interface GradualProps extends ViewProps {
  /** The style properties whose changes take their time. */
  of: readonly (keyof ViewStyle)[];
  ms: number;
  /** How long a change waits before it begins. */
  delayMs?: number;
}

export interface Frame {
  opacity?: number;
  scale?: number;
}

export interface CycleProps extends ViewProps {
  /** By the share of a cycle that has passed: `{ '0%': ..., '50%': ..., '100%': ... }`. */
  frames: Readonly<Record<string, Frame>>;
  /** How long a cycle takes. */
  ms: number;
}

export type AppearProps = PropsWithChildren<{
  /** How long it takes. */
  ms: number;
  /** From how far above its place it comes. */
  drop?: number;
  /** False lets it go again. */
  isHere?: boolean;
  style?: StyleProp<ViewStyle>;
}>;
