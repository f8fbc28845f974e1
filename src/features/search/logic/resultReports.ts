import { createEvent } from '@/base/analytics/events';
import { analyticsDoctorClickEvent } from '@/base/analytics/events/doctorCards';
import { analyticsSelectPackageEvent } from '@/base/analytics/events/packages';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_VELMO_HOME, INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_LOG_EVENT_FILTER } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import type { Facet } from '@/components/filters/facets';
import type { ClinicItem, DoctorItem, HealthPackage } from '@/features/doctors/data/types';
import type { ResultKind } from './resultKinds';

const { DOCTOR_CARD, DOCTOR_CONSULT_HOMEPAGE, NEW_DOCTORS } = INITIATION_SOURCES;

export const reportDoctor = (doctor: DoctorItem) =>
  analyticsDoctorClickEvent(
    DOCTOR_CONSULT_HOMEPAGE,
    doctor.facilityDetails,
    DOCTOR_CONSULT_HOMEPAGE,
    doctor,
    DOCTOR_CARD,
    NEW_DOCTORS,
    DOCTOR_CONSULT_HOMEPAGE,
  );

export const reportClinic = ({ name, facilityType = '' }: ClinicItem) =>
  void createEvent(GA_VELMO_HOME.CLINIC_CLICK, {
    screen_name: GA_EVENT_SCREEN_NAMES.CLINIC_LISTING,
    facility_name: name,
    facility_type: facilityType,
  });

export const reportPackage = (found: HealthPackage) =>
  analyticsSelectPackageEvent({
    packageItem: found,
    sectionName: 'Health Packages',
    referrerPage: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
    pageType: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
    screenName: GA_EVENT_PAGE_TYPE.DOCTOR_SEARCH_RESULT,
  });

export const reportSpeciality = (name: string, term: string) =>
  void createEvent(GA_SEARCH.SEARCH_RESULT_ITEM_CLICK, {
    search_category: 'Speciality',
    search_selection: name,
    search_term: term,
    search_type: 'Doctor consult',
  });

const kindNames: Record<ResultKind, string> = {
  doctors: 'Doctor',
  facilities: 'Facility',
  packages: 'Package',
};

const joined = (texts: string[]) => texts.filter(Boolean).join(',');

/** The fields of the report, and the facets whose chosen values they tell. */
const facetFields = {
  sort_by: 'sort',
  filter_consultation_date: 'slotsTill',
  filter_practitioner_gender: 'gender',
  filter_facility: 'facility',
  filter_speciality: 'specialization',
  filter_practitioner_language: 'language',
};

export function logFilterClick(kinds: readonly ResultKind[], facets: Facet[]) {
  const chosenIn = (key: string) =>
    facets
      .filter(facet => facet.key === key)
      .flatMap(({ facetBuckets }) => facetBuckets.filter(({ isSelected }) => isSelected))
      .map(({ displayName }) => displayName)
      .join(',');
  const general = joined(kinds.filter(kind => kind !== 'packages').map(kind => kindNames[kind]));
  const fields = Object.fromEntries(
    Object.entries(facetFields).map(([field, key]) => [field, chosenIn(key)]),
  );
  void createEvent(
    GA_LOG_EVENT_FILTER.FILTER_CLICK,
    {
      page_type: 'Search Results',
      screen_name: 'Teleconsult Searchview',
      availability: '',
      filter_general: general,
      ...fields,
      filter_package: kinds.includes('packages')
        ? joined([general, kindNames.packages, chosenIn('package')])
        : chosenIn('package'),
    },
    { to: ['appAnalytics'] },
  );
}
