import { APPOINTTMENT_ACTION_TYPE } from '@/base/constants/appointments';
import type { TextKey } from '@/base/texts/text';
import { isPaymentAwaited } from '../shared/shownState';
import { checkInTitle } from '../shared/useCheckIn';
import type { VisitNow } from '../shared/visitNow';

interface CardAction {
  action: (typeof APPOINTTMENT_ACTION_TYPE)[keyof typeof APPOINTTMENT_ACTION_TYPE];
  title: TextKey;
}

const { CHECKIN, REBOOK, VIEWDETAILS } = APPOINTTMENT_ACTION_TYPE;

/** What can be done next with an appointment, from its card. One pays from the details. */
export function cardAction(booking: VisitNow): CardAction {
  const { isPast, mayCheckIn } = booking;
  if (isPast) return { action: REBOOK, title: 'MyAppointments.bookAgain' };
  if (mayCheckIn) return { action: CHECKIN, title: checkInTitle(booking) };
  if (isPaymentAwaited(booking) && booking.pay === 'now')
    return { action: VIEWDETAILS, title: 'MyAppointments.PayNow' };
  return { action: VIEWDETAILS, title: 'MyAppointments.ViewDetails' };
}
