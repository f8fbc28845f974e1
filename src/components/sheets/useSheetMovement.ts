import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, useWindowDimensions } from 'react-native';
import { prefersReducedMotion } from '@/platform/movement/stillness';

/** Opacity of the backdrop while a sheet stands. */
const DIM = 0.5;

/** In milliseconds: how long the box moves, and how long the backdrop takes to come and to go. */
const SLIDE = 300;
const times = { slide: { dimIn: SLIDE, dimAway: 200 }, fade: { dimIn: 200, dimAway: 150 } };

const move = (value: Animated.Value, toValue: number, ms: number) =>
  Animated.timing(value, {
    toValue,
    duration: prefersReducedMotion() ? 0 : ms,
    easing: Easing.inOut(Easing.quad),
    useNativeDriver: true,
  }).start();

/**
 * How a sheet comes and goes. The values live as long as the component: one that its owner hides without `close`
 * stands where it stood when it is shown again.
 */
export function useSheetMovement(kind: keyof typeof times, visible: boolean) {
  const slides = kind === 'slide';
  const { dimIn, dimAway } = times[kind];
  const { height } = useWindowDimensions();
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [dim] = useState(() => new Animated.Value(slides ? 0 : DIM));
  /** How far the box is from its place, in window heights. */
  const [away] = useState(() => new Animated.Value(slides ? 1 : 0));

  useEffect(() => {
    if (!visible) return;
    // A sheet shown again on its way out stays.
    clearTimeout(closing.current);
    closing.current = undefined;
    move(away, 0, SLIDE);
    move(dim, DIM, dimIn);
  }, [visible]);

  /** Runs once for each opening: a second tap while it closes does nothing. */
  function close(onClosed: () => void) {
    if (closing.current) return;
    move(dim, 0, dimAway);
    if (slides) move(away, 1, SLIDE);
    closing.current = setTimeout(onClosed, prefersReducedMotion() ? 0 : slides ? SLIDE : dimAway);
  }

  const backdropStyle = { opacity: dim };
  const boxStyle = { transform: [{ translateY: Animated.multiply(away, height) }] };
  return { backdropStyle, boxStyle, close };
}
