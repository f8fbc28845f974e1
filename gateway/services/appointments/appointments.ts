/*
 * Prices, books, lists, moves and cancels appointments. A new request passes through up to three
 * stages: it is answered with an earlier identical booking, treated as the replacement of a paid
 * one, or given a slot, which is then priced or booked. Appointments are stored in
 * `state.appointments`, and `toAnswer` turns a stored one into what the app receives. Steps that
 * can be refused come before changes to the state, and a repeated request gets the earlier result
 * instead of a second booking.
 */
import type { Appointment } from 'fhir/r4';
import { getExtension, toExtensions, type ExtensionUrlWithField } from '../../../src/base/helpers/fhir.ts';
import {
  findRepeatedBooking,
  toAnswer,
  book,
  getBooking,
  bookingsOf,
  cancel,
  isCancelled,
  isPast,
  patientOf,
  release,
  getRequestedSlot,
} from '../../bookings/bookings.ts';
import { withExtensions } from '../../bookings/extensions.ts';
import { getParticipants } from '../../bookings/participants.ts';
import { movePayments } from '../../bookings/payments.ts';
import { priceOf } from '../../bookings/prices.ts';
import { notMovable, slotTaken } from '../../bookings/refusals.ts';
import { holdSlot } from '../../doctors/holds.ts';
import { getCareVisits, getCarePackages } from '../../homecare/careAppointments.ts';
import { isDocumentExpired } from '../../patientRecord.ts';
import { placePreorders } from '../../pharmacy/orderMedicines.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';

const isSlotLost = ({ state }: PatientCall, { id }: Appointment) => state.lostAppointments.includes(id!);
/**
 * Flags in extensions are texts, so only the exact text 'true' counts. A missing extension means
 * no.
 */
const isTrue = (booking: Appointment, url: ExtensionUrlWithField<'valueString'>) =>
  getExtension(booking.extension, url) === 'true';

/** The doctor, the mode and the clinic, from the id of the slot. For video visits, the clinic doesn't matter. */
function getDoctorAndPlace({ slot }: Appointment) {
  // The reference has the form doctor-clinic-mode. 'd7-c2-V' gives 'd7,V,false' with any clinic,
  // while 'd7-c2-X' gives 'd7,X,c2', so there another clinic makes a difference.
  const [doctor, clinic, mode] = slot?.[0]?.reference?.split('-') ?? [];
  return [doctor, mode, mode !== 'V' && clinic].join();
}

/** Moves a visit to another time. Ignores all other fields of the request, such as the price and the payer. */
function move(call: PatientCall, booking: Appointment, request: Appointment): Appointment {
  // A cancelled or past visit is refused before the slots are compared, so the user learns the
  // actual reason.
  if (isCancelled(booking)) throw notMovable('cancelled');
  if (isPast(booking, call.now)) throw notMovable('over');
  if (getDoctorAndPlace(request) !== getDoctorAndPlace(booking)) throw slotTaken();
  // The same request again: the first answer was lost.
  if (request.slot?.[0]?.reference === booking.slot?.[0]?.reference) return booking;
  const isReferral = getExtension(request.extension, 'isReferral');
  // Starts from the stored booking and takes over just the slot and `isReferral`, so the rest of
  // the visit stays as booked.
  const moved = withExtensions({ ...booking, slot: request.slot }, toExtensions({ isReferral }));
  // The new slot must be obtained before the old one is released. If it is refused, this line
  // throws and the patient keeps the old time.
  const { id, start, end } = getRequestedSlot(call, moved, booking);
  release(call, booking);
  call.state.takenSlots.push(id);
  // Start and end come from the slot, not from the request. The result isn't stored here: `change`
  // does that.
  return { ...moved, start, end, status: 'booked' };
}

/**
 * Handles three kinds of requests in this order: a cancellation, a check that changes nothing, and
 * a change of the time or of the extensions.
 */
function change(call: PatientCall) {
  const booking = getBooking(call);
  const request = getBody<Appointment>(call);
  const { state } = call;
  // Stores the plain appointment and returns the form for the app. Storing the result of
  // `toAnswer` instead would mix derived fields into the record.
  const save = (changed: Appointment) => {
    state.appointments[booking.id!] = changed;
    return toAnswer(call, changed);
  };

  if (request.status === 'cancelled') {
    const cancelled = cancel(call, booking, isSlotLost(call, booking));
    // The first reason is kept if a cancellation is sent again.
    return save({ ...cancelled, cancelationReason: booking.cancelationReason ?? request.cancelationReason });
  }
  // After a payment, the app checks whether the slot is still held.
  if (isTrue(request, 'checkAndUpdateAppointment')) {
    // A cancelled appointment and a lost slot give the same refusal, which tells the app to offer
    // another time.
    if (isCancelled(booking) || isSlotLost(call, booking)) throw slotTaken();
    return toAnswer(call, booking);
  }
  return save(
    request.slot?.length ? move(call, booking, request) : withExtensions(booking, request.extension ?? []),
  );
}

/** Books a new time for a paid appointment whose slot was lost. The payment moves to the new appointment. */
function bookReplacement(call: PatientCall, request: Appointment, paidId: string) {
  // The same request again: the first answer was lost.
  const existing = Object.values(call.state.appointments).find(
    booking =>
      !isCancelled(booking) &&
      getExtension(booking.extension, 'appointmentId') === paidId &&
      booking.slot?.[0]?.reference === request.slot?.[0]?.reference,
  );
  if (existing) return existing;
  // `getBooking` takes the id from the path, but here it comes from the request's extension.
  // That's why it gets a copy of the call with this id.
  const paidBooking = getBooking({ ...call, pathParams: { id: paidId } });
  // The replacement must have another slot than the paid appointment.
  if (request.slot?.[0]?.reference === paidBooking.slot?.[0]?.reference) throw slotTaken();
  // Booking comes first: if the slot is refused, the paid appointment and its payment are still
  // untouched.
  const booked = book(call, request, getRequestedSlot(call, request, paidBooking));
  const isMoved = movePayments(call.state, paidId, booked.id!);
  // A lost slot no longer belongs to the paid appointment, so there is nothing to release.
  if (!isSlotLost(call, paidBooking)) release(call, paidBooking);
  // Otherwise, the app would say that the money is on its way back.
  const unpaidBooking = withExtensions(paidBooking, toExtensions({ paymentCompleted: 'false' }));
  call.state.appointments[paidId] = { ...unpaidBooking, status: 'cancelled' };
  // The new appointment counts as paid only if a payment was really moved. Otherwise, it is stored
  // with 'false'.
  return (call.state.appointments[booked.id!] = withExtensions(
    booked,
    toExtensions({ paymentCompleted: `${isMoved}` }),
  ));
}

/** A warning if the patient's ID has expired: a video consultation needs a valid one. */
function getExpiryWarning({ state, now, translate }: PatientCall, request: Appointment) {
  const patient = state.patients[patientOf(request)];
  // An empty list, so that the caller can spread the result without a check. An unknown patient
  // gives no warning either.
  if (!patient || !isDocumentExpired(patient, now)) return [];
  const IDExpiryMessage = translate({
    en: 'This ID has expired. Please update it before a video consultation.',
    ar: 'انتهت صلاحية الهوية. يرجى تحديثها قبل الاستشارة بالفيديو.',
  });
  return toExtensions({ isIdExpired: true, IDExpiryMessage });
}

/** Prices, bookings, lists and changes of appointments. */
export const appointments: Service = ({ patients }, endpoints) => {
  const appointmentsUrl = endpoints.BASE_URL + endpoints.APPOINTMENT_URL;

  patients.post(appointmentsUrl, call => {
    const request = getBody<Appointment>(call);
    const isPriceRequest = isTrue(request, 'getPreBookingAppointmentCharges');
    // A price request skips the search, since it is asking about a slot and not repeating a
    // booking.
    const existing = !isPriceRequest && findRepeatedBooking(call, request);
    if (existing) return toAnswer(call, existing);
    const paidId = getExtension(request.extension, 'appointmentId');
    // Has to come before the slot is requested below: `bookReplacement` requests it itself and
    // passes the paid appointment along.
    if (paidId) return toAnswer(call, bookReplacement(call, request, paidId));
    const slot = getRequestedSlot(call, request);
    if (isPriceRequest) {
      // Asking for the price already holds the slot, though no appointment is stored yet. The
      // answer is the request itself with participants, prices and a possible warning added.
      holdSlot(call, slot.id);
      const answer = { ...request, participant: getParticipants(call, request) };
      return withExtensions(answer, [...priceOf(call, request, slot), ...getExpiryWarning(call, request)]);
    }
    return toAnswer(call, book(call, request, slot));
  });

  patients.get(appointmentsUrl, call => {
    const { patient, flag, appointmentType = 'All' } = call.query;
    // 'All' and unknown types have no entry, so `mode` is undefined and the filter below lets
    // everything through.
    const mode = { 'In-Person': 'in-person', 'Video Consultation': 'online', HOME: 'home' }[appointmentType];
    if (flag === 'Packages') return getCarePackages(call);
    // Has to run before the bookings are read, so that the list shows the state after it.
    placePreorders(call);
    // `toAnswer` comes before the filters because they read `flag` and `appointmentMode` from its
    // result. The latest start comes first.
    const entry = [...bookingsOf(call).map(booking => toAnswer(call, booking)), ...getCareVisits(call)]
      .filter(booking => !patient || patientOf(booking) === patient)
      .filter(booking => !mode || getExtension(booking.extension, 'appointmentMode')?.toLowerCase() === mode)
      .filter(booking => !flag || flag === 'ALL' || getExtension(booking.extension, 'flag') === flag)
      .sort((a, b) => Date.parse(b.start!) - Date.parse(a.start!))
      .map(resource => ({ resource }));
    return { resourceType: 'Bundle', entry, meta: { extension: [] } };
  });

  patients.get(`${appointmentsUrl}/:id`, call => {
    placePreorders(call);
    const booking = toAnswer(call, getBooking(call));
    // The presence of `lat` decides the form, not its value: with it, even if empty, the
    // appointment is wrapped in a bundle with one entry.
    return call.query.lat === undefined
      ? booking
      : { resourceType: 'Bundle', entry: [{ resource: booking }] };
  });
  patients.put(`${appointmentsUrl}/:id`, change);

  patients.get(
    `${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/cancelReasons`,
    ({ translate }) => ({
      data: [
        { en: 'I can’t come at that time', ar: 'لا يناسبني الوقت' },
        { en: 'I feel better', ar: 'أشعر بتحسن' },
        { en: 'I chose another doctor', ar: 'اخترت طبيبًا آخر' },
        { en: 'Booked by mistake', ar: 'حجزت بالخطأ' },
      ].map(reason => ({ description: translate(reason), active: 'true' })),
    }),
  );
};
