import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsHcCancelAppointment } from '@/base/analytics/events/homecareBooking';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { HomecareBooking } from '../../data/bookingRecord';
import { getHomecareAppointmentCancel } from '../../data/bookings';
import { careErrorToast } from '../../logic/careErrors';

/**
 * Cancels a booking. `reportedReason` is the reason for analytics, which must not contain anything that the patient has
 * typed.
 */
export function useCancelCare(booking: HomecareBooking | undefined, onSettled: () => void) {
  const { userId } = useSelector(signedInAccount);
  const [isCancelled, setIsCancelled] = useState(false);
  const cancelling = useMutation(async (reason: string, reportedReason: string) => {
    const { bookingId, totalAmountOfAllServices } = booking!;
    try {
      const message = await sendRequest(getHomecareAppointmentCancel, {
        params: { bookingId, cancelledBy: userId, reason },
      });
      setIsCancelled(true);
      void analyticsHcCancelAppointment(bookingId, totalAmountOfAllServices, reportedReason);
      if (message) successToast(message);
    } catch (error) {
      careErrorToast(error);
    }
    onSettled();
  });
  return {
    ...cancelling,
    /** Stays true, although the next answer may still say that the visits are booked, or may be lost. */
    isCancelled,
  };
}
