import type { Appointment } from 'fhir/r4';
import { useEffect, useState } from 'react';
import { analyticsDoctorAssigned } from '@/base/analytics/events/assignedDoctor';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension, toExtension } from '@/base/helpers/fhir';
import { openInHome } from '@/base/navigation/home';
import { doctorName } from '@/features/doctors/shared/doctorName';
import { useExchange } from '@/features/payment/shared/useExchange';
import { useRefund } from '@/features/payment/shared/useRefund';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { bookingFailure } from '../../shared/bookingFailure';
import type { SlotItem } from '../../shared/choice';
import { buildAppointment, getPositionExtensions } from '../../shared/preBooking';
import type { BookableVisit } from '../../shared/soonestVisit';
import { fetchNextDoctor } from './nextDoctor';
import type { ExpiredSlotParams } from './params';
import { visitAdapter } from './visitAdapter';
import { keptExtensionUrls, isInstantVisit, pickExtensions, participantsOf } from './visitRecord';

/** Creates the request for the same visit at another time. The earlier payment pays for it. */
function createRequestForQBAndRegularBooking(
  { appointmentData, paymentType }: ExpiredSlotParams,
  slot: SlotItem,
): Appointment {
  const { selectedResource } = slot;
  const { system } = getExtension(appointmentData.extension, 'hisSystem') ?? {};
  const request = buildAppointment(
    selectedResource,
    [],
    [
      ...pickExtensions(appointmentData, keptExtensionUrls),
      toExtension('hisSystem', { system: system, value: selectedResource.slotId }),
      toExtension('paymentChoice', paymentType),
      toExtension('appointmentCategory', 'regularBooking'),
      toExtension('appointmentId', appointmentData.id),
      toExtension('visitParticulars', 'Teleconsultation'),
      ...getPositionExtensions(),
    ],
  );
  const participant = participantsOf(appointmentData);
  return { ...request, participant, serviceCategory: [{ text: 'Follow-up' }] };
}

/** Creates the request for an instant visit with the doctor who is free now. */
function createRequestForInstaGP(
  params: ExpiredSlotParams,
  { doctor, clinic, slot }: BookableVisit,
): Appointment {
  const { appointmentData } = params;
  const patient = getParticipant(appointmentData, 'Patient');
  const people = [
    { ...patient, type: 'Patient' as const },
    { reference: doctor.id, display: doctorName(doctor), type: 'Practitioner' as const },
    { reference: clinic.hisId, display: clinic.facilityName, type: 'Location' as const },
  ];
  const request = buildAppointment(slot, people, [
    ...pickExtensions(appointmentData, keptExtensionUrls),
    toExtension('hisSystem', { system: clinic.hisSystem, value: slot.slotId }),
    toExtension('appointmentCategory', 'instantGP'),
    toExtension('paymentChoice', params.paymentType),
    toExtension('appointmentId', appointmentData.id),
    toExtension('visitParticulars', 'Teleconsultation'),
    toExtension('isInstantGPAppointment', true),
    ...getPositionExtensions(),
  ]);
  return { ...request, serviceCategory: [{ text: 'Follow-up' }] };
}

/** For a paid visit whose time somebody else has booked: the payment is used for another visit, or refunded. */
export function useExpiredSlot(params: ExpiredSlotParams) {
  const { appointmentData: paid, orderRef, ...booking } = params;
  const [slot, setSlot] = useState<SlotItem>();
  /** The number of newly chosen times that others have booked, too. Each change reads the free times again. */
  const [takenTimeCount, setTakenTimeCount] = useState(0);
  const [isTimeLacking, setIsTimeLacking] = useState(false);
  const isInstant = params.isInstantGP ?? isInstantVisit(paid);
  const nextDoctor = useQuery(isInstant ? paid.id : null, async () => ({
    proposed: await fetchNextDoctor(params),
  }));
  const proposed = nextDoctor.data?.proposed;
  useEffect(() => {
    if (proposed) analyticsDoctorAssigned({ ...proposed.doctor, startTime: proposed.visit.slot.startTime });
  }, [proposed]);

  const openConfirmation = (appointmentData: Appointment, end: 'paid' | 'refunded') =>
    openInHome('BookingConfirmationScreen', { ...booking, appointmentData, end });

  const exchange = useExchange(
    visitAdapter,
    { appointment: paid, booking },
    { reference: orderRef, method: params.paymentType },
  );
  /** Returns whether the request has created a visit, or may have created one. */
  async function book(request: object) {
    try {
      openConfirmation((await exchange.placeOrder(request)).appointment, 'paid');
      return true;
    } catch (error) {
      errorToast(error);
      if (bookingFailure(error)?.kind === 'slot') {
        setSlot(undefined);
        setTakenTimeCount(count => count + 1);
      }
      return isTransientError(error as ApiError);
    }
  }
  async function rebook() {
    const unanswered = exchange.getUnansweredRequest();
    if (unanswered && (await book(unanswered))) return;
    if (isInstant ? !proposed : !slot) return setIsTimeLacking(!isInstant);
    const request = isInstant
      ? createRequestForInstaGP(params, proposed!.visit)
      : createRequestForQBAndRegularBooking(params, slot!);
    // This doctor may no longer be free either, so find the next one.
    if (!(await book(request)) && isInstant) nextDoctor.refetch();
  }

  const refund = useRefund(visitAdapter, paid.id, () => openConfirmation(paid, 'refunded'));
  const rebooking = useMutation(rebook, 'covering');
  return {
    isInstant,
    next: nextDoctor,
    slot,
    takenTimeCount,
    choose(newSlot?: SlotItem) {
      setSlot(newSlot);
      setIsTimeLacking(false);
    },
    isTimeLacking,
    // Only one of the two can run at a time.
    isPending: rebooking.isPending || refund.isPending,
    rebook: () => void rebooking.mutateAsync(),
    refund,
  };
}
