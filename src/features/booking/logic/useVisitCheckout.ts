import { StackActions, useNavigation } from '@react-navigation/native';
import type { Appointment, Patient } from 'fhir/r4';
import { useState } from 'react';
import { handleErrorMessage } from '@/base/helpers/errors';
import { getExtension } from '@/base/helpers/fhir';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { bookingFailure, type BookingFailure } from '../shared/bookingFailure';
import type { BookableVisit } from '../shared/soonestVisit';
import { reportRefusedBooking, pendingFeesGAEvent, type RefusalSource } from './bookingEvents';
import { openOwnVisit, isVisitAt, explainRefusal } from './ownVisit';
import { priceVisit, type PatientAnswers } from './priceVisit';
import { showSlotTakenMessage } from './showSlotTakenMessage';

/** The differences between the screens that book a doctor's next free time directly. */
export interface DirectBookingVariant {
  checkout: 'QuickBookingCheckoutNewFlow' | 'DodCheckout';
  isInstantGP?: boolean;
  refusalSource: RefusalSource;
  onPriced?: (visit: BookableVisit, appointment: Appointment) => void;
}

interface Options {
  profile?: { resource: Patient };
  /** Changes the patient on the screen, also when the user changes the patient on the checkout. */
  choose: (patient: Patient) => void;
  /** Called when somebody else has booked the time. */
  onTaken: () => void;
  /** Called when another family member has an appointment at this time. The screen shows the error. */
  onFamilyConflict?: () => void;
}

/** Opens the checkout for a doctor's next free time, without further choices. */
export function useVisitCheckout(
  variant: DirectBookingVariant,
  { profile, choose, onTaken, onFamilyConflict }: Options,
) {
  const navigation = useNavigation();
  const onPatient = useScreenCallback('patient', choose);
  const [refused, setRefused] = useState<{
    visit: BookableVisit;
    answers?: PatientAnswers;
    failure: BookingFailure;
  }>();

  async function handleRefusal(visit: BookableVisit, answers: PatientAnswers | undefined, error: unknown) {
    const isSameVisit = isVisitAt(visit.doctor.id, visit.slot.startTime);
    const { ownVisit, failure } = await explainRefusal(error, profile!.resource.id!, isSameVisit);
    if (ownVisit) return void (navigation.isFocused() && openOwnVisit(ownVisit));
    if (failure?.kind !== 'appointment' && !failure?.isUnreported)
      reportRefusedBooking(
        visit,
        failure?.message ?? handleErrorMessage(error as object),
        variant.refusalSource,
      );
    if (!failure) return errorToast(error);
    if (failure.kind !== 'slot') {
      setRefused({ visit, answers, failure });
      if (bookingFailure(error)?.kind === 'slot') onFamilyConflict?.();
      return;
    }
    showSlotTakenMessage(failure.message);
    onTaken();
  }

  const mutation = useMutation(async (visit: BookableVisit, answers?: PatientAnswers) => {
    if (!profile || !navigation.isFocused()) return;
    setRefused(undefined);
    try {
      const params = await priceVisit(visit, { ...answers, profile, isInstantGP: variant.isInstantGP });
      // If the user has left the screen meanwhile, the checkout doesn't open.
      if (!navigation.isFocused()) return;
      variant.onPriced?.(visit, params.appointmentData);
      if (getExtension(params.appointmentData.extension, 'paymentAmount') === '-')
        pendingFeesGAEvent(params.appointmentData);
      navigation.dispatch(StackActions.push(variant.checkout, { ...params, onPatient }));
    } catch (error) {
      await handleRefusal(visit, answers, error);
    }
  });
  const retryWith = (newAnswers: PatientAnswers) => () =>
    refused && void mutation.mutateAsync(refused.visit, { ...refused.answers, ...newAnswers });

  return {
    open: (visit: BookableVisit, answers?: PatientAnswers) => mutation.mutateAsync(visit, answers),
    isOpening: mutation.isPending,
    mode: refused?.visit.mode,
    failure: refused?.failure,
    closeFailure: () => setRefused(undefined),
    retry: retryWith({}),
    continueWithReferral: retryWith({ isReferral: true }),
    payThemselves: retryWith({ paysThemselves: true }),
  };
}
