import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { PAGE_SIZE, useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { sendRequest } from '@/server/network/wrapper';
import { analyticsFilterClick } from '@/base/analytics/events/doctors';
import { GA_FILTERS } from '@/base/analytics/names/doctorEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { DoctorSearchQueryKeys } from '@/base/constants/doctors';
import { configValue } from '@/base/helpers/appConfig';
import { getExtension } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { activeProfile } from '@/base/store/patient';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { getFacilitySearch, getSpecialitySearch, getTeleSearch, type SearchResult } from '../../data/search';
import type { Facet } from '@/components/filters/facets';
import { countSelectedValues, getFacetQuery, keepSelection } from '@/components/filters/facets';
import { offeredFacets } from '../../shared/offeredFacets';
import { chosenClinics } from '../../shared/chosenClinics';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { baseQuery, narrowedQuery, type DoctorListingParams } from './doctorQuery';

const whole = { includeFacets: true, includeDoctors: true };
const sources = {
  facility: { command: getFacilitySearch, fields: whole },
  speciality: { command: getSpecialitySearch, fields: whole },
  newDoctors: {
    command: getTeleSearch,
    fields: { ...whole, includeSpeciality: false, includeFacility: false },
  },
};

const doctorsOf = ({ doctors, data }: SearchResult) =>
  doctors?.data ?? (Array.isArray(data) ? data : data?.doctorList) ?? [];

/** A speciality that was chosen before the list was opened stands in the filter sheet like any other choice. */
const chosenBefore = (speciality: string): Facet => ({
  key: DoctorSearchQueryKeys.SPECIALISATION.slice(0, -1),
  name: '',
  priority: 0,
  dataType: 'multi_select',
  facetBuckets: [{ key: speciality, displayName: speciality, count: 0, isSelected: true }],
});

/** The doctors of a speciality, a clinic or a complaint, or the new ones, and how they are narrowed. */
export function useDoctorListing(params: DoctorListingParams, isOfNewDoctors: boolean) {
  const { title, facilityid, selectedSpeciality, isFromRecentSearch } = params;
  const isKYCVerified = getExtension(useSelector(activeProfile)?.extension, 'isKYCVerified');
  const place = useDistanceOrigin();
  const complaints = configValue(useSelector(appConfigSelector), 'SymptomSpecialtyMapping')?.symptoms;
  const ofSymptom = complaints?.find(({ key }) => key === params.symptom)?.value;
  const [isToday, setIsToday] = useState(false);
  const [isVideo, setIsVideo] = useState(params.mode === 'video');
  const [facets, setFacets] = useState(selectedSpeciality ? [chosenBefore(selectedSpeciality)] : []);
  const [speciality, setSpeciality] = useState<string>();

  const base = isOfNewDoctors ? DoctorSearchQueryKeys.NEW_DOCTOR : baseQuery(params, ofSymptom);
  const { command, fields } =
    sources[isOfNewDoctors ? 'newDoctors' : params.isFromFacility ? 'facility' : 'speciality'];
  const pages = useInfiniteQuery(
    {
      ...(isFromRecentSearch && { isFromRecentSearch }),
      lat: place.lat,
      lon: place.long,
      q: narrowedQuery(base, { isToday, isVideo, facets: getFacetQuery(facets) }),
      pageSize: PAGE_SIZE,
      ...fields,
      // Left out while it isn't known whether the identity is verified.
      ...(isKYCVerified != null && { kycVerified: isKYCVerified }),
    },
    (wanted, page): Promise<SearchResult> => sendRequest(command, { params: { ...wanted, page } }),
    doctorsOf,
    PAGE_SIZE,
    'doctors',
  );
  // A time that was free may have been taken meanwhile, perhaps by this patient.
  useOnReturn(pages.refetch);

  const answer = pages.data?.answer;
  const [seen, setSeen] = useState<typeof answer>();
  if (answer && answer !== seen) {
    setSeen(answer);
    setFacets(keepSelection(offeredFacets(answer.facetList), facets));
    setSpeciality(speciality ?? doctorsOf(answer)[0]?.specialization);
  }

  const total = answer?.doctors?.totalItems ?? answer?.totalItems ?? 0;
  const screenName = (title ?? facilityid ?? '').toLowerCase();
  useEffect(() => {
    if (answer && !pages.isLoading && screenName)
      analyticsScreenView({
        screenName,
        pageType: GA_EVENT_PAGE_TYPE.DOCTOR_LISTING_PAGE,
        category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
        pageId: facilityid,
        number: total,
      });
  }, [answer]);

  const pageId = params.uniqueFacilityId ?? null;
  const flip = (isOn: boolean, setIsOn: (isOn: boolean) => void, value: string) => () => {
    const page = GA_EVENT_PAGE_TYPE.DOCTOR_LISTING_PAGE;
    analyticsFilterClick({
      screenName,
      pageType: page,
      pageId,
      category: GA_FILTERS.AVAILABILITY,
      enabled: !isOn,
      value,
    });
    setIsOn(!isOn);
  };

  return {
    pages,
    total,
    isOfComplaint: !!ofSymptom?.length,
    /** The speciality's name in the language in use. A link has only the name by which it is searched for. */
    speciality,
    isToday,
    flipToday: flip(isToday, setIsToday, GA_FILTERS.AVAILABLE_TODAY),
    isVideo,
    flipVideo: flip(isVideo, setIsVideo, GA_FILTERS.VIDEO_CONSULTATION),
    /** The clinics to which the list is narrowed, by number and name. */
    clinics: [
      ...[params.uniqueFacilityId, facilityid, params.localizedFacilityName].flatMap(name => name ?? []),
      ...chosenClinics(facets),
    ],
    facets,
    setFacets,
    clearFacets: () => setFacets([]),
    chosen: countSelectedValues(facets),
    screenName,
    pageId,
  };
}
