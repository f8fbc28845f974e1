import { EXCLUDED_FILTER } from '@/base/constants/doctors';
import type { Facet } from '@/components/filters/facets';

/** By what found doctors can be narrowed. Where there is none, the service names its filters all the same. */
export const offeredFacets = (facets: Facet[] = []) =>
  facets
    .filter(({ key, facetBuckets }) => key !== EXCLUDED_FILTER && facetBuckets?.length)
    .sort((a, b) => a.priority - b.priority);
