import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { useAutomaticRefetch } from '@/server/network/useAutomaticRefetch';
import { useQuery } from '@/server/network/useQuery';
import { useVisitCoordinates } from '../../logic/useVisitCoordinates';
import type { ServiceListParams } from '../../params';
import { toSinglePage, readServiceList, type ServicePage } from './readServiceList';
import { serviceQuery } from './serviceQuery';

/** A list of services, one page at a time. A changed query starts on the first page again. */
export function useServiceList(params: ServiceListParams) {
  const place = useVisitCoordinates();
  const [isPackagesOnly, setIsPackagesOnly] = useState(false);
  const catalogueQuery = { ...serviceQuery(params, isPackagesOnly), place };
  const queryKey = JSON.stringify(catalogueQuery);
  const [openPage, setOpenPage] = useState({ queryKey, page: 1 });
  const page = openPage.queryKey === queryKey ? openPage.page : 1;
  // `params.data` has the prices of the place at which the list was opened.
  const [initialPlace] = useState(() => JSON.stringify(place));
  const initialList =
    params.data && JSON.stringify(place) === initialPlace ? toSinglePage(params.data) : undefined;
  const [isInitialListOld, setIsInitialListOld] = useState(false);
  const ids = params.data?.map(({ hisid }) => hisid).join();
  const listQuery = useQuery(
    initialList && !isInitialListOld ? null : { ...catalogueQuery, page, ids },
    (query, last?: ServicePage) => readServiceList(query, last ?? initialList),
  );
  useAutomaticRefetch({
    ...listQuery,
    refetch() {
      setIsInitialListOld(true);
      listQuery.refetch();
    },
  });
  const list = listQuery.data ?? initialList;
  const names = new Set(
    list?.items.flatMap(({ ServiceCategories = [] }) => ServiceCategories[0]?.name ?? []),
  );
  return {
    /**
     * The title for a list that a link has opened: the category that all services have in common, if there is one.
     * Undefined while the list is being read.
     */
    category: list && (names.size === 1 ? [...names][0] : getLocalizedText('Explore.exploreServices')),
    query: { ...listQuery, data: list },
    search: params.search?.trim(),
    page,
    turnTo: (newPage: number) => setOpenPage({ queryKey, page: newPage }),
    isPackagesOnly,
    setIsPackagesOnly,
  };
}
