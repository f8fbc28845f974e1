import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, useWindowDimensions } from 'react-native';
import { prefersReducedMotion } from '@/platform/movement/reducedMotion';

/** The opacity of the backdrop while a sheet is open. */
const BACKDROP_OPACITY = 0.5;

/** The durations in milliseconds: the sheet slides, and the backdrop fades in and out. */
const SLIDE_MS = 300;
const durations = { slide: { fadeInMs: SLIDE_MS, fadeOutMs: 200 }, fade: { fadeInMs: 200, fadeOutMs: 150 } };

const animate = (value: Animated.Value, toValue: number, ms: number) =>
  Animated.timing(value, {
    toValue,
    duration: prefersReducedMotion() ? 0 : ms,
    easing: Easing.inOut(Easing.quad),
    useNativeDriver: true,
  }).start();

/**
 * Animates how a sheet opens and closes. A sheet that its parent hides without `close` reappears where it was, because
 * the animated values live as long as the component.
 */
export function useSheetAnimation(kind: keyof typeof durations, visible: boolean) {
  const slides = kind === 'slide';
  const { fadeInMs, fadeOutMs } = durations[kind];
  const { height } = useWindowDimensions();
  const closeTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [backdropOpacity] = useState(() => new Animated.Value(slides ? 0 : BACKDROP_OPACITY));
  /** The distance of the sheet from its open position, in window heights. */
  const [offset] = useState(() => new Animated.Value(slides ? 1 : 0));

  useEffect(() => {
    if (!visible) return;
    // A sheet that is shown again while it closes stays open.
    clearTimeout(closeTimer.current);
    closeTimer.current = undefined;
    animate(offset, 0, SLIDE_MS);
    animate(backdropOpacity, BACKDROP_OPACITY, fadeInMs);
  }, [visible]);

  /** Closes the sheet once per opening: a second press during the animation does nothing. */
  function close(onClosed: () => void) {
    if (closeTimer.current) return;
    animate(backdropOpacity, 0, fadeOutMs);
    if (slides) animate(offset, 1, SLIDE_MS);
    closeTimer.current = setTimeout(onClosed, prefersReducedMotion() ? 0 : slides ? SLIDE_MS : fadeOutMs);
  }

  const backdropStyle = { opacity: backdropOpacity };
  const boxStyle = { transform: [{ translateY: Animated.multiply(offset, height) }] };
  return { backdropStyle, boxStyle, close };
}
