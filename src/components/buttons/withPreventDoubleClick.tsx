import { useRef, type ComponentType } from 'react';
import { DOUBLE_PRESS_MS } from './useDoublePressFilter';

/** Returns the same component, but a press too soon after the last counted one is ignored. */
export function withPreventDoubleClick<Props extends { onPress?: ((...args: never[]) => void) | null }>(
  Touchable: ComponentType<Props>,
) {
  return function SinglePress(props: Props) {
    const lastPressTime = useRef(-Infinity);
    const onPress = (...args: unknown[]) => {
      const now = performance.now();
      if (now - lastPressTime.current < DOUBLE_PRESS_MS) return;
      lastPressTime.current = now;
      props.onPress?.(...(args as never[]));
    };
    return <Touchable {...props} onPress={onPress} />;
  };
}
