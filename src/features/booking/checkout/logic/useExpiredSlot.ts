import type { Appointment } from 'fhir/r4';
import { doctorIsAssigned } from '@/base/analytics/events/assignedDoctor';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension, toExtension } from '@/base/helpers/fhir';
import { openInHome } from '@/base/navigation/home';
import { useEffect, useState } from 'react';
import { useRefund } from '@/features/payment/shared/useRefund';
import { useExchange } from '@/features/payment/shared/useExchange';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { doctorName } from '@/features/doctors/shared/doctorName';
import { bookingFailure } from '../../shared/bookingFailure';
import type { SlotItem } from '../../shared/choice';
import type { FreeVisit as VisitNow } from '../../shared/soonestVisit';
import { appointmentAt, position } from '../../shared/preBooking';
import { askNextDoctor } from './nextDoctor';
import type { ExpiredSlotParams } from './params';
import { bookingFacts, isDoctorNow, keptOf, participantsOf } from './record';
import { visits } from './visits';

/** The request for the same visit at another time. The earlier payment pays for it. */
function createRequestForQBAndRegularBooking(
  { appointmentData, paymentType }: ExpiredSlotParams,
  slot: SlotItem,
): Appointment {
  const { selectedResource } = slot;
  const { system } = getExtension(appointmentData.extension, 'hisSystem') ?? {};
  const request = appointmentAt(
    selectedResource,
    [],
    [
      ...keptOf(appointmentData, bookingFacts),
      toExtension('hisSystem', { system: system, value: selectedResource.slotId }),
      toExtension('paymentChoice', paymentType),
      toExtension('appointmentCategory', 'regularBooking'),
      toExtension('appointmentId', appointmentData.id),
      toExtension('visitParticulars', 'Teleconsultation'),
      ...position(),
    ],
  );
  const participant = participantsOf(appointmentData);
  return { ...request, participant, serviceCategory: [{ text: 'Follow-up' }] };
}

/** Likewise, for an instant visit with the doctor who is free now. */
function createRequestForInstaGP(params: ExpiredSlotParams, { doctor, clinic, slot }: VisitNow): Appointment {
  const { appointmentData } = params;
  const patient = getParticipant(appointmentData, 'Patient');
  const people = [
    { ...patient, type: 'Patient' as const },
    { reference: doctor.id, display: doctorName(doctor), type: 'Practitioner' as const },
    { reference: clinic.hisId, display: clinic.facilityName, type: 'Location' as const },
  ];
  const request = appointmentAt(slot, people, [
    ...keptOf(appointmentData, bookingFacts),
    toExtension('hisSystem', { system: clinic.hisSystem, value: slot.slotId }),
    toExtension('appointmentCategory', 'instantGP'),
    toExtension('paymentChoice', params.paymentType),
    toExtension('appointmentId', appointmentData.id),
    toExtension('visitParticulars', 'Teleconsultation'),
    toExtension('isInstantGPAppointment', true),
    ...position(),
  ]);
  return { ...request, serviceCategory: [{ text: 'Follow-up' }] };
}

/** For a paid visit whose time was taken: the money pays for another visit, or goes back. */
export function useExpiredSlot(params: ExpiredSlotParams) {
  const { appointmentData: paid, orderRef, ...booking } = params;
  const [slot, setSlot] = useState<SlotItem>();
  /** How many others were taken too. With each the free ones are read anew. */
  const [lostTimes, setLostTimes] = useState(0);
  const [isTimeLacking, setIsTimeLacking] = useState(false);
  const isInstant = params.isInstantGP ?? isDoctorNow(paid);
  const next = useQuery(isInstant ? paid.id : null, async () => ({
    proposed: await askNextDoctor(params),
  }));
  const proposed = next.data?.proposed;
  useEffect(() => {
    if (proposed) doctorIsAssigned({ ...proposed.doctor, startTime: proposed.visit.slot.startTime });
  }, [proposed]);

  const openConfirmation = (appointmentData: Appointment, end: 'paid' | 'returned') =>
    openInHome('BookingConfirmationScreen', { ...booking, appointmentData, end });

  const instead = useExchange(
    visits,
    { appointment: paid, booking },
    { reference: orderRef, method: params.paymentType },
  );
  /** Returns whether the request has brought a visit, or may have. */
  async function book(wanted: object) {
    try {
      openConfirmation((await instead.placeOrder(wanted)).appointment, 'paid');
      return true;
    } catch (error) {
      errorToast(error);
      if (bookingFailure(error)?.kind === 'slot') {
        setSlot(undefined);
        setLostTimes(count => count + 1);
      }
      return isTransientError(error as ApiError);
    }
  }
  async function rebook() {
    const unanswered = instead.getUnansweredRequest();
    if (unanswered && (await book(unanswered))) return;
    if (isInstant ? !proposed : !slot) return setIsTimeLacking(!isInstant);
    const wanted = isInstant
      ? createRequestForInstaGP(params, proposed!.visit)
      : createRequestForQBAndRegularBooking(params, slot!);
    // This doctor may be taken too, so ask for the next.
    if (!(await book(wanted)) && isInstant) next.refetch();
  }

  const refund = useRefund(visits, paid.id, () => openConfirmation(paid, 'returned'));
  const moving = useMutation(rebook, 'covering');
  return {
    isInstant,
    next,
    slot,
    lostTimes,
    choose(chosen?: SlotItem) {
      setSlot(chosen);
      setIsTimeLacking(false);
    },
    isTimeLacking,
    // Only one of the two can run at a time.
    isPending: moving.isPending || refund.isPending,
    rebook: () => void moving.mutate(),
    refund,
  };
}
