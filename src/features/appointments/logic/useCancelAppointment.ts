import { getLocalizedText } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { cancelAppointment } from '../data/appointments';
import type { VisitWithPayment } from '../shared/addPaymentToVisit';
import { createCancellation } from '../shared/createCancellation';

/**
 * Cancels an appointment for a reason, and asks for a refund if the patient has paid. Pressing twice cancels once.
 * After an error the appointment is read again, since the server may have cancelled it although its answer was lost.
 */
export const useCancelAppointment = (
  { appointment, isPaid, amount }: VisitWithPayment,
  { onCancelled, refetch }: { onCancelled: () => void; refetch: () => void },
) =>
  useMutation(async (reason: string) => {
    const isRefund = isPaid && Number(amount) > 0;
    try {
      await sendRequest(cancelAppointment, createCancellation(appointment, { reason, isRefund }));
      const message = getLocalizedText('ConfirmBooking.appointmentHasBeenCancelled');
      successToast(isRefund ? `${message}. ${getLocalizedText('Payment.refunded')}` : message);
      onCancelled();
    } catch (error) {
      errorToast(error, getLocalizedText('CancelAppointment.cancelBtnTxt'));
      refetch();
    }
  });
