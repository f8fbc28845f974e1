import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { useRead } from '@/server/network/useRead';
import { useVisitPlace } from '../../logic/useVisitPlace';
import type { ServiceListParams } from '../../params';
import { pageOf, readServiceList } from './readServiceList';
import { serviceQuery } from './serviceQuery';

/** A list of services, a page at a time. Whatever else is asked for begins on its first page. */
export function useServiceList(params: ServiceListParams) {
  const place = useVisitPlace();
  const [isPackagesOnly, setIsPackagesOnly] = useState(false);
  const query = { ...serviceQuery(params, isPackagesOnly), place };
  const about = JSON.stringify(query);
  const [turned, setTurned] = useState({ about, page: 1 });
  const page = turned.about === about ? turned.page : 1;
  // What the list was opened with holds for the place where somebody was then.
  const [openedAt] = useState(() => JSON.stringify(place));
  const given = params.data && JSON.stringify(place) === openedAt ? pageOf(params.data) : undefined;
  const ids = params.data?.map(({ hisid }) => hisid).join();
  const read = useRead(given ? null : { ...query, page, ids }, readServiceList);
  const shown = given ?? read.data;
  const names = new Set(
    shown?.items.flatMap(({ ServiceCategories = [] }) => ServiceCategories[0]?.name ?? []),
  );
  return {
    /** What all of them have in common, for who comes by a link that names it otherwise; nothing until they are there. */
    category: shown && (names.size === 1 ? [...names][0] : getLocalizedText('Explore.exploreServices')),
    read: given ? { ...read, data: given, isLoading: false } : read,
    search: params.search?.trim(),
    page,
    turnTo: (wanted: number) => setTurned({ about, page: wanted }),
    isPackagesOnly,
    setIsPackagesOnly,
  };
}
