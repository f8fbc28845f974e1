import { useState } from 'react';
import type { Insets, LayoutChangeEvent } from 'react-native';

/** The smallest touch area that every finger hits. */
const LEAST = 44;

const lacking = (size: number) => Math.max(0, (LEAST - size) / 2);

/** Widens the touch area of a control that is drawn smaller. */
export function useTouchArea() {
  const [hitSlop, setHitSlop] = useState<Insets>();
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const [x, y] = [lacking(layout.width), lacking(layout.height)];
    setHitSlop(x || y ? { left: x, right: x, top: y, bottom: y } : undefined);
  };
  return { hitSlop, onLayout };
}
