import { useEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import { focusOnFault } from '@/platform/screenReader';

/** Moves to the first field that is wrong when a form is refused. With `start` the form begins at that field. */
export function useScrollToField<Field extends string>(start?: Field) {
  const scroll = useRef<ScrollViewInstance>(null);
  const parts = useRef<Partial<Record<Field, HostInstance | null>>>({});
  const hasBegun = useRef(!start);
  const [wanted, setWanted] = useState<{ field?: Field }>({});

  const scrollTo = (y: number) => scroll.current?.scrollTo({ y: Math.max(0, y - 16) });

  // Only then the field says what is wrong with it.
  useEffect(() => {
    const part = wanted.field && parts.current[wanted.field];
    if (!part) return;
    const form = scroll.current?.getInnerViewRef();
    if (form) part.measureLayout(form, (_, y) => scrollTo(y));
    focusOnFault(part);
  }, [wanted]);
  return {
    /** For the form's `ScrollView`. */
    scroll,
    /** For a view in it. Fields that stand together are found by the view around them. */
    at: (...names: Field[]) => ({
      ref(part: HostInstance | null) {
        for (const name of names) parts.current[name] = part;
      },
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        if (hasBegun.current || !names.includes(start!)) return;
        hasBegun.current = true;
        scrollTo(nativeEvent.layout.y);
      },
    }),
    scrollToField: (field?: Field) => setWanted({ field }),
  };
}
