import { useState } from 'react';
import type { Insets, LayoutChangeEvent } from 'react-native';

/** The smallest touch area that is easy to hit. */
const MIN_SIZE = 44;

const getMissingMargin = (size: number) => Math.max(0, (MIN_SIZE - size) / 2);

/** Enlarges the touch area of a control that is drawn smaller. */
export function useTouchArea() {
  const [hitSlop, setHitSlop] = useState<Insets>();
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const [x, y] = [getMissingMargin(layout.width), getMissingMargin(layout.height)];
    setHitSlop(x || y ? { left: x, right: x, top: y, bottom: y } : undefined);
  };
  return { hitSlop, onLayout };
}
