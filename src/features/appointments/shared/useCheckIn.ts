import type { EntryPoint } from '@/base/analytics/events/waitingRoom';
import { ALERT_NATIVE } from '@/base/constants/app';
import { SHORT_TIMEOUT_MS, delay } from '@/base/helpers/promises';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { serverNow } from '@/server/network/clock';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { useMutation } from '@/server/network/useMutation';
import { callPatientWaitingRoom } from '../data/consultations';
import { enterWaitingRoom, isWaitingRoomOpen } from '../shared/enterWaitingRoom';
import { createCheckIn } from './createCheckIn';
import type { AppointmentView } from './readAppointment';

/** With `closesOnOutsidePress`, a touch beside the dialog closes it. */
function showResult(isStored: boolean, closesOnOutsidePress: boolean, onAcceptClick: () => void) {
  const [title, message] = isStored
    ? (['MyAppointments.checkInTitle', 'MyAppointments.checkInMessage'] as const)
    : (['MyAppointments.actionRequired', 'MyAppointments.actionRequiredMsg'] as const);
  store.dispatch(
    openDialog({
      type: ALERT_NATIVE,
      title: getLocalizedText(title),
      message: getLocalizedText(message),
      acceptBtnText: getLocalizedText('MyAppointments.checkOkBtn'),
      dissmissOnOverlay: closesOnOutsidePress,
      onAcceptClick,
    }),
  );
}

/** The label of the button for a patient who has arrived, either at the clinic or for a video call. */
export const checkInTitle = ({ isOnline }: Pick<AppointmentView, 'isOnline'>): TextKey =>
  isOnline ? 'MyAppointments.txtProceedWaiting' : 'MyAppointments.arrived';

/**
 * The reception calls patients who have checked in, so the app asks first to prevent a check-in from home by mistake.
 */
const confirmArrival = ({ clinic }: AppointmentView, onAcceptClick: () => void) =>
  store.dispatch(
    openDialog({
      type: ALERT_NATIVE,
      title: getLocalizedText('MyAppointments.areYouThere', { clinic: clinic.name }),
      message: getLocalizedText('MyAppointments.areYouThereMsg'),
      rejectBtnText: getLocalizedText('MyAppointments.notYet'),
      acceptBtnText: getLocalizedText('MyAppointments.iAmThere'),
      onAcceptClick,
    }),
  );

const RETRY_MS = 10_000;

const sendRecord = (booking: AppointmentView, showLoader: boolean) =>
  sendRequest(callPatientWaitingRoom, {
    params: createCheckIn(booking),
    showLoader,
    timeoutMs: SHORT_TIMEOUT_MS,
  });

/**
 * The patient is in the waiting room, and the hospital has to know this while the doctor can still call. A late doctor
 * may call after the planned end, so the app keeps trying as long as the patient waits there.
 */
async function retryCheckIn(booking: AppointmentView) {
  let isAnswered = false;
  while (!isAnswered) {
    await delay(RETRY_MS);
    const isInTime = serverNow() < Date.parse(booking.end);
    if (!isInTime && !isWaitingRoomOpen(booking.id)) return;
    isAnswered = await sendRecord(booking, false).then(
      () => true,
      (error: ApiError) => !isTransientError(error),
    );
  }
}

/**
 * Tells the hospital that a patient has arrived. Returns the status of the response, or nothing if it is unknown
 * whether the check-in was stored. Never fails. Before a video call, keeps trying in the background until there is an
 * answer.
 */
export async function sendCheckIn(booking: AppointmentView, showLoader = false) {
  try {
    return (await sendRecord(booking, showLoader)).status;
  } catch (caught) {
    const error = caught as ApiError;
    if (booking.isOnline && isTransientError(error)) void retryCheckIn(booking);
    // A refused check-in isn't stored. After any other failure, nobody knows.
    return error.isInAnswer ? error.errorCode : undefined;
  }
}

/**
 * Tells the hospital that a patient has arrived. At a clinic, a message says whether the check-in was stored. Before a
 * video call, the waiting room opens in any case, since the doctor calls there even if the check-in has failed.
 */
export function useCheckIn(from: EntryPoint, onMessageClosed: () => void) {
  const { mutateAsync, isPending } = useMutation(async (booking: AppointmentView) => {
    const status = await sendCheckIn(booking, true);
    if (booking.isOnline) enterWaitingRoom(booking, from);
    // In the list, a touch anywhere closes the message if nobody knows whether the check-in was stored.
    else showResult(status === 200, from === 'list' && status === undefined, onMessageClosed);
  });
  return {
    isPending,
    run: (booking: AppointmentView) =>
      void (booking.isOnline
        ? mutateAsync(booking)
        : confirmArrival(booking, () => void mutateAsync(booking))),
  };
}
