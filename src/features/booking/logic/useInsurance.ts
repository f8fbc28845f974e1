import { useEffect } from 'react';
import type { Patient } from 'fhir/r4';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import {
  getFacilityInsuranceMapping,
  getPatientsAllInsurance,
  type InsuranceQuery,
} from '@/features/payment/data/insurance';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { unreadCards } from '../shared/bookingFailure';
import { coverAt, coverQuestion, toCards } from '../shared/insurance';
import type { Mode } from '../shared/modes';

interface Visit {
  doctor: CmsDoctorAttributes;
  mode: Mode;
  clinic?: DoctorFacility;
  /** A guest has none. */
  patient?: Patient;
  /** Whoever goes on at once reads there that the cards are missing. */
  goesOn?: boolean;
}

async function readCards(params: InsuranceQuery, showLoader = false) {
  return toCards((await sendRequest(getPatientsAllInsurance, { params, showLoader })).entry);
}

/** The patient's insurance cards for this doctor, and the clinics where they pay. */
export function useInsurance({ doctor, mode, clinic, patient, goesOn }: Visit) {
  const ofPatient = patient?.id
    ? {
        patient: patient.id,
        practitioner: doctor.id,
        appointmentMode: mode.value,
        facilityId: clinic?.qmxId,
      }
    : null;
  const cards = useQuery(ofPatient, wanted => readCards(wanted));
  const covers = useQuery(
    patient?.id ? coverQuestion({ patient, doctor, mode }) : null,
    async params => (await sendRequest(getFacilityInsuranceMapping, { params })).data?.insuranceMapping ?? [],
  );
  // New cards can be added on the checkout, which opens on top of this screen.
  useOnReturn(() => {
    cards.refetch();
    covers.refetch();
  });
  useEffect(() => {
    if (cards.error && !goesOn) errorToast(cards.error);
  }, [cards.error]);

  const list = cards.data ?? [];
  const known = covers.data ?? (covers.error ? undefined : []);
  return {
    cards: list,
    isKnown: !cards.isLoading && !covers.isLoading,
    /** Who pays for a visit at this clinic and time. */
    at: (place: Parameters<typeof coverAt>[2], among = list) => coverAt(among, known, place),
    /** The cards. If they haven't been read, it asks for them once more. */
    async makeSure() {
      if (cards.data || !ofPatient) return list;
      // Somebody has pressed for it, and changes nothing meanwhile.
      return readCards(ofPatient, true).catch(error => Promise.reject(unreadCards(error)));
    },
  };
}
