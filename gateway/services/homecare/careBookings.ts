import { refund } from '../../bookings/payments.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { bookingRecord } from '../../homecare/bookingRecord.ts';
import { careDocumentsPath } from '../../homecare/documents.ts';
import {
  getBooking,
  savePatientDetails,
  holdTimes,
  moveVisit,
  statusOf,
  statusOfVisit,
} from '../../homecare/bookings.ts';
import { holdExpiredText, notYourBooking, refuseCare } from '../../homecare/refusals.ts';
import { isHeld } from '../../homecare/slots.ts';
import { notYours, refuse } from '../../refusals.ts';
import { contentTypes, answerWithFile } from '../../fileTypes.ts';

/** The bookings of an account, which are asked for by its holder's id; the nearest to today first. */
const listOf = (isPast: boolean) => (call: PatientCall) => {
  const { state, account, now, query } = call;
  const { id, limit, offset, status } = query;
  if (id !== account.patientId) throw notYours();
  const found = Object.values(state.careBookings)
    .filter(({ accountId, isConfirmed }) => accountId === account.id && isConfirmed)
    .filter(booking => isPast === (statusOf(booking, now) !== 'BOOKED'))
    .filter(booking => !status || status === statusOf(booking, now))
    .toSorted((one, other) => one.visits[0]!.date.localeCompare(other.visits[0]!.date) * (isPast ? -1 : 1));
  const from = Number(offset) || 0;
  const data = found.slice(from, from + (Number(limit) || 10));
  return { response: { data: data.map(booking => bookingRecord(call, booking)) } };
};

function cancel(call: PatientCall) {
  const { now, account, translate } = call;
  const body = getBody<Partial<Record<string, string>>>(call);
  const booking = getBooking(call, body.bookingId);
  if (body.cancelledBy !== account.patientId) throw notYourBooking();
  const hasBegun = booking.visits.some(visit => statusOfVisit(booking, visit, now) !== 'BOOKED');
  if (!booking.isCancelled && hasBegun)
    throw refuseCare(409, {
      en: 'Part of this booking is over. Please call us.',
      ar: 'انتهى جزء من هذا الحجز. يرجى الاتصال بنا.',
    });
  // Money that came after it was cancelled goes back too.
  refund(call, booking.id);
  booking.isCancelled = true;
  return { response: { message: translate({ en: 'Your booking is cancelled', ar: 'تم إلغاء حجزك' }) } };
}

/** Visits at home, from the time that is kept to what comes afterwards. */
export const careBookings: Service = ({ anyone, patients }, at) => {
  const [bookings, search] = [at.HOMECARE_BOOKING_API, at.HOMECARE_SEARCH_API];

  patients.post(bookings + at.HOMECARE_BLOCK_SLOT, call => ({
    response: { temporaryBookingId: holdTimes(call).heldAs },
  }));
  patients.put(`${bookings}${at.HOMECARE_RESCHEDULE_BOOKING}/:id`, call => {
    const [wanted] = [call.body].flat();
    const isMoved = moveVisit(call, getBooking(call, call.pathParams.id), wanted ?? {});
    if (isMoved) return { message: 'success', response: {} };
    const told = {
      en: 'This time isn’t available. Please choose another.',
      ar: 'هذا الموعد غير متاح. يرجى اختيار غيره.',
    };
    return { message: 'failure', response: call.translate(told) };
  });
  patients.get(`${bookings}${at.HOMECARE_GET_BOOKING}/:id`, call => ({
    response: { result: bookingRecord(call, getBooking(call, call.pathParams.id)) },
  }));
  patients.put(`${bookings}${at.HOMECARE_UPDATE_BOOKING}/:id`, call => {
    const booking = getBooking(call, call.pathParams.id);
    if (!isHeld(booking, call.now)) throw refuseCare(410, holdExpiredText);
    savePatientDetails(call, booking);
    return { response: {} };
  });

  patients.get(search + at.GET_UPCOMING_ORDERS_URL, listOf(false));
  patients.get(search + at.GET_SERVICE_COMPLETED_ORDERS, listOf(true));
  patients.post(search + at.HOMECARE_APPOINTMENT_CANCEL_URL, cancel);
  patients.get(`${search}${at.HOMECARE_APPOINTMENT_URL}:id`, call => ({
    response: { result: bookingRecord(call, getBooking(call, call.pathParams.id)) },
  }));

  anyone.get(`${careDocumentsPath}:key`, ({ state, pathParams }) => {
    const document = Object.values(state.careDocuments).find(({ key }) => key === pathParams.key);
    if (!document) throw refuse(404, { en: 'There is no such document.', ar: 'هذا المستند غير موجود.' });
    return answerWithFile(document.data, contentTypes[document.kind]);
  });
};
