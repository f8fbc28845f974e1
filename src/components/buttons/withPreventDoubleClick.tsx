import { useRef, type ComponentType } from 'react';
import { SAME_PRESS_MS } from './useDoublePressFilter';

/** The same touchable, but a press right after one that counted does nothing. */
export function withPreventDoubleClick<Props extends { onPress?: ((...args: never[]) => void) | null }>(
  Touchable: ComponentType<Props>,
) {
  return function SinglePress(props: Props) {
    const counted = useRef(-Infinity);
    const onPress = (...args: unknown[]) => {
      const now = performance.now();
      if (now - counted.current < SAME_PRESS_MS) return;
      counted.current = now;
      props.onPress?.(...(args as never[]));
    };
    return <Touchable {...props} onPress={onPress} />;
  };
}
