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
import { movePayments } from '../../bookings/payments.ts';
import { getParticipants } from '../../bookings/participants.ts';
import { priceOf } from '../../bookings/prices.ts';
import { cannotBeMoved, slotIsTaken } from '../../bookings/refusals.ts';
import { holdSlot } from '../../doctors/holds.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { getCareVisits, getCarePackages } from '../../homecare/careAppointments.ts';
import { placePreorders } from '../../pharmacy/orderMedicines.ts';
import { isDocumentExpired } from '../../patientRecord.ts';

const isLost = ({ state }: PatientCall, { id }: Appointment) => state.lostAppointments.includes(id!);
const isTrue = (booking: Appointment, url: ExtensionUrlWithField<'valueString'>) =>
  getExtension(booking.extension, url) === 'true';

/** The doctor, the clinic and the way to see them, as the id of a time begins with them. By video no clinic counts. */
function placeOf({ slot }: Appointment) {
  const [doctor, clinic, way] = slot?.[0]?.reference?.split('-') ?? [];
  return [doctor, way, way !== 'V' && clinic].join();
}

/** Moves a visit. All but its time stays, whatever was sent: above all its price, and who pays it. */
function move(call: PatientCall, booking: Appointment, wanted: Appointment): Appointment {
  if (isCancelled(booking)) throw cannotBeMoved('cancelled');
  if (isPast(booking, call.now)) throw cannotBeMoved('over');
  if (placeOf(wanted) !== placeOf(booking)) throw slotIsTaken();
  // The same move again: its answer was lost.
  if (wanted.slot?.[0]?.reference === booking.slot?.[0]?.reference) return booking;
  const isReferral = getExtension(wanted.extension, 'isReferral');
  const moved = withExtensions({ ...booking, slot: wanted.slot }, toExtensions({ isReferral }));
  const { id, start, end } = getRequestedSlot(call, moved, booking);
  release(call, booking);
  call.state.takenSlots.push(id);
  return { ...moved, start, end, status: 'booked' };
}

function change(call: PatientCall) {
  const booking = getBooking(call);
  const wanted = getBody<Appointment>(call);
  const { state } = call;
  const keep = (changed: Appointment) => {
    state.appointments[booking.id!] = changed;
    return toAnswer(call, changed);
  };

  if (wanted.status === 'cancelled') {
    const cancelled = cancel(call, booking, isLost(call, booking));
    return keep({ ...cancelled, cancelationReason: booking.cancelationReason ?? wanted.cancelationReason });
  }
  // After a payment the application asks whether the time is still held.
  if (isTrue(wanted, 'checkAndUpdateAppointment')) {
    if (isCancelled(booking) || isLost(call, booking)) throw slotIsTaken();
    return toAnswer(call, booking);
  }
  return keep(
    wanted.slot?.length ? move(call, booking, wanted) : withExtensions(booking, wanted.extension ?? []),
  );
}

/** A new time for an appointment that is paid and whose own time is lost: the money goes along. */
function bookInstead(call: PatientCall, wanted: Appointment, paidId: string) {
  // The same request again: its answer was lost.
  const standing = Object.values(call.state.appointments).find(
    one =>
      !isCancelled(one) &&
      getExtension(one.extension, 'appointmentId') === paidId &&
      one.slot?.[0]?.reference === wanted.slot?.[0]?.reference,
  );
  if (standing) return standing;
  const paid = getBooking({ ...call, pathParams: { id: paidId } });
  if (wanted.slot?.[0]?.reference === paid.slot?.[0]?.reference) throw slotIsTaken();
  const booked = book(call, wanted, getRequestedSlot(call, wanted, paid));
  const isMoved = movePayments(call.state, paidId, booked.id!);
  if (!isLost(call, paid)) release(call, paid);
  call.state.appointments[paidId] = { ...paid, status: 'cancelled' };
  return (call.state.appointments[booked.id!] = withExtensions(
    booked,
    toExtensions({ paymentCompleted: `${isMoved}` }),
  ));
}

/** Says that the patient's ID has expired: a video consultation needs a valid one. */
function saidOfDocument({ state, now, translate }: PatientCall, wanted: Appointment) {
  const patient = state.patients[patientOf(wanted)];
  if (!patient || !isDocumentExpired(patient, now)) return [];
  const IDExpiryMessage = translate({
    en: 'This ID has expired. Please update it before a video consultation.',
    ar: 'انتهت صلاحية الهوية. يرجى تحديثها قبل الاستشارة بالفيديو.',
  });
  return toExtensions({ isIdExpired: true, IDExpiryMessage });
}

/** Prices, books, lists and changes appointments. */
export const appointments: Service = ({ patients }, at) => {
  const address = at.BASE_URL + at.APPOINTMENT_URL;

  patients.post(address, call => {
    const wanted = getBody<Appointment>(call);
    const isQuestion = isTrue(wanted, 'getPreBookingAppointmentCharges');
    const known = !isQuestion && findRepeatedBooking(call, wanted);
    if (known) return toAnswer(call, known);
    const paidId = getExtension(wanted.extension, 'appointmentId');
    if (paidId) return toAnswer(call, bookInstead(call, wanted, paidId));
    const slot = getRequestedSlot(call, wanted);
    if (isQuestion) {
      holdSlot(call, slot.id);
      const answer = { ...wanted, participant: getParticipants(call, wanted) };
      return withExtensions(answer, [...priceOf(call, wanted, slot), ...saidOfDocument(call, wanted)]);
    }
    return toAnswer(call, book(call, wanted, slot));
  });

  patients.get(address, call => {
    const { patient, flag, appointmentType = 'All' } = call.query;
    const mode = { 'In-Person': 'in-person', 'Video Consultation': 'online', HOME: 'home' }[appointmentType];
    if (flag === 'Packages') return getCarePackages(call);
    placePreorders(call);
    const entry = [...bookingsOf(call).map(booking => toAnswer(call, booking)), ...getCareVisits(call)]
      .filter(booking => !patient || patientOf(booking) === patient)
      .filter(booking => !mode || getExtension(booking.extension, 'appointmentMode')?.toLowerCase() === mode)
      .filter(booking => !flag || flag === 'ALL' || getExtension(booking.extension, 'flag') === flag)
      .sort((a, b) => Date.parse(b.start!) - Date.parse(a.start!))
      .map(resource => ({ resource }));
    return { resourceType: 'Bundle', entry, meta: { extension: [] } };
  });

  patients.get(`${address}/:id`, call => {
    placePreorders(call);
    const booking = toAnswer(call, getBooking(call));
    return call.query.lat === undefined
      ? booking
      : { resourceType: 'Bundle', entry: [{ resource: booking }] };
  });
  patients.put(`${address}/:id`, change);

  patients.get(`${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/cancelReasons`, ({ translate }) => ({
    data: [
      { en: 'I can’t come at that time', ar: 'لا يناسبني الوقت' },
      { en: 'I feel better', ar: 'أشعر بتحسن' },
      { en: 'I chose another doctor', ar: 'اخترت طبيبًا آخر' },
      { en: 'Booked by mistake', ar: 'حجزت بالخطأ' },
    ].map(reason => ({ description: translate(reason), active: 'true' })),
  }));
};
