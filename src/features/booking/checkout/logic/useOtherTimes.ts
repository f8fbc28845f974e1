import type { Patient } from 'fhir/r4';
import { getFacilityInsuranceMapping } from '@/features/payment/data/insurance';
import { checkInsuranceCoverage } from '../../shared/insurance';
import { askedMode, type Mode } from '../../shared/modes';
import { partsOfDay, toSlotItem } from '../../shared/slotItems';
import { useFreeTimes } from '../../shared/useFreeTimes';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';

interface Visit {
  doctor: CmsDoctorAttributes;
  clinic?: DoctorFacility;
  mode: Mode;
  patient: Patient;
  /** Whether to mark the times that the insurance pays for. */
  isInsured: boolean;
  /** The day of the lost time. */
  near?: string;
}

/** Other free times of the same doctor. */
export function useOtherTimes({ doctor, clinic, mode, patient, isInsured, near }: Visit) {
  const { slots, days, ...times } = useFreeTimes({ clinic, mode, patient, near });
  const covers = useRead(
    isInsured
      ? {
          userId: patient.id!,
          facilityIds: (doctor.facilityList ?? []).map(({ facilityId }) => facilityId),
          consultationType: askedMode(mode),
          doctorId: doctor.id ?? '',
        }
      : null,
    async params => (await ask(getFacilityInsuranceMapping, { params })).data?.insuranceMapping ?? [],
  );
  const first = days.findIndex(({ slotCount }) => slotCount);
  return {
    ...times,
    days: first < 0 ? [] : days.slice(first),
    groups: partsOfDay(
      (slots ?? []).map(slot =>
        toSlotItem(slot, mode, checkInsuranceCoverage(covers.data ?? [], slot.facilityRegistrationNumber)),
      ),
    ),
  };
}
