import { useState } from 'react';
import { DoctorSearchQueryKeys } from '@/base/constants/doctors';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getDoctorListFacility } from '../../data/doctors';
import type { DoctorList, SpecialityItem } from '../../data/types';

const { FACILITY, SPECIALISATION } = DoctorSearchQueryKeys;

/** How many doctors are visible before the user asks for all. */
const INITIAL_COUNT = 2;

/** A clinic with more doctors shows them in the list of doctors, which has pages. */
const MAX_COUNT = 20;

const getDoctors = ({ data }: DoctorList) => (Array.isArray(data) ? data : []);

/**
 * Reads the doctors of a clinic, or of one of its specialities: at first only two of them, and the others when the user
 * asks for them.
 */
export function useClinicDoctors(facilityName: string) {
  const { lat, long } = useDistanceOrigin();
  const [speciality, setSpeciality] = useState<SpecialityItem>();
  const [isExpanded, setIsExpanded] = useState(false);
  const specialityTerm = speciality ? `:${SPECIALISATION}${encodeURIComponent(speciality.name)}` : '';
  const q = FACILITY + encodeURIComponent(facilityName) + specialityTerm;
  const query = { lat, lon: long, includeFacets: true, pageSize: INITIAL_COUNT, q };
  const fetchDoctors = (params: typeof query) => sendRequest(getDoctorListFacility, { params });
  const firstQuery = useQuery(query, fetchDoctors);
  const total = firstQuery.data?.totalSearchHits ?? 0;
  const canShowAll = total <= MAX_COUNT;
  const areAllShown = isExpanded && canShowAll;
  const othersQuery = useQuery(
    areAllShown && total > INITIAL_COUNT ? { ...query, pageSize: total } : null,
    async params => getDoctors(await fetchDoctors(params)).slice(INITIAL_COUNT),
  );
  // The lists contain the next free time of each doctor.
  useOnReturn(() => {
    firstQuery.refetch();
    othersQuery.refetch();
  });
  return {
    doctors: { ...firstQuery, data: firstQuery.data && getDoctors(firstQuery.data) },
    othersQuery,
    hasMore: total > INITIAL_COUNT,
    canShowAll,
    areAllShown,
    toggleAll: () => setIsExpanded(!isExpanded),
    count: firstQuery.data?.resultSize ?? speciality?.doctorCount ?? 0,
    speciality,
    setSpeciality,
  };
}

export type ClinicDoctorList = ReturnType<typeof useClinicDoctors>;
