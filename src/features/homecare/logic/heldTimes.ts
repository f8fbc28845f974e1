import {
  forgetUnansweredOrders,
  rememberUnansweredOrder,
  unansweredOrders,
} from '@/features/payment/shared/unansweredOrders';
import { deviceEvents } from '@/platform/events';
import { isTransientError, type ApiError } from '@/server/network/send';
import { removeVisitNotes } from '../data/visitNotes';
import { removeFromCareCart } from '../shared/careCart';
import { readVisits, type CareVisits } from './readVisits';
import { showCareResult } from './showCareResult';

interface VisitsToBook {
  order: CareVisits;
  /** The payment method. */
  method: string;
}

const CARE = 'care';

/**
 * Called when the answer to a booking that is paid on site was lost: the visits may be booked. If the app forgot them, a
 * patient who goes back and chooses other times would have both.
 */
export const rememberUnansweredBooking = ({ order, method }: VisitsToBook) =>
  rememberUnansweredOrder({ kind: CARE, key: order.id, request: order, choice: { method } });

/**
 * Removes the booked services from the cart, where services that couldn't be booked stay. The notes for the nurse are
 * removed too, since the server has them now.
 */
export function cleanUpAfterBooking({ id, cartItems, customerId }: CareVisits) {
  forgetUnansweredOrders(CARE, id);
  removeVisitNotes(customerId);
  removeFromCareCart(cartItems).catch(() => {});
  deviceEvents.emit('ResetHcCart');
}

/** Once the times are booked, the number of the booking replaces the id of the hold. */
export const toBookedVisits = (visits: CareVisits, bookingId: string): CareVisits => ({
  ...visits,
  id: bookingId,
  bookingId,
  isHeld: false,
});

/**
 * Like `toBookedVisits`, for visits whose record says that they are booked: the answer to the booking was lost, or
 * another phone has booked them.
 */
export function finishFoundBooking(visits: CareVisits, bookingId: string) {
  cleanUpAfterBooking(visits);
  return toBookedVisits(visits, bookingId);
}

/** Reads the booking again. Once its times are booked, the service may only know the number of the booking. */
export const fetchVisitsStatus = (visits: CareVisits) =>
  readVisits(visits).catch((error: ApiError) => {
    if (isTransientError(error) || !visits.isHeld) throw error;
    return readVisits({ id: visits.bookingId, isHeld: true });
  });

type VisitsStatus = Awaited<ReturnType<typeof fetchVisitsStatus>>;

/** Opens the confirmation of visits that turned out to be booked. */
export const showFoundBooking = (
  { order, method }: VisitsToBook,
  { isPaid, order: { bookingId } }: VisitsStatus,
) =>
  showCareResult(
    { end: isPaid ? 'paid' : 'unpaid' },
    { order: finishFoundBooking(order, bookingId), method },
  );

/**
 * Finds the visits whose booking has had no answer, if they are booked by now. Throws as long as the server doesn't
 * answer.
 */
export async function findUnansweredBooking() {
  const [unanswered] = unansweredOrders<CareVisits>(CARE);
  if (!unanswered) return undefined;
  const toBook: VisitsToBook = { order: unanswered.request, method: unanswered.choice.method };
  const status = await fetchVisitsStatus(toBook.order).catch((error: ApiError) => {
    if (isTransientError(error)) throw error;
    return undefined;
  });
  if (status?.isBooked) return { toBook, status };
  forgetUnansweredOrders(CARE, unanswered.key);
  return undefined;
}
