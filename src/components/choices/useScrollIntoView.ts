import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle, NativeScrollEvent, ScrollViewInstance } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { fromStart } from '@/platform/layoutDirection';
import { usePrefersReducedMotion } from '@/platform/movement';

/** A movement that begins here has come to rest by then. */
const MOVEMENT_MS = 800;

/** Scrolls sideways until the chosen one of several things stands in the middle, or as near to it as there is room. */
export function useScrollIntoView<Key>(chosen: Key) {
  const scroller = useRef<ScrollViewInstance>(null);
  const [places] = useState(() => new Map<Key, LayoutRectangle>());
  const [width, setWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const isStill = usePrefersReducedMotion();
  const shown = useRef(chosen);
  const movesUntil = useRef(0);

  const room = Math.max(0, contentWidth - width);
  // Places are counted from the left in both directions.
  const turned = (way: number) => (isRTL() ? room - way : way);

  function show(key: Key, animated = !isStill) {
    const place = places.get(key);
    if (!place || !room) return;
    const left = Math.min(Math.max(place.x + (place.width - width) / 2, 0), room);
    movesUntil.current = Date.now() + MOVEMENT_MS;
    scroller.current?.scrollTo({ x: fromStart(turned(left), room, isRTL()), animated });
  }

  useEffect(() => {
    // What is chosen from the beginning stands there at once.
    show(chosen, !isStill && shown.current !== chosen);
    shown.current = chosen;
  }, [chosen, width, contentWidth]);

  return {
    show,
    /** Called with what a person has scrolled to the middle, not with what this hook has. */
    scrolledTo({ contentOffset }: NativeScrollEvent) {
      if (Date.now() < movesUntil.current) return undefined;
      const middle = turned(fromStart(contentOffset.x, room, isRTL())) + width / 2;
      return [...places].find(([, place]) => place.x <= middle && middle <= place.x + place.width)?.[0];
    },
    placeOf:
      (key: Key) =>
      ({ nativeEvent }: LayoutChangeEvent) =>
        void places.set(key, nativeEvent.layout),
    scroller: {
      ref: scroller,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
      onContentSizeChange: setContentWidth,
    },
  };
}
