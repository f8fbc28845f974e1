import type { Appointment } from 'fhir/r4';
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { PAYER_TYPE } from '@/base/constants/payments';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { accountHolder } from '@/base/store/patient';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { feeOf } from '../../checkout/logic/fee';
import type { InsuranceEntry } from '../../shared/choice';
import { getInstantVisitCard, toCards } from '../../shared/insurance';
import { buildPreBooking } from '../../shared/preBooking';
import { findProposedDoctor } from '../../shared/soonestVisit';
import { getPassedDoctors, type ProgrammeParams } from './params';

interface Callbacks {
  onPriced: (charges: Appointment) => void;
  onRefused: (error: unknown) => void;
}

/** The doctor who is free next, the member's insurance cards for this doctor, and the price. */
export function usePricedConsultation(params: ProgrammeParams, { onPriced, onRefused }: Callbacks) {
  const { lat, long: lon } = useDistanceOrigin();
  const patient = useSelector(accountHolder);
  const profile = patient && { resource: patient };
  const status = getExtension(patient?.extension, 'status')?.toLowerCase();

  // A new round reads everything again. In the first round, the doctor may come from the previous screen.
  const [round, setRound] = useState(0);
  const [passedDoctors] = useState(() => getPassedDoctors(params));
  const hasPassedDoctors = !!passedDoctors && !round;
  const search = useQuery(
    hasPassedDoctors
      ? null
      : { round, location: { lat, lon, kycVerified: status === USER_PROFILE_STATUS.VERIFIED } },
    ({ location }) => sendRequest(getInstantGpDoctor, { params: location, showLoader: false }),
  );
  const visit = findProposedDoctor(
    hasPassedDoctors ? { data: [...passedDoctors] } : (search.data ?? {}),
  )?.visit;

  const cardsQuery = visit && {
    patient: patient?.id,
    practitioner: visit.doctor.id,
    appointmentMode: 'Online' as const,
    facilityId: visit.clinic.qmxId,
  };
  const cards = useQuery(cardsQuery && patient ? { round, ofDoctor: cardsQuery } : null, async query =>
    toCards(
      (await sendRequest(getPatientsAllInsurance, { params: query.ofDoctor, showLoader: false })).entry,
    ),
  );
  const [chosenCard, setChosenCard] = useState<InsuranceEntry>();
  const [isReferral, setIsReferral] = useState(false);
  const card = chosenCard ?? getInstantVisitCard(cards.data ?? []);
  const isCovered = getExtension(card?.resource.extension, 'isInsuranceCovered') ?? false;

  /** The appointment that the second step has booked. Its price can't change. */
  const [bookedAppointment, setBookedAppointment] = useState<Appointment>();
  const latestQuery = useRef<object>(undefined);
  const price = useQuery(
    visit && patient && cards.data && !bookedAppointment
      ? { round, slotId: visit.slot.slotId, insuranceId: card?.resource.id, isReferral }
      : null,
    async (query, last?: Appointment) => {
      latestQuery.current = query;
      const request = buildPreBooking({
        ...visit!,
        patient: patient!,
        mode: visit!.mode.value,
        payerType: PAYER_TYPE.INSURANCE.key,
        insuranceCovered: isCovered,
        insuranceId: query.insuranceId,
        isReferral,
        hisSystem: visit!.clinic.hisSystem,
        isInstantGPAppointment: true,
      });
      try {
        const charges = await sendRequest(getPreBookCharges, { params: request, showLoader: false });
        // A price that is still open isn't reported again.
        const isNew = !last || feeOf(charges) !== undefined;
        if (latestQuery.current === query && isNew) onPriced(charges);
        return charges;
      } catch (error) {
        if (last && isTransientError(error as ApiError)) return last;
        if (latestQuery.current === query) onRefused(error);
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
    bookedAppointment,
    setBookedAppointment,
    charges: bookedAppointment ?? price.data,
    /** The data without which the screen can't be shown. */
    basics: {
      data: search.data || hasPassedDoctors ? (visit ? cards.data && { visit } : {}) : undefined,
      error: search.error ?? cards.error,
      isFetching: search.isFetching || cards.isFetching,
    },
    price,
    isFirstRound: !round,
    restart: () => setRound(count => count + 1),
    haveReferral: () => setIsReferral(true),
    chooseCard(newCard: InsuranceEntry) {
      setIsReferral(false);
      setChosenCard(newCard);
    },
  };
}
