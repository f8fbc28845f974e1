import { useRef, useState } from 'react';
import {
  useWindowDimensions,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewInstance,
} from 'react-native';
import { isRTL } from '@/base/texts/language';
import { convertScrollOffset } from '@/platform/layoutDirection';
import { usePrefersReducedMotion } from '@/platform/movement';

/** The state of slides in a row that scrolls sideways: which slide is visible, and which slides are rendered. */
export function useSlides(count: number, fixedWidth?: number) {
  const scrollView = useRef<ScrollViewInstance>(null);
  const prefersReducedMotion = usePrefersReducedMotion();
  const [width, setWidth] = useState(useWindowDimensions().width);
  const [scrollIndex, setScrollIndex] = useState(0);
  const [furthestIndex, setFurthestIndex] = useState(-1);
  const slideWidth = fixedWidth ?? width;
  const maxScroll = Math.max(0, count * slideWidth - width);

  const markReached = (index: number) => setFurthestIndex(previous => Math.max(previous, index));
  return {
    /** The index of the visible slide, or -1 without slides. */
    activeIndex: Math.min(scrollIndex, count - 1),
    slideWidth,
    /** Renders only the first slide at first, and each further one when the user has reached the slide before it. */
    isRendered: (index: number) => index <= furthestIndex + 1,
    scrollToSlide(index: number) {
      markReached(index);
      const x = convertScrollOffset(Math.min(index * slideWidth, maxScroll), maxScroll, isRTL());
      scrollView.current?.scrollTo({ x, animated: !prefersReducedMotion });
    },
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      setWidth(nativeEvent.layout.width);
      markReached(0);
    },
    scrollViewProps: {
      ref: scrollView,
      scrollEventThrottle: 16,
      onScroll({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) {
        const index = Math.round(convertScrollOffset(contentOffset.x, maxScroll, isRTL()) / slideWidth);
        setScrollIndex(index);
        markReached(index);
      },
    },
  };
}
