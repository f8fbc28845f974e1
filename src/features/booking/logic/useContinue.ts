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
import { priceVisit, type Said } from './priceVisit';
import { forgetLeftBooking, leaveBooking } from '../shared/leftBooking';
import { goOnWith, isAt, refusalOf } from './ownVisit';
import {
  atFollowUp,
  bookingIsRefused,
  gaEventBeginCheckout,
  followUpHasBegun,
  signInHasBegun,
} from './bookingEvents';
import { tellSlotIsTaken } from './tellSlotIsTaken';
import type { Booking } from './useBooking';
import { useGuestReturn } from './useGuestReturn';

interface Options {
  /** A guest has made the choice before the sign-in. */
  isResumed?: boolean;
  /** The hospital has refused it meanwhile, so it waits for a press. */
  isRefused?: boolean;
  /** The appointment whose follow-up is booked. */
  followUpOf?: Appointment;
}

/** Leads from the chosen time to the checkout: a guest signs in first, then the price is asked for. */
export function useContinue(
  booking: Booking,
  { isResumed = false, isRefused = false, followUpOf }: Options = {},
) {
  const navigation = useNavigation();
  const { about, doctor, person, insurance, chosen, mode, bookedClinic } = booking;
  // An error belongs to one time, and is hidden when another is chosen.
  const startTime = chosen?.slotData.selectedResource.startTime;
  const [refused, setRefused] = useState<{ startTime?: string; failure: BookingFailure }>();
  const failure = refused?.startTime === startTime ? refused?.failure : undefined;
  /** What the patient has said after a failure. It counts for that time alone, until the checkout opens. */
  const [answered, setAnswered] = useState<{ startTime?: string; said: Said }>();
  const said = answered?.startTime === startTime ? answered?.said : undefined;
  function closeFailure() {
    setRefused(undefined);
    setAnswered(undefined);
  }

  async function refuse(error: unknown) {
    const patientId = person.profile!.resource.id!;
    const { own, failure: refusal } = await refusalOf(error, patientId, isAt(doctor.id, startTime!));
    if (own) return void (navigation.isFocused() && goOnWith(own));
    if (refusal?.kind !== 'appointment' && !refusal?.isUnreported) {
      const message = refusal?.message ?? handleErrorMessage(error as object);
      bookingIsRefused(about, message, followUpOf && atFollowUp);
    }
    if (!refusal) return errorToast(error);
    if (refusal.kind !== 'slot') return setRefused({ startTime, failure: refusal });
    tellSlotIsTaken(refusal.message);
    booking.drop();
    booking.times.refetch();
  }

  async function signIn() {
    leaveBooking({
      doctorId: doctor.id!,
      doctorDetails: doctor,
      slotData: chosen,
      cachedSlotArray: booking.choices,
    });
    signInHasBegun(about);
    await signInWithBiometrics({
      navigation,
      referrerPage: GA_EVENT_SCREEN_NAMES.DOCTOR_DETAILS,
      isFromBooking: true,
      isReported: true,
    });
  }

  async function openCheckout({ isReferral = false, paysThemselves = false }: Said) {
    const { profile } = person;
    // A second press, while the checkout is coming in, is no other wish.
    if (!chosen || !profile || !navigation.isFocused()) return;
    // The time on the doctor's card has no id before its day was read.
    if (!chosen.slotData.selectedResource.slotId) return booking.times.look(chosen.date);
    if (!bookedClinic) return errorMessageToast(getLocalizedText('Button.alertMsg'));
    try {
      const known = paysThemselves ? booking.insurance : await booking.makeSureOfInsurance();
      const params = await priceVisit(
        { doctor, clinic: bookedClinic, slot: chosen.slotData.selectedResource, mode },
        {
          profile,
          isInstantGP: getExtension(followUpOf?.extension, 'isInstantGPAppointment'),
          isFollowUp: !!followUpOf,
          isReferral,
          paysThemselves,
          // A follow-up is paid by the same insurance card, if the patient still has it.
          cardId: getExtension(followUpOf?.extension, 'insuranceId'),
          // The service wants the system of the first clinic, whichever is chosen.
          hisSystem:
            getExtension(followUpOf?.extension, 'hisSystem')?.system ?? doctor.facilityList?.[0]?.hisSystem,
        },
        known,
      );
      // If the user has left the screen meanwhile, the checkout doesn't open.
      if (!navigation.isFocused()) return;
      if (followUpOf) followUpHasBegun(about);
      gaEventBeginCheckout(about, chosen, params.appointmentData, known.isCovered);
      setAnswered(undefined);
      navigation.dispatch(
        StackActions.push('RegularBookingCheckout', {
          ...params,
          ...(followUpOf && { isFollowUp: true, followupDate: followUpOf.start }),
        }),
      );
    } catch (error) {
      await refuse(error);
    }
  }

  const act = useMutation((now: Said) => (person.isGuest ? signIn() : openCheckout(now)));
  const goOnAs = (more: Said) => () => {
    setRefused(undefined);
    setAnswered({ startTime, said: { ...said, ...more } });
    void act.mutate({ ...said, ...more });
  };
  const goOn = goOnAs({});
  const isReady =
    !!chosen?.slotData.selectedResource.slotId || (!!chosen && booking.times.date !== chosen.date);
  const canContinue =
    isReady && !person.obstacle && !person.needsCompleting && insurance.isKnown && !act.isPending;

  // After a guest's sign-in this continues without a press, if the chosen time is still free. It does so only once.
  const isDecided = useRef(!isResumed || isRefused);
  useEffect(() => {
    if (isResumed) forgetLeftBooking();
  }, []);
  useGuestReturn(forgetLeftBooking);
  const isSettled = !!booking.slots && insurance.isKnown;
  useEffect(() => {
    if (!isSettled || isDecided.current) return;
    isDecided.current = true;
    if (canContinue && booking.isChosenFree) goOn();
  }, [isSettled]);

  return {
    canContinue,
    goOn,
    failure,
    closeFailure,
    retry: goOn,
    /** Called when the insurance needs a referral and the patient has one. */
    goOnWithReferral: goOnAs({ isReferral: true }),
    payThemselves: goOnAs({ paysThemselves: true }),
  };
}

export type Continue = ReturnType<typeof useContinue>;
