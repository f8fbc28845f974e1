import { APPOINTTMENT_ACTION_TYPE } from '@/base/constants/appointments';
import type { TextKey } from '@/base/texts/text';
import type { VisitWithPayment } from '../shared/addPaymentToVisit';
import { isPaymentAwaited } from '../shared/bookingState';
import { checkInTitle } from '../shared/useCheckIn';

interface CardAction {
  action: (typeof APPOINTTMENT_ACTION_TYPE)[keyof typeof APPOINTTMENT_ACTION_TYPE];
  title: TextKey;
}

const { CHECKIN, FOLLOW_UP, REBOOK, VIEWDETAILS } = APPOINTTMENT_ACTION_TYPE;

/** The next action for an appointment, on its card. The patient pays on the screen with the details. */
export function cardAction(booking: VisitWithPayment): CardAction {
  const { isPast, canCheckIn, canFollowUp, isCDP } = booking;
  // Consultations of the care programme are booked on its own page.
  if (isPast && canFollowUp && !isCDP) return { action: FOLLOW_UP, title: 'Booking.followUp' };
  if (isPast) return { action: REBOOK, title: 'MyAppointments.bookAgain' };
  if (canCheckIn) return { action: CHECKIN, title: checkInTitle(booking) };
  if (isPaymentAwaited(booking) && booking.payable === 'now')
    return { action: VIEWDETAILS, title: 'MyAppointments.PayNow' };
  return { action: VIEWDETAILS, title: 'MyAppointments.ViewDetails' };
}
