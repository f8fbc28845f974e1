import { useRef } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import type { DetailedVisit } from '../../logic/bookedServices';

/** After this time the parts above the visit have their final height. */
const REST_MS = 500;

interface Wanted {
  consignmentId?: string;
  /** Of a service or package, or of several. */
  serviceName?: string;
}

/** Cards name all that is done at a visit, or in a booking, in one text. */
const namesIn = (text: string) => [text, ...text.split(/[,،]/)].map(name => name.trim().toLowerCase());

/** Two visits can be for the same service, so the id counts more. */
function placeOf(visits: readonly DetailedVisit[], { consignmentId, serviceName }: Wanted) {
  const byId = visits.findIndex(visit => !!consignmentId && visit.consignmentId === consignmentId);
  if (byId >= 0 || !serviceName) return byId;
  const wanted = namesIn(serviceName);
  return visits.findIndex(({ bookedservices }) =>
    bookedservices
      .flatMap(service => [service.serviceName, service.packageName])
      .some(name => !!name && wanted.includes(name.toLowerCase())),
  );
}

/** Scrolls the page of a booking once to the visit for which it was opened. */
export function useWayToVisit(visits: readonly DetailedVisit[], wanted: Wanted) {
  const page = useRef<ScrollViewInstance>(null);
  const tops = useRef({ list: 0, visit: 0 });
  const hasGone = useRef(false);
  const index = placeOf(visits, wanted);
  return {
    /** Which visit that is; -1 when the page was opened for none. */
    index,
    /** The `ref` of the scroll view. */
    page,
    /** The `onLayout` of the view around all visits. */
    onListLayout: ({ nativeEvent }: LayoutChangeEvent) => void (tops.current.list = nativeEvent.layout.y),
    /** The `onLayout` of each visit. The first is in sight without scrolling. */
    onVisitLayout:
      (place: number) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        if (place !== index || !index) return;
        tops.current.visit = nativeEvent.layout.y;
        if (hasGone.current) return;
        hasGone.current = true;
        setTimeout(() => {
          const { list, visit } = tops.current;
          page.current?.scrollTo({ y: list + visit, animated: true });
        }, REST_MS);
      },
  };
}
