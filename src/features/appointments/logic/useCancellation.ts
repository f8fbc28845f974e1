/*
 * Sends the cancellation of an appointment with the patient's reason, then reads the server's
 * answer to decide whether the confirmation also mentions a refund. The callback runs only after
 * that message, and a failed request shows an error instead.
 */
import type { Appointment } from 'fhir/r4';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { cancelAppointment } from '../data/appointments';
import { readAppointment } from '../shared/readAppointment';

/** Cancels an appointment for a reason. Whoever presses twice cancels once. */
export const useCancellation = (appointment: Appointment, onCancelled: () => void) =>
  useAct(async (reason: string) => {
    const { id, extension = [] } = appointment;
    // Of the appointment's own extensions only hisSystem is sent back. If it has none, the list
    // holds just the cancelAppointmentType entry.
    const params = {
      id,
      resourceType: 'Appointment' as const,
      status: 'cancelled' as const,
      cancelationReason: { text: reason },
      extension: [
        ...extension.filter(({ url }) => url === 'hisSystem'),
        { url: 'cancelAppointmentType', valueString: 'CancelAppointment' },
      ],
    };
    try {
      const { refund } = readAppointment(await ask(cancelAppointment, { params }));
      const said = getLocalizedText('ConfirmBooking.appointmentHasBeenCancelled');
      successToast(refund ? `${said}. ${getLocalizedText('Payment.refunded')}` : said);
      onCancelled();
    } catch (error) {
      errorToast(error);
    }
  });
