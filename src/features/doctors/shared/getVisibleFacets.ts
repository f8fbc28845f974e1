import { EXCLUDED_FILTER } from '@/base/constants/doctors';
import type { Facet } from '@/components/filters/facets';

/** The filters that have values to choose from. The service also sends empty ones. */
export const getVisibleFacets = (facets: Facet[] = []) =>
  facets
    .filter(({ key, facetBuckets }) => key !== EXCLUDED_FILTER && facetBuckets?.length)
    .sort((a, b) => a.priority - b.priority);
