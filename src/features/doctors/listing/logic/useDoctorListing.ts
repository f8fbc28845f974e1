import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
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
import type { Facet } from '@/components/filters/facets';
import { countSelectedValues, getFacetQuery, keepSelection } from '@/components/filters/facets';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { PAGE_SIZE, useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { getFacilitySearch, getSpecialitySearch, getTeleSearch, type SearchResult } from '../../data/search';
import { getSelectedClinics } from '../../shared/getSelectedClinics';
import { getVisibleFacets } from '../../shared/getVisibleFacets';
import { baseQuery, filteredQuery, type DoctorListingParams } from './doctorQuery';

const includeAll = { includeFacets: true, includeDoctors: true };
const sources = {
  facility: { command: getFacilitySearch, fields: includeAll },
  speciality: { command: getSpecialitySearch, fields: includeAll },
  newDoctors: {
    command: getTeleSearch,
    fields: { ...includeAll, includeSpeciality: false, includeFacility: false },
  },
};

/** The doctors are in one of three lists. The service may add the others, too, but then they are empty. */
const getDoctors = ({ doctors, data }: SearchResult) =>
  [doctors?.data, Array.isArray(data) ? data : data?.doctorList].find(list => list?.length) ?? [];

/** The number of doctors on all pages, or 0 if the service doesn't say it. */
const getTotal = (answer?: SearchResult) =>
  Number(answer?.doctors?.totalItems) || Number(answer?.totalItems) || 0;

/** A speciality that was selected before the list was opened. The filter sheet shows it like any other selection. */
const createSelectedFacet = (speciality: string): Facet => ({
  key: DoctorSearchQueryKeys.SPECIALISATION.slice(0, -1),
  name: '',
  priority: 0,
  dataType: 'multi_select',
  facetBuckets: [{ key: speciality, displayName: speciality, count: 0, isSelected: true }],
});

/**
 * Reads the doctors of a speciality, a clinic or a symptom, or the new doctors, and manages the filters of the list.
 */
export function useDoctorListing(params: DoctorListingParams, isOfNewDoctors: boolean) {
  const { title, facilityid, selectedSpeciality, isFromRecentSearch } = params;
  const isKYCVerified = getExtension(useSelector(activeProfile)?.extension, 'isKYCVerified');
  const location = useDistanceOrigin();
  const symptoms = configValue(useSelector(appConfigSelector), 'SymptomSpecialtyMapping')?.symptoms;
  const symptomSpecialities = symptoms?.find(({ key }) => key === params.symptom)?.value;
  const [isToday, setIsToday] = useState(false);
  const [isVideo, setIsVideo] = useState(params.mode === 'video');
  const [facets, setFacets] = useState(selectedSpeciality ? [createSelectedFacet(selectedSpeciality)] : []);
  const [speciality, setSpeciality] = useState<string>();

  const unfilteredQuery = isOfNewDoctors
    ? DoctorSearchQueryKeys.NEW_DOCTOR
    : baseQuery(params, symptomSpecialities);
  const { command, fields } =
    sources[isOfNewDoctors ? 'newDoctors' : params.isFromFacility ? 'facility' : 'speciality'];
  const pages = useInfiniteQuery(
    {
      ...(isFromRecentSearch && { isFromRecentSearch }),
      lat: location.lat,
      lon: location.long,
      q: filteredQuery(unfilteredQuery, { isToday, isVideo, facets: getFacetQuery(facets) }),
      pageSize: PAGE_SIZE,
      ...fields,
      // Left out while it isn't known whether the identity is verified.
      ...(isKYCVerified != null && { kycVerified: isKYCVerified }),
    },
    (query, page): Promise<SearchResult> => sendRequest(command, { params: { ...query, page } }),
    getDoctors,
    PAGE_SIZE,
    'doctors',
    // Incomplete records of doctors are left out, so a page that isn't full may not be the last one.
    result => Math.ceil(getTotal(result) / PAGE_SIZE) || undefined,
  );
  // A free time may have been taken meanwhile, perhaps by this patient.
  useOnReturn(pages.refetch);

  const answer = pages.data?.answer;
  const [processedAnswer, setProcessedAnswer] = useState<typeof answer>();
  if (answer && answer !== processedAnswer) {
    setProcessedAnswer(answer);
    setFacets(keepSelection(getVisibleFacets(answer.facetList), facets));
    setSpeciality(speciality ?? getDoctors(answer)[0]?.specialization);
  }

  const total = getTotal(answer);
  const screenName = (title ?? facilityid ?? '').toLowerCase();
  useEffect(() => {
    if (answer && !pages.isFetching && screenName)
      analyticsScreenView({
        screenName,
        pageType: GA_EVENT_PAGE_TYPE.DOCTOR_LISTING_PAGE,
        category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
        pageId: facilityid,
        number: total,
      });
  }, [answer]);

  const pageId = params.uniqueFacilityId ?? null;
  const createToggle = (isOn: boolean, setIsOn: (isOn: boolean) => void, value: string) => () => {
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
    isForSymptom: !!symptomSpecialities?.length,
    /** The speciality's name in the language of the app. A link contains only the name for the search. */
    speciality,
    isToday,
    toggleToday: createToggle(isToday, setIsToday, GA_FILTERS.AVAILABLE_TODAY),
    isVideo,
    toggleVideo: createToggle(isVideo, setIsVideo, GA_FILTERS.VIDEO_CONSULTATION),
    /** The clinics in the filters of the list, by id and name. */
    clinics: [
      ...[params.uniqueFacilityId, facilityid, params.localizedFacilityName].flatMap(name => name ?? []),
      ...getSelectedClinics(facets),
    ],
    facets,
    setFacets,
    /** Keeps the list of filters, without a selection. */
    clearFacets: () => setFacets(keepSelection(facets, [])),
    selectedCount: countSelectedValues(facets),
    screenName,
    pageId,
  };
}
