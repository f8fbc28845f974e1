import { useState } from 'react';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { DoctorSearchQueryKeys } from '@/base/constants/doctors';
import { getDoctorListFacility } from '../../data/doctors';
import type { SpecialityItem } from '../../data/types';
import { usePlace } from '@/features/places/shared/usePlace';

const { FACILITY, SPECIALISATION } = DoctorSearchQueryKeys;

/** The first doctors of a clinic, and how many there are; of one speciality once it is chosen. */
export function useClinicDoctors(facilityName: string) {
  const { lat, long } = usePlace();
  const [speciality, setSpeciality] = useState<SpecialityItem>();
  const ofSpeciality = speciality ? `:${SPECIALISATION}${encodeURIComponent(speciality.name)}` : '';
  const q = FACILITY + encodeURIComponent(facilityName) + ofSpeciality;
  const doctors = useRead({ lat, lon: long, includeFacets: true, pageSize: 2, q }, params =>
    ask(getDoctorListFacility, { params }),
  );
  const count = doctors.data?.resultSize ?? speciality?.doctorCount ?? 0;
  return { doctors, count, speciality, setSpeciality };
}
