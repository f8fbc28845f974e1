import type { Patient } from 'fhir/r4';
import { useEffect } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import {
  getFacilityInsuranceMapping,
  getPatientsAllInsurance,
  type InsuranceQuery,
} from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { markAsInsuranceError } from '../shared/bookingFailure';
import { getVisitCover, getCoverageParams, toCards } from '../shared/insurance';
import type { Mode } from '../shared/modes';

interface Visit {
  doctor: CmsDoctorAttributes;
  mode: Mode;
  clinic?: DoctorFacility;
  /** Undefined for guests. */
  patient?: Patient;
  /** The booking continues automatically, and then reports an error of the cards itself. */
  continuesAutomatically?: boolean;
}

async function readCards(params: InsuranceQuery, showLoader = false) {
  return toCards((await sendRequest(getPatientsAllInsurance, { params, showLoader })).entry);
}

/** The patient's insurance cards for this doctor, and the clinics where they pay. */
export function useInsurance({ doctor, mode, clinic, patient, continuesAutomatically }: Visit) {
  const cardsQuery = patient?.id
    ? {
        patient: patient.id,
        practitioner: doctor.id,
        appointmentMode: mode.value,
        facilityId: clinic?.qmxId,
      }
    : null;
  const cards = useQuery(cardsQuery, params => readCards(params));
  const covers = useQuery(
    patient?.id ? getCoverageParams({ patient, doctor, mode }) : null,
    async params => (await sendRequest(getFacilityInsuranceMapping, { params })).data?.insuranceMapping ?? [],
  );
  // New cards can be added on the checkout, which opens on top of this screen.
  useOnReturn(() => {
    cards.refetch();
    covers.refetch();
  });
  useEffect(() => {
    if (cards.error && !continuesAutomatically) errorToast(cards.error);
  }, [cards.error]);

  const cardList = cards.data ?? [];
  const knownCovers = covers.data ?? (covers.error ? undefined : []);
  return {
    cards: cardList,
    isKnown: !cards.isFetching && !covers.isFetching,
    /** Which card pays for a visit at this clinic and time. */
    getCover: (clinicAndStart: Parameters<typeof getVisitCover>[2], fromCards = cardList) =>
      getVisitCover(fromCards, knownCovers, clinicAndStart),
    /** The cards. If they haven't been read yet, this requests them again, and rejects if that fails. */
    async requireCards() {
      if (cards.data || !cardsQuery) return cardList;
      // The user waits for this after a press, so the loader is shown.
      return readCards(cardsQuery, true).catch(error => Promise.reject(markAsInsuranceError(error)));
    },
  };
}
