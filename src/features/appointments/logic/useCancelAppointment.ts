import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { cancelAppointment } from '../data/appointments';
import { cancelRecord } from '../shared/cancelRecord';
import type { VisitNow } from '../shared/visitNow';

/**
 * Cancels an appointment for a reason, and asks back what was paid. Whoever presses twice cancels once. After a failure
 * the appointment is read again: it may be cancelled, though the answer was lost.
 */
export const useCancelAppointment = (
  { appointment, isPaid, amount }: VisitNow,
  { onCancelled, refetch }: { onCancelled: () => void; refetch: () => void },
) =>
  useMutation(async (reason: string) => {
    const isRefund = isPaid && Number(amount) > 0;
    try {
      await sendRequest(cancelAppointment, cancelRecord(appointment, { reason, isRefund }));
      const said = getLocalizedText('ConfirmBooking.appointmentHasBeenCancelled');
      successToast(isRefund ? `${said}. ${getLocalizedText('Payment.refunded')}` : said);
      onCancelled();
    } catch (error) {
      errorToast(error, getLocalizedText('CancelAppointment.cancelBtnTxt'));
      refetch();
    }
  });
