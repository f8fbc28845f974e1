/*
 * Sends the hospital a changed version of an existing appointment and decides what the user sees
 * next. The request is built from the old appointment and the chosen slot, then sent; when the
 * answer is lost, the stored appointment is read and its start compared with the requested one.
 * Success leads to the confirmation screen, or closes this screen if the user has moved on. A
 * refusal goes through one handler, which keeps conflicts and referrals as state for the screen,
 * shows other errors as toasts, and drops the choice and reads the times again when the slot is
 * taken.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import type { Appointment, Extension } from 'fhir/r4';
import { useState } from 'react';
import { reportRescheduledAppointment } from '@/base/analytics/events/reportRescheduledAppointment';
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
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { MoveParams } from '../params';
import { bookingFailure, type BookingFailure } from '../shared/bookingFailure';
import type { SlotChoice } from '../shared/choice';
import { buildAppointment, getPositionExtensions } from '../shared/preBooking';
import { followUpSource, reportRefusedBooking } from './bookingEvents';
import { getAppointmentMode } from './existingAppointment';
import { showSlotTakenMessage } from './showSlotTakenMessage';
import type { Booking } from './useBooking';

/**
 * Both compared with the old category and written into the request, so a follow-up is still a
 * follow-up after the move.
 */
const FOLLOW_UP = 'followUp';

/** The request that moves an appointment to another time. */
function buildRescheduleRequest(
  appointment: Appointment,
  { slotData }: SlotChoice,
  isReferral: boolean,
): Appointment {
  const { id, extension = [], participant = [] } = appointment;
  const slot = slotData.selectedResource;
  // A missing extension adds nothing, and of duplicates the first is taken. An appointment with
  // just `insuranceId` keeps one entry, and `insuranceCovered` below becomes true; without
  // `insuranceId` it becomes false.
  const keptExtensions = ['insuranceId', 'encounterId', 'paymentAmount'].flatMap(
    name => extension.find(({ url }) => url === name) ?? [],
  );
  // Any other category, or none, is sent as 'reschedule'.
  const isFollowUp = getExtension(extension, 'appointmentCategory') === FOLLOW_UP;
  // The hospital stores this as a date with a time, but the app sends a day.
  const followUpStart = extension.find(({ url }) => url === 'followUpStartDate');
  const category: Extension[] = isFollowUp
    ? [
        { url: 'appointmentCategory', valueString: FOLLOW_UP },
        { url: 'followUpStartDate', valueDate: followUpStart?.valueDateTime ?? followUpStart?.valueDate },
      ]
    : [{ url: 'appointmentCategory', valueString: 'reschedule' }];
  // Hospitals also list roles to which nobody is assigned yet, such as an interpreter.
  const people = participant.flatMap(({ actor }) => actor ?? []) as Parameters<typeof buildAppointment>[1];
  // The old appointment's id comes after the spread, so it wins over any id in the built
  // appointment. `moveTo` needs the same id to look the visit up.
  return {
    ...buildAppointment(slot, people, [
      ...keptExtensions,
      ...category,
      { url: 'appointmentMode', valueString: getAppointmentMode(appointment) },
      {
        url: 'hisSystem',
        valueIdentifier: { system: getExtension(extension, 'hisSystem')?.system, value: slot.slotId },
      },
      { url: 'payerType', valueString: getExtension(extension, 'payerType') },
      { url: 'insuranceCovered', valueBoolean: keptExtensions.some(({ url }) => url === 'insuranceId') },
      ...getPositionExtensions(),
      ...(isReferral ? [{ url: 'isReferral', valueString: 'true' }] : []),
    ]),
    id,
  };
}

/**
 * Moves a visit. If the answer is lost, this reads the visit to find out whether it was moved: otherwise the patient
 * could miss the visit.
 */
async function moveTo(request: Appointment) {
  try {
    const moved = await sendRequest(rescheduleAppointment, { params: request, showLoader: true });
    // Thrown inside the `try`, so an answer without an id takes the same path as a failed request.
    if (!moved?.id) throw NO_ANSWER_ERROR;
    return moved;
  } catch (error) {
    if (!isTransientError(error as ApiError)) throw error;
    // A failed read counts as not moved, so the caller gets the error of the move and not that of
    // the read.
    const current = await sendRequest(getAppointmentDetails, { params: request.id!, showLoader: true }).catch(
      () => undefined,
    );
    // Compares instants, not strings: 10:00+03:00 and 07:00Z are the same start. A start that
    // can't be parsed gives NaN, which equals nothing, so the visit counts as not moved.
    const hasMoved =
      !!current &&
      !readAppointment(current).isCancelled &&
      Date.parse(current.start!) === Date.parse(request.start!);
    if (!hasMoved) throw error;
    return current;
  }
}

/**
 * If the visit is over, or was cancelled on another phone, opens its page, which says so and offers another booking.
 */
async function showIfPast(id: string) {
  // The caller has already shown an error, so a failure here stays silent.
  const appointment = await sendRequest(getAppointmentDetails, { params: id, showLoader: false }).catch(
    () => undefined,
  );
  if (!appointment || !readAppointment(appointment).isPast) return;
  const page = { id, selectedAppoinmentType: APPOINTMENT_TYPE.PAST };
  navigationRef.dispatch(StackActions.popTo('MyAppointmentsDetails', page));
}

/** Moves an appointment to the chosen time. */
export function useReschedule(booking: Booking, { appoinmentData: appointment, nameInitials }: MoveParams) {
  const { reportedVisit, chosenTime } = booking;
  const { isFocused } = useNavigation();
  const close = useClosePage();
  const [failure, setFailure] = useState<BookingFailure>();

  async function handleRefusal(error: unknown) {
    const refusal = bookingFailure(error);
    if (!refusal?.isUnreported)
      reportRefusedBooking(
        reportedVisit,
        refusal?.message ?? handleErrorMessage(error as object),
        followUpSource,
      );
    // A user who has opened another screen stays there, but has to know that the visit wasn't moved.
    if (!isFocused()) return errorToast(error, getLocalizedText('BookAppointment.rescheduleAppointment'));
    // These two stay on the screen as `failure` instead of a toast; a referral can be answered
    // with `continueWithReferral`.
    if (refusal?.kind === 'conflict' || refusal?.kind === 'referral') return setFailure(refusal);
    if (refusal?.kind !== 'slot') {
      errorToast(error);
      // A transient error says nothing about the visit itself, so the visit is read only after
      // other errors.
      if (!isTransientError(error as ApiError)) await showIfPast(appointment.id!);
      return;
    }
    showSlotTakenMessage(refusal.message);
    booking.drop();
    booking.times.refetch();
  }

  const mutation = useMutation(async ({ isReferral }: { isReferral: boolean }) => {
    // Taken from the old appointment, because the request doesn't carry `paymentCompleted` over.
    const isPaid = getExtension(appointment.extension, 'paymentCompleted') === TRUE;
    try {
      const newAppointment = await moveTo(buildRescheduleRequest(appointment, chosenTime!, isReferral));
      reportRescheduledAppointment({
        oldAppointment: appointment,
        newAppointment,
        isPaid,
        chosenStart: chosenTime!.slotData.selectedResource.startTime,
        distanceKm: reportedVisit.clinic?.distanceInKM,
      });
      successToast(getLocalizedText('Reschedule.RescheduleMsg'));
      // Checked after the request, since the user may have left while it was running.
      if (!isFocused()) {
        // Close this screen, and make the screen in front read its data again: it may still show the old time.
        close();
        return deviceEvents.emit('OpenedAgain');
      }
      openInHome('BookingConfirmationScreen', {
        appointmentData: newAppointment,
        end: isPaid ? 'paid' : undefined,
        isFromReschedule: true,
        nameInitials,
      });
    } catch (error) {
      await handleRefusal(error);
    }
  });
  return {
    canMove: !!chosenTime && !mutation.isPending,
    // Doesn't check `canMove` itself, so the caller has to: the request needs a chosen time. The
    // promise can be ignored because errors end in `handleRefusal`.
    move: () => void mutation.mutateAsync({ isReferral: false }),
    failure,
    closeFailure: () => setFailure(undefined),
    // Sends the same move again with the `isReferral` extension, after hiding the old refusal.
    continueWithReferral() {
      setFailure(undefined);
      void mutation.mutateAsync({ isReferral: true });
    },
  };
}
