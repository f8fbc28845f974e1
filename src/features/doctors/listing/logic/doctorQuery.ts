import { DoctorSearchQueryKeys, SPECIALITIES } from '@/base/constants/doctors';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';

/** Which doctors the list contains, and which screen has opened it. */
export interface DoctorListingParams {
  /** A speciality. */
  title?: string;
  /** A speciality that is selected in the filter sheet from the start, and can be deselected there. */
  selectedSpeciality?: string | null;
  /** The name of a clinic, as the search service knows it. */
  facilityid?: string;
  localizedFacilityName?: string;
  /** A symptom, for which the configuration lists specialities. */
  symptom?: string;
  facilitytype?: string;
  /** The list opens with the filter for video consultations. */
  mode?: 'video';
  isFromFacility?: boolean;
  isFromSpeciality?: boolean;
  isFromRecentSearch?: boolean;
  /** The id of the clinic whose page has opened the list. */
  uniqueFacilityId?: string;
  /** The list was opened because the requested doctor can't be booked. */
  viaInActiveDoctor?: boolean;
  inActiveDoctorName?: string | null;
  [field: string]: unknown;
}

const { SPECIALISATION, FACILITY, FACILITY_TYPE, HAS_TODAY, APPOINTMENT_MODE, TRUE, ONLINE } =
  DoctorSearchQueryKeys;

const createTerm = (key: string, value: string) => key + encodeURIComponent(value);

function specialityTerm(title: string) {
  const isObstetrics = title === SPECIALITIES.OBS_CODE || title.toLowerCase() === SPECIALITIES.OBS;
  return isObstetrics ? SPECIALISATION + SPECIALITIES.OBS_QUERY : createTerm(SPECIALISATION, title);
}

/** The terms that apply to all doctors of the list, whichever filters are selected. */
export function baseQuery(
  { title, facilityid, facilitytype }: DoctorListingParams,
  symptomSpecialities: string[] = [],
) {
  if (facilityid) return createTerm(FACILITY, facilityid);
  const speciality = symptomSpecialities.length
    ? createTerm(SPECIALISATION, symptomSpecialities.join('$,'))
    : title && specialityTerm(title);
  const facilityTypeTerm =
    title && facilitytype && createTerm(FACILITY_TYPE, capitalizeFirstLetter(facilitytype));
  return [speciality, facilityTypeTerm].filter(Boolean).join(':');
}

interface Filters {
  isToday: boolean;
  isVideo: boolean;
  /** The selection in the filter sheet, as a query. */
  facets: string;
}

export const filteredQuery = (base: string, { isToday, isVideo, facets }: Filters) =>
  [base, isToday && HAS_TODAY + TRUE, isVideo && APPOINTMENT_MODE + ONLINE, facets].filter(Boolean).join(':');
