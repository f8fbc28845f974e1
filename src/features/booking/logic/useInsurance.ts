import { useEffect } from 'react';
import type { Patient } from 'fhir/r4';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getFacilityInsuranceMapping, getPatientsAllInsurance } from '@/features/payment/data/insurance';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import { errorToast } from '@/server/network/toasts';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { cardAt, checkInsuranceCoverage, toCards } from '../shared/insurance';
import { askedMode, type Mode } from '../shared/modes';

interface Visit {
  doctor: CmsDoctorAttributes;
  mode: Mode;
  clinic?: DoctorFacility;
  /** A guest has none. */
  patient?: Patient;
}

/**
 * The patient's insurance cards for this doctor, and the clinics where they pay. If they can't be read, the patient
 * pays.
 */
export function useInsurance({ doctor, mode, clinic, patient }: Visit) {
  const cards = useRead(
    patient?.id
      ? {
          patient: patient.id,
          practitioner: doctor.id,
          appointmentMode: mode.value,
          facilityId: clinic?.qmxId,
        }
      : null,
    async params => toCards((await ask(getPatientsAllInsurance, { params })).entry),
  );
  const covers = useRead(
    patient?.id
      ? {
          userId: patient.id,
          facilityIds: (doctor.facilityList ?? []).map(({ facilityId }) => facilityId),
          consultationType: askedMode(mode),
          doctorId: doctor.id ?? '',
        }
      : null,
    async params => (await ask(getFacilityInsuranceMapping, { params })).data?.insuranceMapping ?? [],
  );
  // New cards can be added on the checkout, which opens on top of this screen.
  useOnReturn(() => {
    cards.readAgain();
    covers.readAgain();
  });
  useEffect(() => {
    if (cards.error) errorToast(cards.error);
  }, [cards.error]);

  const list = cards.data ?? [];
  return {
    cards: list,
    cardAt: (facilityId?: string) => cardAt(list, covers.data ?? [], facilityId),
    isKnown: !cards.isLoading && !covers.isLoading,
    covers: (facilityId?: string) => checkInsuranceCoverage(covers.data ?? [], facilityId),
  };
}
