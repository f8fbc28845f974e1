/*
 * Draws a progress bar that can grow from empty when it first appears. An animated bar renders at
 * width 0, and its first layout event sets `isFilled`, which gives the transition a start and an
 * end.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { TransitionView } from '@/platform/movement';

interface Props {
  /** From 0 to 1. */
  progress: number;
  /** The bar fills gradually, within `duration` milliseconds. */
  animated?: boolean;
  duration?: number;
  fillColor: string;
  unfilledColor: string;
  borderRadius?: number;
  height?: number;
}

export function HorizontalProgressBar({
  progress,
  animated = true,
  duration = 500,
  fillColor,
  unfilledColor,
  borderRadius = 4,
  height = 6,
}: Props) {
  const [isFilled, setIsFilled] = useState(!animated);
  // Limits the progress before it becomes a width: 0.35 gives 35%, 1.4 gives 100% and -0.2 gives
  // 0%.
  const percent = isFilled ? Math.min(Math.max(progress, 0), 1) * 100 : 0;
  return (
    <View
      onLayout={() => setIsFilled(true)}
      style={{ height, borderRadius, overflow: 'hidden', backgroundColor: unfilledColor }}
    >
      <TransitionView
        properties={['width']}
        ms={animated ? duration : 0}
        style={{ width: `${percent}%`, height, borderRadius, backgroundColor: fillColor }}
      />
    </View>
  );
}
