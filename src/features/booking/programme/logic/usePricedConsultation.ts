import type { Appointment } from 'fhir/r4';
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { PAYER_TYPE } from '@/base/constants/payments';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { accountHolder } from '@/base/store/patient';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import type { InsuranceEntry } from '../../shared/choice';
import { cardForNow, toCards } from '../../shared/insurance';
import { buildPreBooking } from '../../shared/preBooking';
import { proposedBy } from '../../shared/soonestVisit';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { doctorsIn, type ProgrammeParams } from './params';

interface Told {
  onPriced: (charges: Appointment) => void;
  onRefused: (error: unknown) => void;
}

/** The doctor who is free next, the member's insurance cards for this doctor, and the price. */
export function usePricedConsultation(params: ProgrammeParams, { onPriced, onRefused }: Told) {
  const { lat, long: lon } = useDistanceOrigin();
  const patient = useSelector(accountHolder);
  const profile = patient && { resource: patient };
  const status = getExtension(patient?.extension, 'status')?.toLowerCase();

  // Changing the round reads everything again. In the first one the doctor may come from the previous screen.
  const [round, setRound] = useState(0);
  const [handed] = useState(() => doctorsIn(params));
  const isHanded = !!handed && !round;
  const search = useQuery(
    isHanded ? null : { round, wanted: { lat, lon, kycVerified: status === USER_PROFILE_STATUS.VERIFIED } },
    ({ wanted }) => sendRequest(getInstantGpDoctor, { params: wanted, showLoader: false }),
  );
  const visit = proposedBy(isHanded ? { data: [...handed] } : (search.data ?? {}))?.visit;

  const ofDoctor = visit && {
    patient: patient?.id,
    practitioner: visit.doctor.id,
    appointmentMode: 'Online' as const,
    facilityId: visit.clinic.qmxId,
  };
  const cards = useQuery(ofDoctor && patient ? { round, ofDoctor } : null, async wanted =>
    toCards(
      (await sendRequest(getPatientsAllInsurance, { params: wanted.ofDoctor, showLoader: false })).entry,
    ),
  );
  const [chosen, setChosen] = useState<InsuranceEntry>();
  const [isReferral, setIsReferral] = useState(false);
  const card = chosen ?? cardForNow(cards.data ?? []);
  const isCovered = getExtension(card?.resource.extension, 'isInsuranceCovered') ?? false;

  /** The appointment that the next step has booked. Its price can't change. */
  const [held, hold] = useState<Appointment>();
  const latest = useRef<object>(undefined);
  const price = useQuery(
    visit && patient && cards.data && !held
      ? { round, slotId: visit.slot.slotId, insuranceId: card?.resource.id, isReferral }
      : null,
    async wanted => {
      latest.current = wanted;
      const question = buildPreBooking({
        ...visit!,
        patient: patient!,
        mode: visit!.mode.value,
        payerType: PAYER_TYPE.INSURANCE.key,
        insuranceCovered: isCovered,
        insuranceId: wanted.insuranceId,
        isReferral,
        hisSystem: visit!.clinic.hisSystem,
        isInstantGPAppointment: true,
      });
      try {
        const charges = await sendRequest(getPreBookCharges, { params: question, showLoader: false });
        if (latest.current === wanted) onPriced(charges);
        return charges;
      } catch (error) {
        if (latest.current === wanted) onRefused(error);
        throw error;
      }
    },
  );

  return {
    profile,
    visit,
    cards: cards.data ?? [],
    card,
    isCovered,
    isReferral,
    held,
    hold,
    charges: held ?? price.data,
    /** The data without which the screen can't be shown. */
    basics: {
      data: search.data || isHanded ? (visit ? cards.data && { visit } : {}) : undefined,
      error: search.error ?? cards.error,
      isLoading: search.isLoading || cards.isLoading,
    },
    price,
    isFirstRound: !round,
    beginAnew: () => setRound(count => count + 1),
    haveReferral: () => setIsReferral(true),
    chooseCard(wanted: InsuranceEntry) {
      setIsReferral(false);
      setChosen(wanted);
    },
  };
}
