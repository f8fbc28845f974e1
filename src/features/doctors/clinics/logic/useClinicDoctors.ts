import { useState } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { DoctorSearchQueryKeys } from '@/base/constants/doctors';
import { getDoctorListFacility } from '../../data/doctors';
import type { DoctorList, SpecialityItem } from '../../data/types';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';

const { FACILITY, SPECIALISATION } = DoctorSearchQueryKeys;

/** How many doctors show before somebody asks for all. */
const FIRST = 2;

const doctorsOf = ({ data }: DoctorList) => (Array.isArray(data) ? data : []);

/**
 * The doctors of a clinic, or of one of its specialities: first only `FIRST` of them, and the others once they are
 * wanted.
 */
export function useClinicDoctors(facilityName: string) {
  const { lat, long } = useDistanceOrigin();
  const [speciality, setSpeciality] = useState<SpecialityItem>();
  const [isWhole, setIsWhole] = useState(false);
  const ofSpeciality = speciality ? `:${SPECIALISATION}${encodeURIComponent(speciality.name)}` : '';
  const q = FACILITY + encodeURIComponent(facilityName) + ofSpeciality;
  const wanted = { lat, lon: long, includeFacets: true, pageSize: FIRST, q };
  const read = (params: typeof wanted) => sendRequest(getDoctorListFacility, { params });
  const doctors = useQuery(wanted, read);
  const total = doctors.data?.totalSearchHits ?? 0;
  const others = useQuery(isWhole && total > FIRST ? { ...wanted, pageSize: total } : null, async params =>
    doctorsOf(await read(params)).slice(FIRST),
  );
  // They say when each is free next.
  useOnReturn(() => {
    doctors.refetch();
    others.refetch();
  });
  return {
    doctors: { ...doctors, data: doctors.data && doctorsOf(doctors.data) },
    others,
    hasOthers: total > FIRST,
    isWhole,
    flipWhole: () => setIsWhole(!isWhole),
    count: doctors.data?.resultSize ?? speciality?.doctorCount ?? 0,
    speciality,
    setSpeciality,
  };
}

export type ClinicDoctorList = ReturnType<typeof useClinicDoctors>;
