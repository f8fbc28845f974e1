import { useState } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { Facet } from '@/components/filters/facets';
import { getFacetQuery, keepSelection } from '@/components/filters/facets';
import { getTeleSearch, type SearchResult } from '@/features/doctors/data/search';
import { getVisibleFacets } from '@/features/doctors/shared/getVisibleFacets';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getPreselectedKinds, type ResultKind } from './resultKinds';

/** The number of results of each kind while several kinds are visible. */
export const PREVIEW_SIZE = 3;
/** The number of results on a page that shows one kind. */
export const PAGE_SIZE = 10;

interface Selection {
  kinds: readonly ResultKind[];
  facets: Facet[];
  page: number;
}

interface LoadedResults {
  selection: Selection;
  result: SearchResult;
}

/** Returns the search results for a text, with filters and pages. The last results stay visible until new ones arrive. */
export function useResults(term: string, isOfAll: boolean) {
  const { lat, long } = useDistanceOrigin();
  const [selection, setSelection] = useState<Selection>({ kinds: [], facets: [], page: 0 });
  const q = getFacetQuery(selection.facets);
  const params = {
    text: encodeURIComponent(term.trim()),
    q,
    // Only doctors can be filtered.
    includeFacility: !q,
    includePackage: !q,
    includeSpeciality: !q,
    page: selection.page,
    pageSize: selection.kinds.length === 1 ? PAGE_SIZE : PREVIEW_SIZE,
    lat,
    lon: long,
  };
  const { data, error, isFetching, refetch } = useQuery(params, async (query): Promise<LoadedResults> => ({
    selection,
    result: await sendRequest(getTeleSearch, { params: query }),
  }));
  // Results show when a doctor is free next, so they are updated when the user returns.
  useOnReturn(refetch);
  const [loaded, setLoaded] = useState<LoadedResults>();
  if (data && data !== loaded) setLoaded(data);

  // A search through the whole app also shows products, so no kind is preselected there.
  const getActiveKinds = (kinds: readonly ResultKind[]) =>
    kinds.length || !loaded || isOfAll ? kinds : getPreselectedKinds(loaded.result);
  return {
    result: loaded?.result,
    /** The filters and the page of `result`. Updated results of the same selection don't change this object. */
    loadedSelection: loaded?.selection,
    /** The kinds of the results that are visible now. */
    visibleKinds: getActiveKinds(loaded?.selection.kinds ?? []),
    kinds: getActiveKinds(selection.kinds),
    facets: keepSelection(getVisibleFacets(loaded?.result.facetList), selection.facets),
    page: selection.page,
    error,
    isFetching,
    refetch,
    selectKinds: (kinds: readonly ResultKind[]) => setSelection({ ...selection, kinds, page: 0 }),
    applyFacets: (facets: Facet[]) => setSelection({ ...selection, facets, page: 0 }),
    openPage: (page: number) => setSelection({ ...selection, page }),
  };
}

export type Results = ReturnType<typeof useResults>;
