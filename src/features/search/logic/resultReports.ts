/*
 * Turns actions on the search results into analytics events, one for a chosen package and one for
 * the selected kinds and filters. For the second, the selections become comma-separated texts, and
 * packages are kept apart from the other kinds.
 */
import { analyticsSelectPackageEvent } from '@/base/analytics/events/packages';
import { analyticsResultsFiltered } from '@/base/analytics/events/searchResults';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import type { Facet } from '@/components/filters/facets';
import type { HealthPackage } from '@/features/doctors/data/types';
import type { ResultKind } from './resultKinds';

export const reportPackage = (healthPackage: HealthPackage) =>
  analyticsSelectPackageEvent({
    packageItem: healthPackage,
    sectionName: 'Health Packages',
    referrerPage: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
    pageType: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
    screenName: GA_EVENT_PAGE_TYPE.DOCTOR_SEARCH_RESULT,
  });

const kindNames: Record<ResultKind, string> = {
  doctors: 'Doctor',
  facilities: 'Facility',
  packages: 'Package',
};

/**
 * Drops empty texts first, so `['Doctor', '']` gives `Doctor` without a trailing comma.
 */
const joinTexts = (texts: string[]) => texts.filter(Boolean).join(',');

export function logFilterClick(kinds: readonly ResultKind[], facets: Facet[]) {
  const getSelectedNames = (key: string) =>
    facets
      .filter(facet => facet.key === key)
      .flatMap(({ facetBuckets }) => facetBuckets.filter(({ isSelected }) => isSelected))
      .map(({ displayName }) => displayName)
      .join(',');
  const selectedKinds = joinTexts(kinds.filter(kind => kind !== 'packages').map(kind => kindNames[kind]));
  // A facet with nothing selected still gets an entry, with an empty text.
  const selectedByFacet = Object.fromEntries(facets.map(({ key }) => [key, getSelectedNames(key)]));
  // Selected package names are reported even if the kind isn't selected. For doctors and packages
  // without such names, the last argument below is `Doctor,Package`, while `selectedKinds` is just
  // `Doctor`.
  const packages = getSelectedNames('package');
  analyticsResultsFiltered(
    selectedKinds,
    selectedByFacet,
    kinds.includes('packages') ? joinTexts([selectedKinds, kindNames.packages, packages]) : packages,
  );
}
