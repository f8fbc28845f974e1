import { useRef } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import type { DetailedVisit } from '../../logic/bookedServices';
import { findVisitIndex, type VisitTarget } from './findVisitIndex';

/** After this time the content above the visit has its final height. */
const LAYOUT_DELAY_MS = 500;

/** Scrolls the screen of a booking once to the visit for which it was opened. */
export function useScrollToVisit(visits: readonly DetailedVisit[], target: VisitTarget) {
  const scrollView = useRef<ScrollViewInstance>(null);
  const tops = useRef({ list: 0, visit: 0 });
  const hasScrolled = useRef(false);
  const index = findVisitIndex(visits, target);
  return {
    /** The index of this visit; -1 if there is none. */
    index,
    /** The `ref` of the scroll view. */
    scrollView,
    /** The `onLayout` of the view around all visits. */
    onListLayout: ({ nativeEvent }: LayoutChangeEvent) => void (tops.current.list = nativeEvent.layout.y),
    /** The `onLayout` of each visit. */
    onVisitLayout:
      (visitIndex: number) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        if (visitIndex !== index) return;
        tops.current.visit = nativeEvent.layout.y;
        if (hasScrolled.current) return;
        hasScrolled.current = true;
        // The first visit is visible without scrolling.
        if (!index) return;
        setTimeout(() => {
          const { list, visit } = tops.current;
          scrollView.current?.scrollTo({ y: list + visit, animated: true });
        }, LAYOUT_DELAY_MS);
      },
  };
}
