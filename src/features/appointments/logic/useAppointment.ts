import { useState } from 'react';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { getLocalizedText } from '@/base/texts/text';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getAppointmentDetails } from '../data/appointments';
import { useVisitWithPayment } from '../shared/addPaymentToVisit';
import { readAppointment, type AppointmentView } from '../shared/readAppointment';

const fetchBooking = async (id: string) =>
  readAppointment(await sendRequest(getAppointmentDetails, { params: id, showLoader: false }));

const toCancelled = (booking: AppointmentView): AppointmentView => ({
  ...booking,
  isPast: true,
  isCancelled: true,
  status: APPOINTMENT_STATUS.CANCELLED,
  displayStatus: getLocalizedText('VisitStatus.cancelled'),
});

/**
 * Reads one appointment. After a cancellation on this screen, the appointment is shown as cancelled even if it can't be
 * read again. With `isOver` it is shown as past, because its call has just ended, which the server may learn later.
 */
export function useAppointment(id: string, isOver: boolean) {
  const [isCancelled, setIsCancelled] = useState(false);
  const booking = useQuery(id, (bookingId, last?: AppointmentView) =>
    // After a cancellation, the patient should see the confirmation, and no error from reading the appointment again.
    isCancelled && last ? fetchBooking(bookingId).catch(() => last) : fetchBooking(bookingId),
  );
  const { data: appointment, refetch } = booking;
  useOnPaymentsChange(refetch);
  const pastState = isOver && { isPast: true };
  return {
    ...booking,
    data: useVisitWithPayment(
      appointment &&
        (isCancelled && !appointment.isPast ? toCancelled(appointment) : { ...appointment, ...pastState }),
    ),
    markAsCancelled() {
      setIsCancelled(true);
      refetch();
    },
  };
}
