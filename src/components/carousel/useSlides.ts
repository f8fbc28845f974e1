import { useRef, useState } from 'react';
import {
  useWindowDimensions,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewInstance,
} from 'react-native';
import { isRTL } from '@/base/texts/language';
import { fromStart } from '@/platform/layoutDirection';
import { usePrefersReducedMotion } from '@/platform/movement';

/** Slides in a row that scrolls sideways, and which of them shows. */
export function useSlides(count: number, ownWidth?: number) {
  const scroller = useRef<ScrollViewInstance>(null);
  const isStill = usePrefersReducedMotion();
  const [width, setWidth] = useState(useWindowDimensions().width);
  const [at, setAt] = useState(0);
  const [furthest, setFurthest] = useState(-1);
  const slideWidth = ownWidth ?? width;
  const room = Math.max(0, count * slideWidth - width);

  const reach = (index: number) => setFurthest(before => Math.max(before, index));
  return {
    /** -1 without slides. */
    at: Math.min(at, count - 1),
    slideWidth,
    /** A slide costs nothing until the one before it has been reached, and the first is drawn alone. */
    isDrawn: (index: number) => index <= furthest + 1,
    turnTo(index: number) {
      reach(index);
      const x = fromStart(Math.min(index * slideWidth, room), room, isRTL());
      scroller.current?.scrollTo({ x, animated: !isStill });
    },
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      setWidth(nativeEvent.layout.width);
      reach(0);
    },
    scrolling: {
      ref: scroller,
      scrollEventThrottle: 16,
      onScroll({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) {
        const index = Math.round(fromStart(contentOffset.x, room, isRTL()) / slideWidth);
        setAt(index);
        reach(index);
      },
    },
  };
}
