import { deviceEvents } from '@/platform/events';
import {
  forgetUnansweredOrders,
  rememberUnansweredOrder,
  unansweredOrders,
} from '@/features/payment/shared/unansweredOrders';
import { isTransientError, type ApiError } from '@/server/network/send';
import { forgetNotes } from '../data/visitNotes';
import { removeFromCareCart } from '../shared/careCart';
import { readVisits, type CareVisits } from './readVisits';
import { tellCareEnd } from './tellCareEnd';

interface ToBook {
  thing: CareVisits;
  /** How they are paid. */
  method: string;
}

const CARE = 'care';

/** They may be booked, to be paid at the visit. Whoever goes back and takes other times would have both visits. */
export const keepUnheard = ({ thing, method }: ToBook) =>
  rememberUnansweredOrder({ kind: CARE, key: thing.id, request: thing, choice: { method } });

/** What was booked leaves the cart; what nobody could come for stays there. The server has the notes for the nurse. */
export function clearUp({ id, cartItems, customerId }: CareVisits) {
  forgetUnansweredOrders(CARE, id);
  forgetNotes(customerId);
  removeFromCareCart(cartItems).catch(() => {});
  deviceEvents.emit('ResetHcCart');
}

/** Once the times are booked, the id of the hold is replaced by the booking's number. */
export const bookedAs = (thing: CareVisits, bookingId: string): CareVisits => ({
  ...thing,
  id: bookingId,
  bookingId,
  isHeld: false,
});

/** The same, where that is known from its record: the answer to the booking was lost, or another phone has booked them. */
export function foundBooked(thing: CareVisits, bookingId: string) {
  clearUp(thing);
  return bookedAs(thing, bookingId);
}

/** Reads the booking again. Once its times are booked, the service may know it by the booking's number alone. */
export const readAnew = (thing: CareVisits) =>
  readVisits(thing).catch((error: ApiError) => {
    if (isTransientError(error) || !thing.isHeld) throw error;
    return readVisits({ id: thing.bookingId, isHeld: true });
  });

type Seen = Awaited<ReturnType<typeof readAnew>>;

/** Opens the confirmation of times that were found booked. */
export const showBooked = ({ thing, method }: ToBook, { isPaid, thing: { bookingId } }: Seen) =>
  tellCareEnd({ end: isPaid ? 'paid' : 'unpaid' }, { thing: foundBooked(thing, bookingId), method });

/** The times of which nobody has heard, if they are booked by now. Fails as long as nobody answers. */
export async function bookedUnheard() {
  const [lost] = unansweredOrders<CareVisits>(CARE);
  if (!lost) return undefined;
  const toBook: ToBook = { thing: lost.request, method: lost.choice.method };
  const seen = await readAnew(toBook.thing).catch((error: ApiError) => {
    if (isTransientError(error)) throw error;
    return undefined;
  });
  if (seen?.isBooked) return { toBook, seen };
  forgetUnansweredOrders(CARE, lost.key);
  return undefined;
}
