import { StackActions, useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useEffect, useRef, useState } from 'react';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { handleErrorMessage } from '@/base/helpers/errors';
import { getExtension } from '@/base/helpers/fhir';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import type { BookingFailure } from '../shared/bookingFailure';
import { forgetPausedBooking, pauseBooking } from '../shared/pausedBooking';
import {
  followUpSource,
  reportRefusedBooking,
  gaEventBeginCheckout,
  reportFollowUp,
  reportSignIn,
} from './bookingEvents';
import { openOwnVisit, isVisitAt, explainRefusal } from './ownVisit';
import { priceVisit, type PatientAnswers } from './priceVisit';
import { showSlotTakenMessage } from './showSlotTakenMessage';
import type { Booking } from './useBooking';
import { useGuestReturn } from './useGuestReturn';

interface Options {
  /** The guest has made the choice before the sign-in. */
  isResumed?: boolean;
  /**
   * The hospital has refused that choice in the meantime, so the booking continues only when the user presses the
   * button.
   */
  isRefused?: boolean;
  /** The appointment whose follow-up is booked. */
  followUpOf?: Appointment;
}

/** Continues from the chosen time to the checkout: guests sign in first, then the price is requested. */
export function useContinueBooking(
  booking: Booking,
  { isResumed = false, isRefused = false, followUpOf }: Options = {},
) {
  const navigation = useNavigation();
  const { reportedVisit, doctor, person, insurance, chosenTime, mode, bookedClinic } = booking;
  // An error belongs to one time. It is hidden when the user chooses another time.
  const startTime = chosenTime?.slotData.selectedResource.startTime;
  const [refused, setRefused] = useState<{ startTime?: string; failure: BookingFailure }>();
  const failure = refused?.startTime === startTime ? refused?.failure : undefined;
  /** What the patient has answered after an error. It is valid only for that time, until the checkout opens. */
  const [answerState, setAnswerState] = useState<{ startTime?: string; answers: PatientAnswers }>();
  const answers = answerState?.startTime === startTime ? answerState?.answers : undefined;
  function closeFailure() {
    setRefused(undefined);
    setAnswerState(undefined);
  }

  async function handleRefusal(error: unknown) {
    const patientId = person.profile!.resource.id!;
    const { ownVisit, failure: refusal } = await explainRefusal(
      error,
      patientId,
      isVisitAt(doctor.id, startTime!),
    );
    if (ownVisit) return void (navigation.isFocused() && openOwnVisit(ownVisit));
    if (refusal?.kind !== 'appointment' && !refusal?.isUnreported) {
      const message = refusal?.message ?? handleErrorMessage(error as object);
      reportRefusedBooking(reportedVisit, message, followUpOf && followUpSource);
    }
    if (!refusal) return errorToast(error);
    if (refusal.kind !== 'slot') return setRefused({ startTime, failure: refusal });
    showSlotTakenMessage(refusal.message);
    booking.drop();
    booking.times.refetch();
  }

  async function signIn() {
    pauseBooking({
      doctorId: doctor.id!,
      doctorDetails: doctor,
      slotData: chosenTime,
      cachedSlotArray: booking.choices,
    });
    reportSignIn(reportedVisit);
    await signInWithBiometrics({
      navigation,
      referrerPage: GA_EVENT_SCREEN_NAMES.DOCTOR_DETAILS,
      isFromBooking: true,
      isReported: true,
    });
  }

  async function openCheckout({ isReferral = false, paysThemselves = false }: PatientAnswers) {
    const { profile } = person;
    // Ignore a second press while the checkout is opening.
    if (!chosenTime || !profile || !navigation.isFocused()) return;
    // A time from the doctor's card has no id until the times of that day are read.
    if (!chosenTime.slotData.selectedResource.slotId) return booking.times.showDay(chosenTime.date);
    if (!bookedClinic) return errorMessageToast(getLocalizedText('Button.alertMsg'));
    try {
      const insuranceCover = paysThemselves ? booking.insurance : await booking.requireInsurance();
      const params = await priceVisit(
        { doctor, clinic: bookedClinic, slot: chosenTime.slotData.selectedResource, mode },
        {
          profile,
          isInstantGP: getExtension(followUpOf?.extension, 'isInstantGPAppointment'),
          isFollowUp: !!followUpOf,
          isReferral,
          paysThemselves,
          // The same insurance card pays for a follow-up, if the patient still has it.
          cardId: getExtension(followUpOf?.extension, 'insuranceId'),
          // The service expects the system of the first clinic, even if another one is chosen.
          hisSystem:
            getExtension(followUpOf?.extension, 'hisSystem')?.system ?? doctor.facilityList?.[0]?.hisSystem,
        },
        insuranceCover,
      );
      // If the user has left the screen meanwhile, the checkout doesn't open.
      if (!navigation.isFocused()) return;
      if (followUpOf) reportFollowUp(reportedVisit);
      gaEventBeginCheckout(reportedVisit, chosenTime, params.appointmentData, insuranceCover.isCovered);
      setAnswerState(undefined);
      navigation.dispatch(
        StackActions.push('RegularBookingCheckout', {
          ...params,
          ...(followUpOf && { isFollowUp: true, followupDate: followUpOf.start }),
        }),
      );
    } catch (error) {
      await handleRefusal(error);
    }
  }

  const mutation = useMutation((currentAnswers: PatientAnswers) =>
    person.isGuest ? signIn() : openCheckout(currentAnswers),
  );
  const continueWith = (newAnswers: PatientAnswers) => () => {
    setRefused(undefined);
    setAnswerState({ startTime, answers: { ...answers, ...newAnswers } });
    void mutation.mutateAsync({ ...answers, ...newAnswers });
  };
  const continueBooking = continueWith({});
  const isReady =
    !!chosenTime?.slotData.selectedResource.slotId ||
    (!!chosenTime && booking.times.date !== chosenTime.date);
  const canContinue =
    isReady && !person.obstacle && !person.needsCompleting && insurance.isKnown && !mutation.isPending;

  // After a guest's sign-in the booking continues without a press, if the chosen time is still free. This happens only
  // once.
  const hasAutoContinued = useRef(!isResumed || isRefused);
  useEffect(() => {
    if (isResumed) forgetPausedBooking();
  }, []);
  useGuestReturn(forgetPausedBooking);
  const isLoaded = !!booking.slots && insurance.isKnown;
  useEffect(() => {
    if (!isLoaded || hasAutoContinued.current) return;
    hasAutoContinued.current = true;
    if (canContinue && booking.isChosenFree) continueBooking();
  }, [isLoaded]);

  return {
    canContinue,
    continueBooking,
    failure,
    closeFailure,
    retry: continueBooking,
    /** Call this when the insurance needs a referral and the patient has one. */
    continueWithReferral: continueWith({ isReferral: true }),
    payThemselves: continueWith({ paysThemselves: true }),
  };
}

export type ContinueBooking = ReturnType<typeof useContinueBooking>;
