import { useEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import { focusError } from '@/platform/screenReader';

/** Scrolls to the first invalid field after a form was submitted. With `start`, the form opens at that field. */
export function useScrollToField<Field extends string>(start?: Field) {
  const scroll = useRef<ScrollViewInstance>(null);
  const fields = useRef<Partial<Record<Field, HostInstance | null>>>({});
  const hasScrolledToStart = useRef(!start);
  const [target, setTarget] = useState<{ field?: Field }>({});

  const scrollTo = (y: number) => scroll.current?.scrollTo({ y: Math.max(0, y - 16) });

  // An effect, because the field only shows its error after the next render.
  useEffect(() => {
    const field = target.field && fields.current[target.field];
    if (!field) return;
    const form = scroll.current?.getInnerViewRef();
    if (form) field.measureLayout(form, (_, y) => scrollTo(y));
    focusError(field);
  }, [target]);
  return {
    /** The ref of the form's `ScrollView`. */
    scroll,
    /** Returns the props for the view of a field. A view that contains several fields takes all their names. */
    getFieldProps: (...names: Field[]) => ({
      ref(element: HostInstance | null) {
        for (const name of names) fields.current[name] = element;
      },
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        if (hasScrolledToStart.current || !names.includes(start!)) return;
        hasScrolledToStart.current = true;
        scrollTo(nativeEvent.layout.y);
      },
    }),
    scrollToField: (field?: Field) => setTarget({ field }),
  };
}
