import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useReducedMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isRTL } from '@/base/texts/language';

/** A sideways movement of this length counts as a swipe. A vertical one scrolls a long text. */
const MIN_SWIPE = 12;
/** Beyond the first and the last page, the row moves by this part of the finger's movement. */
const BOUNCE_RATIO = 0.3;
/** At this speed, in pages per second, even a short swipe turns the page. */
const FLICK_SPEED = 1;

const clamp = (value: number, last: number) => {
  'worklet';
  return Math.min(Math.max(value, 0), last);
};

/** Pages as wide as the window. A swipe in reading direction or a button turns them. */
export function usePages(count: number) {
  const { width } = useWindowDimensions();
  const [page, setPage] = useState(0);
  const prefersReducedMotion = useReducedMotion();
  const direction = isRTL() ? 1 : -1;
  const last = count - 1;
  /** The position of the row, in pages. */
  const position = useSharedValue(0);
  const start = useSharedValue(0);

  function showPage(next: number) {
    setPage(next);
    position.set(withTiming(next, { duration: prefersReducedMotion ? 0 : 350 }));
  }

  const swipe = Gesture.Pan()
    .withTestId('slides')
    .activeOffsetX([-MIN_SWIPE, MIN_SWIPE])
    .failOffsetY([-MIN_SWIPE, MIN_SWIPE])
    .onStart(() => start.set(position.get()))
    .onUpdate(({ translationX }) => {
      const target = start.get() + (direction * translationX) / width;
      const validTarget = clamp(target, last);
      position.set(validTarget + (target - validTarget) * BOUNCE_RATIO);
    })
    .onEnd(({ velocityX }) => {
      const speed = (direction * velocityX) / width;
      const flickOffset = Math.abs(speed) > FLICK_SPEED ? Math.sign(speed) * 0.5 : 0;
      scheduleOnRN(showPage, clamp(Math.round(position.get() + flickOffset), last));
    });

  const rowStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: direction * position.get() * width }],
  }));
  return {
    page,
    width,
    swipe,
    rowStyle,
    showNextPage: () => showPage(clamp(page + 1, last)),
    /** False while the row moves, so that a double tap turns only one page. */
    hasArrived: () => Math.abs(position.get() - page) < 0.1,
  };
}
