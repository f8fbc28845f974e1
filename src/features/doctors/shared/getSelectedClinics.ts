import { DoctorSearchQueryKeys } from '@/base/constants/doctors';
import type { AnyFacet } from '@/components/filters/facets';

const CLINIC = DoctorSearchQueryKeys.FACILITY.slice(0, -1);

/** The clinics that are selected in the filter sheet, by their names in either language. */
export const getSelectedClinics = (facets: readonly AnyFacet[]) =>
  facets
    .filter(({ key }) => key === CLINIC)
    .flatMap(({ facetBuckets }) => facetBuckets.filter(({ isSelected }) => isSelected))
    .flatMap(({ key, displayName }) => [key, displayName]);
