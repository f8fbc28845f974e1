import { analyticsSelectPackageEvent } from '@/base/analytics/events/packages';
import { analyticsResultsFiltered } from '@/base/analytics/events/searchResults';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import type { Facet } from '@/components/filters/facets';
import type { HealthPackage } from '@/features/doctors/data/types';
import type { ResultKind } from './resultKinds';

export const reportPackage = (found: HealthPackage) =>
  analyticsSelectPackageEvent({
    packageItem: found,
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

const joined = (texts: string[]) => texts.filter(Boolean).join(',');

export function logFilterClick(kinds: readonly ResultKind[], facets: Facet[]) {
  const chosenIn = (key: string) =>
    facets
      .filter(facet => facet.key === key)
      .flatMap(({ facetBuckets }) => facetBuckets.filter(({ isSelected }) => isSelected))
      .map(({ displayName }) => displayName)
      .join(',');
  const general = joined(kinds.filter(kind => kind !== 'packages').map(kind => kindNames[kind]));
  const chosen = Object.fromEntries(facets.map(({ key }) => [key, chosenIn(key)]));
  const packages = chosenIn('package');
  analyticsResultsFiltered(
    general,
    chosen,
    kinds.includes('packages') ? joined([general, kindNames.packages, packages]) : packages,
  );
}
