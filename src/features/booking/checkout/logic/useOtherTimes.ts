import type { Patient } from 'fhir/r4';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import { getFacilityInsuranceMapping } from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import type { InsuranceEntry } from '../../shared/choice';
import { getVisitCover, getCoverageParams } from '../../shared/insurance';
import type { Mode } from '../../shared/modes';
import { partsOfDay, clinicAndStart, toSlotItem } from '../../shared/slotItems';
import { useFreeTimes } from '../../shared/useFreeTimes';

interface Visit {
  doctor: CmsDoctorAttributes;
  clinic?: DoctorFacility;
  mode: Mode;
  patient: Patient;
  /** The patient's insurance cards. Times for which a card pays are marked. */
  cards: readonly InsuranceEntry[];
  /** The day to show first: that of the time that was taken. */
  preferredDate?: string;
}

/** Other free times of the same doctor. */
export function useOtherTimes({ doctor, clinic, mode, patient, cards, preferredDate }: Visit) {
  const { slots, days, ...times } = useFreeTimes({
    // A doctor without a page has no id here. A search without this id could find other doctors' times.
    clinic: clinic?.doctorHisId ? clinic : undefined,
    mode,
    patient,
    preferredDate,
  });
  const covers = useQuery(
    cards.length ? getCoverageParams({ patient, doctor, mode }) : null,
    async params => (await sendRequest(getFacilityInsuranceMapping, { params })).data?.insuranceMapping ?? [],
  );
  const firstFreeDay = days.findIndex(({ slotCount }) => slotCount);
  return {
    ...times,
    days: firstFreeDay < 0 ? [] : days.slice(firstFreeDay),
    groups: partsOfDay(
      (slots ?? []).map(slot =>
        toSlotItem(slot, mode, getVisitCover(cards, covers.data ?? [], clinicAndStart(slot)).isCovered),
      ),
    ),
  };
}
