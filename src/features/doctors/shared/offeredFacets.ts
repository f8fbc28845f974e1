import { EXCLUDED_FILTER } from '@/base/constants/doctors';
import type { Facet } from '@/components/filters/facets';

/** The filters that have something to choose. The service also sends empty ones. */
export const offeredFacets = (facets: Facet[] = []) =>
  facets
    .filter(({ key, facetBuckets }) => key !== EXCLUDED_FILTER && facetBuckets?.length)
    .sort((a, b) => a.priority - b.priority);
