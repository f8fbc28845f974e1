import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { useQuery } from '@/server/network/useQuery';
import { useVisitPlace } from '../../logic/useVisitPlace';
import type { ServiceListParams } from '../../params';
import { pageOf, readServiceList } from './readServiceList';
import { serviceQuery } from './serviceQuery';

/** A list of services, a page at a time. A changed query begins on the first page again. */
export function useServiceList(params: ServiceListParams) {
  const place = useVisitPlace();
  const [isPackagesOnly, setIsPackagesOnly] = useState(false);
  const query = { ...serviceQuery(params, isPackagesOnly), place };
  const about = JSON.stringify(query);
  const [turned, setTurned] = useState({ about, page: 1 });
  const page = turned.about === about ? turned.page : 1;
  // `params.data` has the prices of the place at which the list was opened.
  const [openedAt] = useState(() => JSON.stringify(place));
  const given = params.data && JSON.stringify(place) === openedAt ? pageOf(params.data) : undefined;
  const ids = params.data?.map(({ hisid }) => hisid).join();
  const read = useQuery(given ? null : { ...query, page, ids }, readServiceList);
  const shown = given ?? read.data;
  const names = new Set(
    shown?.items.flatMap(({ ServiceCategories = [] }) => ServiceCategories[0]?.name ?? []),
  );
  return {
    /**
     * The title for a list that a link has opened: the common category, if there is one. Undefined until it is read.
     */
    category: shown && (names.size === 1 ? [...names][0] : getLocalizedText('Explore.exploreServices')),
    read: given ? { ...read, data: given, isLoading: false } : read,
    search: params.search?.trim(),
    page,
    turnTo: (wanted: number) => setTurned({ about, page: wanted }),
    isPackagesOnly,
    setIsPackagesOnly,
  };
}
