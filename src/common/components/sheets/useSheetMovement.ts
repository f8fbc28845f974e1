import { useEffect, useRef } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** Opacity of the backdrop while a sheet stands. */
const DIM = 0.5;

/** In milliseconds: how long the box moves, and how long the backdrop takes to come and to go. */
const SLIDE = 300;
const times = { slide: { dimIn: SLIDE, dimAway: 200 }, fade: { dimIn: 200, dimAway: 150 } };

/**
 * How a sheet comes and goes. The values live as long as the component: one that its owner hides without `close`
 * stands where it stood when it is shown again.
 */
export function useSheetMovement(kind: keyof typeof times, visible: boolean) {
  const { dimIn, dimAway } = times[kind];
  const { height } = useWindowDimensions();
  const isClosing = useRef(false);
  const dim = useSharedValue(kind === 'slide' ? 0 : DIM);
  /** How far the box is from its place, in window heights. */
  const away = useSharedValue(kind === 'slide' ? 1 : 0);

  useEffect(() => {
    if (!visible) return;
    isClosing.current = false;
    away.set(withTiming(0, { duration: SLIDE }));
    dim.set(withTiming(DIM, { duration: dimIn }));
  }, [visible]);

  /** Once for each showing: a second tap on the way out changes nothing. */
  function close(onClosed: () => void) {
    if (isClosing.current) return;
    isClosing.current = true;
    const onEnd = (finished?: boolean) => {
      'worklet';
      // A sheet shown again on its way out stays.
      if (finished) scheduleOnRN(onClosed);
    };
    const slides = kind === 'slide';
    dim.set(withTiming(0, { duration: dimAway }, slides ? undefined : onEnd));
    if (slides) away.set(withTiming(1, { duration: SLIDE }, onEnd));
  }

  const backdropStyle = useAnimatedStyle(() => ({ opacity: dim.get() }));
  const boxStyle = useAnimatedStyle(() => ({ transform: [{ translateY: away.get() * height }] }));
  return { backdropStyle, boxStyle, close };
}
