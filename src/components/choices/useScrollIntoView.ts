import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle, NativeScrollEvent, ScrollViewInstance } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { convertScrollOffset } from '@/platform/layoutDirection';
import { usePrefersReducedMotion } from '@/platform/movement';

/** An animated scroll is finished after this time. */
const MOVEMENT_MS = 800;

/** Scrolls sideways until the selected item is in the middle, or as close to it as possible. */
export function useScrollIntoView<Key>(selectedKey: Key) {
  const scrollView = useRef<ScrollViewInstance>(null);
  const [layouts] = useState(() => new Map<Key, LayoutRectangle>());
  const [width, setWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const prefersReducedMotion = usePrefersReducedMotion();
  const lastSelectedKey = useRef(selectedKey);
  const animationEnd = useRef(0);

  const maxScroll = Math.max(0, contentWidth - width);
  // Layout positions are counted from the left in both reading directions.
  const toReadingDirection = (x: number) => (isRTL() ? maxScroll - x : x);

  function show(key: Key, animated = !prefersReducedMotion) {
    const layout = layouts.get(key);
    if (!layout || !maxScroll) return;
    const left = Math.min(Math.max(layout.x + (layout.width - width) / 2, 0), maxScroll);
    animationEnd.current = Date.now() + MOVEMENT_MS;
    scrollView.current?.scrollTo({
      x: convertScrollOffset(toReadingDirection(left), maxScroll, isRTL()),
      animated,
    });
  }

  useEffect(() => {
    // The item that is selected at first is shown without an animation.
    show(selectedKey, !prefersReducedMotion && lastSelectedKey.current !== selectedKey);
    lastSelectedKey.current = selectedKey;
  }, [selectedKey, width, contentWidth]);

  return {
    show,
    /** Returns the item in the middle after the user has scrolled, or undefined while this hook scrolls. */
    getCenteredKey({ contentOffset }: NativeScrollEvent) {
      if (Date.now() < animationEnd.current) return undefined;
      const middle = toReadingDirection(convertScrollOffset(contentOffset.x, maxScroll, isRTL())) + width / 2;
      return [...layouts].find(([, layout]) => layout.x <= middle && middle <= layout.x + layout.width)?.[0];
    },
    onItemLayout:
      (key: Key) =>
      ({ nativeEvent }: LayoutChangeEvent) =>
        void layouts.set(key, nativeEvent.layout),
    scrollViewProps: {
      ref: scrollView,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
      onContentSizeChange: setContentWidth,
    },
  };
}
