import { StackActions, useNavigation } from '@react-navigation/native';
import type { Appointment, Extension } from 'fhir/r4';
import { useState } from 'react';
import { TRUE } from '@/base/constants/app';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { handleErrorMessage } from '@/base/helpers/errors';
import { getExtension } from '@/base/helpers/fhir';
import { openInHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { useClosePage } from '@/base/navigation/useClosePage';
import { getLocalizedText } from '@/base/texts/text';
import { getAppointmentDetails, rescheduleAppointment } from '@/features/appointments/data/appointments';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { deviceEvents } from '@/platform/events';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import type { MoveParams } from '../params';
import { bookingFailure, type BookingFailure } from '../shared/bookingFailure';
import type { SlotChoice } from '../shared/choice';
import { appointmentAt, position } from '../shared/preBooking';
import { modeIn } from './appointmentInHand';
import { appointmentIsMoved } from '@/base/analytics/events/appointmentIsMoved';
import { atFollowUp, bookingIsRefused } from './bookingEvents';
import { tellSlotIsTaken } from './tellSlotIsTaken';
import type { Booking } from './useBooking';

const FOLLOW_UP = 'followUp';

/** The request that moves an appointment to another time. */
function movedTo(appointment: Appointment, { slotData }: SlotChoice, isReferral: boolean): Appointment {
  const { id, extension = [], participant = [] } = appointment;
  const slot = slotData.selectedResource;
  const kept = ['insuranceId', 'encounterId', 'paymentAmount'].flatMap(
    name => extension.find(({ url }) => url === name) ?? [],
  );
  const isFollowUp = getExtension(extension, 'appointmentCategory') === FOLLOW_UP;
  // The hospital stores this as a date with a time, the application as a day.
  const followedUp = extension.find(({ url }) => url === 'followUpStartDate');
  const category: Extension[] = isFollowUp
    ? [
        { url: 'appointmentCategory', valueString: FOLLOW_UP },
        { url: 'followUpStartDate', valueDate: followedUp?.valueDateTime ?? followedUp?.valueDate },
      ]
    : [{ url: 'appointmentCategory', valueString: 'reschedule' }];
  // A hospital also lists roles for which it has nobody yet, such as an interpreter.
  const people = participant.flatMap(({ actor }) => actor ?? []) as Parameters<typeof appointmentAt>[1];
  return {
    ...appointmentAt(slot, people, [
      ...kept,
      ...category,
      { url: 'appointmentMode', valueString: modeIn(appointment) },
      {
        url: 'hisSystem',
        valueIdentifier: { system: getExtension(extension, 'hisSystem')?.system, value: slot.slotId },
      },
      { url: 'payerType', valueString: getExtension(extension, 'payerType') },
      { url: 'insuranceCovered', valueBoolean: kept.some(({ url }) => url === 'insuranceId') },
      ...position(),
      ...(isReferral ? [{ url: 'isReferral', valueString: 'true' }] : []),
    ]),
    id,
  };
}

/** Moves a visit. Where the answer is lost, the visit itself says whether it has moved: nobody is to miss it. */
async function moveTo(wanted: Appointment) {
  try {
    const moved = await sendRequest(rescheduleAppointment, { params: wanted, showLoader: true });
    if (!moved?.id) throw NO_ANSWER_ERROR;
    return moved;
  } catch (error) {
    if (!isTransientError(error as ApiError)) throw error;
    const now = await sendRequest(getAppointmentDetails, { params: wanted.id!, showLoader: true }).catch(
      () => undefined,
    );
    const hasMoved =
      !!now && !readAppointment(now).isCancelled && Date.parse(now.start!) === Date.parse(wanted.start!);
    if (!hasMoved) throw error;
    return now;
  }
}

/** A visit that is over by now, or was cancelled on another phone: its own page says so, and offers another booking. */
async function showIfPast(id: string) {
  const found = await sendRequest(getAppointmentDetails, { params: id, showLoader: false }).catch(
    () => undefined,
  );
  if (!found || !readAppointment(found).isPast) return;
  const page = { id, selectedAppoinmentType: APPOINTMENT_TYPE.PAST };
  navigationRef.dispatch(StackActions.popTo('MyAppointmentsDetails', page));
}

/** Moves an appointment to the chosen time. */
export function useReschedule(booking: Booking, { appoinmentData: appointment, nameInitials }: MoveParams) {
  const { about, chosen } = booking;
  const { isFocused } = useNavigation();
  const close = useClosePage();
  const [failure, setFailure] = useState<BookingFailure>();

  async function refuse(error: unknown) {
    const refusal = bookingFailure(error);
    if (!refusal?.isUnreported)
      bookingIsRefused(about, refusal?.message ?? handleErrorMessage(error as object), atFollowUp);
    // Whoever has gone elsewhere stays there, but mustn't take the visit for moved.
    if (!isFocused()) return errorToast(error, getLocalizedText('BookAppointment.rescheduleAppointment'));
    if (refusal?.kind === 'conflict' || refusal?.kind === 'referral') return setFailure(refusal);
    if (refusal?.kind !== 'slot') {
      errorToast(error);
      if (!isTransientError(error as ApiError)) await showIfPast(appointment.id!);
      return;
    }
    tellSlotIsTaken(refusal.message);
    booking.drop();
    booking.times.refetch();
  }

  const act = useMutation(async (isReferral: boolean) => {
    const isPaid = getExtension(appointment.extension, 'paymentCompleted') === TRUE;
    try {
      const moved = await moveTo(movedTo(appointment, chosen!, isReferral));
      appointmentIsMoved({
        before: appointment,
        moved,
        isPaid,
        start: chosen!.slotData.selectedResource.startTime,
        km: about.clinic?.distanceInKM,
      });
      successToast(getLocalizedText('Reschedule.RescheduleMsg'));
      if (!isFocused()) {
        // Nobody comes back to the former time, neither here nor on the visit's own page, if that is in front.
        close();
        return deviceEvents.emit('OpenedAgain');
      }
      openInHome('BookingConfirmationScreen', {
        appointmentData: moved,
        end: isPaid ? 'paid' : undefined,
        isFromReschedule: true,
        nameInitials,
      });
    } catch (error) {
      await refuse(error);
    }
  });
  return {
    canMove: !!chosen && !act.isPending,
    move: () => void act.mutate(false),
    failure,
    closeFailure: () => setFailure(undefined),
    goOnWithReferral() {
      setFailure(undefined);
      void act.mutate(true);
    },
  };
}
