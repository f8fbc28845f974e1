/*
 * Registers the routes through which an account holds a time, changes, lists and cancels bookings
 * of care at home, and one route that sends a care document without using an account. The handlers
 * find a booking with getBooking or by filtering state.careBookings, leave the rules about times
 * to the homecare modules and wrap the result in a response. Status is worked out by statusOf from
 * the booking and call.now, so a booking can change lists as time passes without anything being
 * saved.
 */
import { refund } from '../../bookings/payments.ts';
import { contentTypes, answerWithFile } from '../../fileTypes.ts';
import { bookingRecord } from '../../homecare/bookingRecord.ts';
import {
  getBooking,
  savePatientDetails,
  holdTimes,
  moveVisit,
  statusOf,
  statusOfVisit,
} from '../../homecare/bookings.ts';
import { careDocumentsPath } from '../../homecare/documents.ts';
import { holdExpiredText, notYourBooking, refuseCare } from '../../homecare/refusals.ts';
import { isHeld } from '../../homecare/slots.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';

/** The account's bookings. The request names the account holder's id. The bookings nearest to today come first. */
const getList = (isPast: boolean) => (call: PatientCall) => {
  const { state, account, now, query } = call;
  const { id, limit, offset, status } = query;
  if (id !== account.patientId) throw notYours();
  // Times that are held but not yet confirmed stay out of both lists. The upcoming list keeps only
  // BOOKED, so asking it for another status gives an empty page.
  const bookings = Object.values(state.careBookings)
    .filter(({ accountId, isConfirmed }) => accountId === account.id && isConfirmed)
    .filter(booking => isPast === (statusOf(booking, now) !== 'BOOKED'))
    .filter(booking => !status || status === statusOf(booking, now))
    .toSorted(
      (first, second) => first.visits[0]!.date.localeCompare(second.visits[0]!.date) * (isPast ? -1 : 1),
    );
  // Offset 20 with limit 10 gives slice(20, 30). A missing or non-numeric offset counts as 0, and
  // a limit that is missing, non-numeric or 0 becomes 10.
  const from = Number(offset) || 0;
  const data = bookings.slice(from, from + (Number(limit) || 10));
  return { response: { data: data.map(booking => bookingRecord(call, booking)) } };
};

function cancel(call: PatientCall) {
  const { now, account, translate } = call;
  const body = getBody<Partial<Record<string, string>>>(call);
  const booking = getBooking(call, body.bookingId);
  if (body.cancelledBy !== account.patientId) throw notYourBooking();
  // One visit that is no longer BOOKED is enough to stop the cancellation of the whole booking. A
  // booking that is already cancelled skips this test, so a repeated request reaches the refund
  // again.
  const hasBegun = booking.visits.some(visit => statusOfVisit(booking, visit, now) !== 'BOOKED');
  if (!booking.isCancelled && hasBegun)
    throw refuseCare(409, {
      en: 'Part of this booking is over. Please call us.',
      ar: 'انتهى جزء من هذا الحجز. يرجى الاتصال بنا.',
    });
  // Refund payments that arrived after the cancellation, too.
  refund(call, booking.id);
  // Set after the refund, so if refund throws, the booking stays as it was.
  booking.isCancelled = true;
  return { response: { message: translate({ en: 'Your booking is cancelled', ar: 'تم إلغاء حجزك' }) } };
}

/** Bookings of care at home: holding a time, changing, and cancelling. */
export const careBookings: Service = ({ anyone, patients }, endpoints) => {
  const [bookings, search] = [endpoints.HOMECARE_BOOKING_API, endpoints.HOMECARE_SEARCH_API];

  patients.post(bookings + endpoints.HOMECARE_BLOCK_SLOT, call => ({
    response: { temporaryBookingId: holdTimes(call).heldAs },
  }));
  patients.put(`${bookings}${endpoints.HOMECARE_RESCHEDULE_BOOKING}/:id`, call => {
    // The body may be one object or a list, and only the first element counts. An empty list
    // leaves newTime undefined, so moveVisit gets an empty object.
    const [newTime] = [call.body].flat();
    const isMoved = moveVisit(call, getBooking(call, call.pathParams.id), newTime ?? {});
    if (isMoved) return { message: 'success', response: {} };
    const message = {
      en: 'This time isn’t available. Please choose another.',
      ar: 'هذا الموعد غير متاح. يرجى اختيار غيره.',
    };
    return { message: 'failure', response: call.translate(message) };
  });
  patients.get(`${bookings}${endpoints.HOMECARE_GET_BOOKING}/:id`, call => ({
    response: { result: bookingRecord(call, getBooking(call, call.pathParams.id)) },
  }));
  patients.put(`${bookings}${endpoints.HOMECARE_UPDATE_BOOKING}/:id`, call => {
    const booking = getBooking(call, call.pathParams.id);
    // Patient details can change only while the times are held.
    if (!isHeld(booking, call.now)) throw refuseCare(410, holdExpiredText);
    savePatientDetails(call, booking);
    return { response: {} };
  });

  patients.get(search + endpoints.GET_UPCOMING_ORDERS_URL, getList(false));
  patients.get(search + endpoints.GET_SERVICE_COMPLETED_ORDERS, getList(true));
  patients.post(search + endpoints.HOMECARE_APPOINTMENT_CANCEL_URL, cancel);
  // Unlike the routes above, no slash is written before :id, so the constant has to end with one
  // for the id to be its own path segment.
  patients.get(`${search}${endpoints.HOMECARE_APPOINTMENT_URL}:id`, call => ({
    response: { result: bookingRecord(call, getBooking(call, call.pathParams.id)) },
  }));

  anyone.get(`${careDocumentsPath}:key`, ({ state, pathParams }) => {
    const document = Object.values(state.careDocuments).find(({ key }) => key === pathParams.key);
    if (!document) throw refuse(404, { en: 'There is no such document.', ar: 'هذا المستند غير موجود.' });
    return answerWithFile(document.data, contentTypes[document.kind]);
  });
};
