import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useReducedMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isRTL } from '@/base/texts/language';

/** The finger counts as swiping sideways from here on; upwards it scrolls a long text. */
const SLACK = 12;
/** Beyond the first and the last page the row follows the finger this much. */
const BOUNCE = 0.3;
/** A quick flick turns the page, however short it is. In pages a second. */
const FLICK = 1;

const clamp = (value: number, last: number) => {
  'worklet';
  return Math.min(Math.max(value, 0), last);
};

/** Pages as wide as the window that a swipe or a button turns, in the direction in which one reads. */
export function usePages(count: number) {
  const { width } = useWindowDimensions();
  const [page, setPage] = useState(0);
  const isStill = useReducedMotion();
  const direction = isRTL() ? 1 : -1;
  const last = count - 1;
  /** Where the row stands, in pages. */
  const at = useSharedValue(0);
  const start = useSharedValue(0);

  function show(next: number) {
    setPage(next);
    at.set(withTiming(next, { duration: isStill ? 0 : 350 }));
  }

  const swipe = Gesture.Pan()
    .withTestId('slides')
    .activeOffsetX([-SLACK, SLACK])
    .failOffsetY([-SLACK, SLACK])
    .onStart(() => start.set(at.get()))
    .onUpdate(({ translationX }) => {
      const wanted = start.get() + (direction * translationX) / width;
      const inside = clamp(wanted, last);
      at.set(inside + (wanted - inside) * BOUNCE);
    })
    .onEnd(({ velocityX }) => {
      const speed = (direction * velocityX) / width;
      const turn = Math.abs(speed) > FLICK ? Math.sign(speed) * 0.5 : 0;
      scheduleOnRN(show, clamp(Math.round(at.get() + turn), last));
    });

  const rowStyle = useAnimatedStyle(() => ({ transform: [{ translateX: direction * at.get() * width }] }));
  return {
    page,
    width,
    swipe,
    rowStyle,
    turn: () => show(clamp(page + 1, last)),
    /** False while the row moves, so that a double tap turns one page. */
    hasArrived: () => Math.abs(at.get() - page) < 0.1,
  };
}
