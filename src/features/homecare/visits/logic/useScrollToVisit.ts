import { useRef } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import type { DetailedVisit } from '../../logic/bookedServices';

/** After this time the content above the visit has its final height. */
const LAYOUT_DELAY_MS = 500;

interface VisitTarget {
  consignmentId?: string;
  /** The name of a service or package, or several names with commas between them. */
  serviceName?: string;
}

/** Cards name all services of a visit, or of a booking, in one text. */
const namesIn = (text: string) => [text, ...text.split(/[,،]/)].map(name => name.trim().toLowerCase());

/** Two visits can be for the same service, so the id counts more than the name. */
function findVisitIndex(visits: readonly DetailedVisit[], { consignmentId, serviceName }: VisitTarget) {
  const byId = visits.findIndex(visit => !!consignmentId && visit.consignmentId === consignmentId);
  if (byId >= 0 || !serviceName) return byId;
  const names = namesIn(serviceName);
  return visits.findIndex(({ bookedservices }) =>
    bookedservices
      .flatMap(service => [service.serviceName, service.packageName])
      .some(name => !!name && names.includes(name.toLowerCase())),
  );
}

/** Scrolls the screen of a booking once to the visit for which it was opened. */
export function useScrollToVisit(visits: readonly DetailedVisit[], target: VisitTarget) {
  const scrollView = useRef<ScrollViewInstance>(null);
  const tops = useRef({ list: 0, visit: 0 });
  const hasScrolled = useRef(false);
  const index = findVisitIndex(visits, target);
  return {
    /** The index of this visit; -1 if the screen was opened for none. */
    index,
    /** The `ref` of the scroll view. */
    scrollView,
    /** The `onLayout` of the view around all visits. */
    onListLayout: ({ nativeEvent }: LayoutChangeEvent) => void (tops.current.list = nativeEvent.layout.y),
    /** The `onLayout` of each visit. The first one is visible without scrolling. */
    onVisitLayout:
      (visitIndex: number) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        if (visitIndex !== index || !index) return;
        tops.current.visit = nativeEvent.layout.y;
        if (hasScrolled.current) return;
        hasScrolled.current = true;
        setTimeout(() => {
          const { list, visit } = tops.current;
          scrollView.current?.scrollTo({ y: list + visit, animated: true });
        }, LAYOUT_DELAY_MS);
      },
  };
}
