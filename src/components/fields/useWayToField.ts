import { useEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import { focusOnFault } from '@/platform/screenReader';

interface Place {
  y: number;
  part: HostInstance | null;
}

/** Moves to the first field that is wrong when a form is refused. With `start` the form begins at that field. */
export function useWayToField<Field extends string>(start?: Field) {
  const scroll = useRef<ScrollViewInstance>(null);
  const places = useRef<Partial<Record<Field, Place>>>({});
  const hasBegun = useRef(!start);
  const [wanted, setWanted] = useState<{ field?: Field }>({});

  const scrollTo = (y: number) => scroll.current?.scrollTo({ y: Math.max(0, y - 16) });

  // Only then the field says what is wrong with it.
  useEffect(() => {
    const place = wanted.field && places.current[wanted.field];
    if (!place?.part) return;
    scrollTo(place.y);
    focusOnFault(place.part);
  }, [wanted]);

  function note(names: Field[], found: Partial<Place>) {
    for (const name of names) places.current[name] = { y: 0, part: null, ...places.current[name], ...found };
  }
  return {
    /** For the form's `ScrollView`. */
    scroll,
    /** For a view in it. Fields that stand together are found by the view around them. */
    at: (...names: Field[]) => ({
      ref: (part: HostInstance | null) => note(names, { part }),
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        const { y } = nativeEvent.layout;
        note(names, { y });
        if (hasBegun.current || !names.includes(start!)) return;
        hasBegun.current = true;
        scrollTo(y);
      },
    }),
    leadTo: (field?: Field) => setWanted({ field }),
  };
}
