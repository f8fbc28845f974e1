import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsHcCancelAppointment } from '@/base/analytics/events/homecareBooking';
import { signedInAccount } from '@/base/store/patient';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { getHomecareAppointmentCancel } from '../../data/bookings';
import type { HomecareBooking } from '../../data/bookingRecord';
import { careFailureToast } from '../../logic/careErrors';

/** Cancels a booking. `reported` is what the reports may know of the reason: nothing that somebody has written. */
export function useCancelCare(booking: HomecareBooking | undefined, onAsked: () => void) {
  const { userId } = useSelector(signedInAccount);
  const [isCancelled, setIsCancelled] = useState(false);
  const cancelling = useMutation(async (reason: string, reported: string) => {
    const { bookingId, totalAmountOfAllServices } = booking!;
    try {
      const message = await sendRequest(getHomecareAppointmentCancel, {
        params: { bookingId, cancelledBy: userId, reason },
      });
      setIsCancelled(true);
      void analyticsHcCancelAppointment(bookingId, totalAmountOfAllServices, reported);
      if (message) successToast(message);
    } catch (error) {
      careFailureToast(error);
    }
    onAsked();
  });
  return {
    ...cancelling,
    /** Stays true, although the next answer may still call the booking booked, or may be lost. */
    isCancelled,
  };
}
