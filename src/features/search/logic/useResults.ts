import { useState } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getTeleSearch, type SearchResult } from '@/features/doctors/data/search';
import type { Facet } from '@/components/filters/facets';
import { getFacetQuery, keepSelection } from '@/components/filters/facets';
import { getVisibleFacets } from '@/features/doctors/shared/getVisibleFacets';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { onlyKind, type ResultKind } from './resultKinds';

/** Of each kind while several are in sight, and on a page of one kind. */
export const PREVIEW = 3;
export const PAGE = 10;

interface Wish {
  kinds: readonly ResultKind[];
  facets: Facet[];
  page: number;
}

interface Found {
  wish: Wish;
  result: SearchResult;
}

/** What is found for a text, and how it is narrowed and paged through. What was found last stays until more comes. */
export function useResults(term: string, isOfAll: boolean) {
  const { lat, long } = useDistanceOrigin();
  const [wish, setWish] = useState<Wish>({ kinds: [], facets: [], page: 0 });
  const q = getFacetQuery(wish.facets);
  const params = {
    text: encodeURIComponent(term.trim()),
    q,
    // Only doctors can be narrowed.
    includeFacility: !q,
    includePackage: !q,
    includeSpeciality: !q,
    page: wish.page,
    pageSize: wish.kinds.length === 1 ? PAGE : PREVIEW,
    lat,
    lon: long,
  };
  const { data, error, isLoading, refetch } = useQuery(params, async (wanted): Promise<Found> => ({
    wish,
    result: await sendRequest(getTeleSearch, { params: wanted }),
  }));
  // Doctors say when they are free next.
  useOnReturn(refetch);
  const [found, setFound] = useState<Found>();
  if (data && data !== found) setFound(data);

  // Beside what is found here, a search over everything has products.
  const chosenOr = (kinds: readonly ResultKind[]) =>
    kinds.length || !found || isOfAll ? kinds : onlyKind(found.result);
  return {
    result: found?.result,
    /** Of what is on the screen. */
    shownKinds: chosenOr(found?.wish.kinds ?? []),
    kinds: chosenOr(wish.kinds),
    facets: keepSelection(getVisibleFacets(found?.result.facetList), wish.facets),
    page: wish.page,
    error,
    isLoading,
    refetch,
    choose: (kinds: readonly ResultKind[]) => setWish({ ...wish, kinds, page: 0 }),
    narrow: (facets: Facet[]) => setWish({ ...wish, facets, page: 0 }),
    turnTo: (page: number) => setWish({ ...wish, page }),
  };
}

export type Results = ReturnType<typeof useResults>;
