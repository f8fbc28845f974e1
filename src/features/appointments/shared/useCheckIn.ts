import { ALERT_NATIVE } from '@/base/constants/app';
import { SHORT_TIMEOUT_MS, delay } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { serverNow } from '@/server/network/clock';
import { isTransientError, type ApiError } from '@/server/network/send';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { callPatientWaitingRoom } from '../data/consultations';
import type { AppointmentView } from './readAppointment';
import { checkInRecord } from './checkInRecord';
import type { WayIn } from '@/base/analytics/events/waitingRoom';
import { enterWaitingRoom, isWaitingRoomOpen } from '../shared/enterWaitingRoom';

/** `canBePassedOver`: a touch beside the words is enough. */
function tellOutcome(isStored: boolean, canBePassedOver: boolean, onAcceptClick: () => void) {
  const [title, message] = isStored
    ? (['MyAppointments.checkInTitle', 'MyAppointments.checkInMessage'] as const)
    : (['MyAppointments.actionRequired', 'MyAppointments.actionRequiredMsg'] as const);
  store.dispatch(
    openDialog({
      type: ALERT_NATIVE,
      title: getLocalizedText(title),
      message: getLocalizedText(message),
      acceptBtnText: getLocalizedText('MyAppointments.checkOkBtn'),
      dissmissOnOverlay: canBePassedOver,
      onAcceptClick,
    }),
  );
}

/** The title of the button for a patient who has arrived: at the clinic, or in front of the phone. */
export const checkInTitle = ({ isOnline }: Pick<AppointmentView, 'isOnline'>): TextKey =>
  isOnline ? 'MyAppointments.txtProceedWaiting' : 'MyAppointments.arrived';

/** The reception calls who has arrived, so nobody says it at home by mistake. */
const askWhetherThere = ({ clinic }: AppointmentView, onAcceptClick: () => void) =>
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

const AGAIN_MS = 10_000;

const send = (booking: AppointmentView, showLoader: boolean) =>
  sendRequest(callPatientWaitingRoom, {
    params: checkInRecord(booking),
    showLoader,
    timeoutMs: SHORT_TIMEOUT_MS,
  });

/**
 * The patient is in the waiting room, and the hospital has to hear it while the doctor can still call. One who is late calls
 * after the planned end, too, as long as somebody waits there.
 */
async function sendAgain(booking: AppointmentView) {
  let isHeard = false;
  while (!isHeard) {
    await delay(AGAIN_MS);
    const isInTime = serverNow() < Date.parse(booking.end);
    if (!isInTime && !isWaitingRoomOpen(booking.id)) return;
    isHeard = await send(booking, false).then(
      () => true,
      (error: ApiError) => !isTransientError(error),
    );
  }
}

/**
 * Tells the hospital that a patient is there. Gives the status under which that is stored or refused, or nothing where
 * nobody knows. It never fails, and before a call it goes on behind the waiting room until there is an answer.
 */
export async function sendCheckIn(booking: AppointmentView, showLoader = false) {
  try {
    return (await send(booking, showLoader)).status;
  } catch (caught) {
    const error = caught as ApiError;
    if (booking.isOnline && isTransientError(error)) void sendAgain(booking);
    // What was refused isn't stored. After any other failure nobody knows.
    return error.isInAnswer ? error.errorCode : undefined;
  }
}

/**
 * Tells the hospital that a patient is there. Who comes to the clinic hears whether it knows. Who is seen by video goes
 * on to the waiting room in any case: the doctor calls there, whatever became of the message.
 */
export function useCheckIn(from: WayIn, onToldPatient: () => void) {
  const { mutate, isPending } = useMutation(async (booking: AppointmentView) => {
    const status = await sendCheckIn(booking, true);
    if (booking.isOnline) enterWaitingRoom(booking, from);
    // In the list a touch anywhere closes the message when nobody knows whether it was stored.
    else tellOutcome(status === 200, from === 'list' && status === undefined, onToldPatient);
  });
  return {
    isPending,
    run: (booking: AppointmentView) =>
      void (booking.isOnline ? mutate(booking) : askWhetherThere(booking, () => void mutate(booking))),
  };
}
