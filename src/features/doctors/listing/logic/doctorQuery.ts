import { DoctorSearchQueryKeys, SPECIALITIES } from '@/base/constants/doctors';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';

/** Which doctors are listed, and from where the list was opened. */
export interface DoctorListingParams {
  /** A speciality. */
  title?: string;
  /** A speciality that is chosen in the filter sheet from the start, where it can be taken back. */
  selectedSpeciality?: string | null;
  /** The name of a clinic, by which the search knows it. */
  facilityid?: string;
  localizedFacilityName?: string;
  /** A complaint, for which the configuration names specialities. */
  symptom?: string;
  facilitytype?: string;
  /** The list begins with those whom one can see by video. */
  mode?: 'video';
  isFromFacility?: boolean;
  isFromSpeciality?: boolean;
  isFromRecentSearch?: boolean;
  /** The clinic's page from which the list was opened. */
  uniqueFacilityId?: string;
  /** This doctor can't be booked; the list offers others. */
  viaInActiveDoctor?: boolean;
  inActiveDoctorName?: string | null;
  [field: string]: unknown;
}

const { SPECIALISATION, FACILITY, FACILITY_TYPE, HAS_TODAY, APPOINTMENT_MODE, TRUE, ONLINE } =
  DoctorSearchQueryKeys;

const term = (key: string, value: string) => key + encodeURIComponent(value);

function specialityTerm(title: string) {
  const isObstetrics = title === SPECIALITIES.OBS_CODE || title.toLowerCase() === SPECIALITIES.OBS;
  return isObstetrics ? SPECIALISATION + SPECIALITIES.OBS_QUERY : term(SPECIALISATION, title);
}

/** The terms that all doctors of the list fulfil, whatever it is narrowed to. */
export function baseQuery(
  { title, facilityid, facilitytype }: DoctorListingParams,
  ofSymptom: string[] = [],
) {
  if (facilityid) return term(FACILITY, facilityid);
  const speciality = ofSymptom.length
    ? term(SPECIALISATION, ofSymptom.join('$,'))
    : title && specialityTerm(title);
  const kind = title && facilitytype && term(FACILITY_TYPE, capitalizeFirstLetter(facilitytype));
  return [speciality, kind].filter(Boolean).join(':');
}

interface Narrowed {
  isToday: boolean;
  isVideo: boolean;
  /** What is chosen in the filter sheet. */
  facets: string;
}

export const narrowedQuery = (base: string, { isToday, isVideo, facets }: Narrowed) =>
  [base, isToday && HAS_TODAY + TRUE, isVideo && APPOINTMENT_MODE + ONLINE, facets].filter(Boolean).join(':');
