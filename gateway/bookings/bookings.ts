import type { Appointment } from 'fhir/r4';
import { actorOf } from '../../src/base/helpers/appointmentRecord.ts';
import { getExtension, toExtensions } from '../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../accounts.ts';
import { isKeptForOthers } from '../doctors/holds.ts';
import { slotOf, type Slot } from '../doctors/slots.ts';
import type { PatientCall, VisitorCall } from '../doors.ts';
import { themeOf } from '../pharmacy/landing.ts';
import { offerItem } from '../pharmacy/records.ts';
import { notYours, refuse } from '../refusals.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { withExtensions } from './extensions.ts';
import { saidOfMedicines } from './medicines.ts';
import { currentPayment, isPaid as isCaptured, paymentsFor, refund } from './payments.ts';
import { peopleOf } from './people.ts';
import { priceOf } from './prices.ts';
import { hasOtherBooking, refusedTimes, slotIsTaken } from './refusals.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

export const patientOf = (booking: Appointment) => actorOf(booking, 'Patient')?.reference ?? '';

export const isCancelled = ({ status }: Appointment) => status === 'cancelled';
/** Whether an appointment is over. A video call may end before its time does. */
export const isPast = ({ end, status }: Appointment, now: number) =>
  Date.parse(end!) < now || status === 'fulfilled';

/** The hospitals of a market know what is booked there, whoever it is for. */
function isHere({ country }: VisitorCall, { slot }: Appointment) {
  const [, clinicId] = slot?.[0]?.reference?.split('-') ?? [];
  return (clinics.find(({ id }) => id === clinicId)?.country ?? country) === country;
}

/** Whether it is a video call. */
export const isOnline = ({ extension }: Appointment) =>
  getExtension(extension, 'appointmentMode')?.toLowerCase() === 'online';

/** Whether somebody has seen the doctor. To a call they have to come; nobody notes who comes to a hospital. */
export const wasHeld = (booking: Appointment, now: number) =>
  isPast(booking, now) &&
  !isCancelled(booking) &&
  (!isOnline(booking) || ['arrived', 'fulfilled'].includes(booking.status));

const feeOf = ({ extension }: Appointment) => getExtension(extension, 'paymentAmount');
const isPaid = ({ extension }: Appointment) => getExtension(extension, 'paymentCompleted') === 'true';

/** Computes a fee that is still open, as soon as the insurance has answered. */
function priced(call: VisitorCall, booking: Appointment) {
  const slot = feeOf(booking) === '-' && slotOf(call.state, booking.slot?.[0]?.reference ?? '');
  return slot
    ? (call.state.appointments[booking.id!] = withExtensions(booking, priceOf(call, booking, slot)))
    : booking;
}

/** The appointments of everybody in an account. */
export const bookingsOf = (call: VisitorCall & Pick<PatientCall, 'account'>) =>
  Object.values(call.state.appointments)
    .filter(booking => patientIdsOf(call.account).includes(patientOf(booking)) && isHere(call, booking))
    .map(booking => priced(call, booking));

export function bookingCalled(call: PatientCall) {
  const booking = call.state.appointments[call.path.id ?? ''];
  if (!booking || !isHere(call, booking))
    throw refuse(404, { en: 'There is no such appointment.', ar: 'هذا الموعد غير موجود.' });
  if (!patientIdsOf(call.account).includes(patientOf(booking))) throw notYours();
  return priced(call, booking);
}

/** The time that a request asks for, if it can still be had. `own` is the booking that is moved. */
export function wantedSlot(call: PatientCall, booking: Appointment, own?: Appointment): Slot {
  const { state, now, account } = call;
  if (!patientIdsOf(account).includes(patientOf(booking))) throw notYours();
  const slot = slotOf(state, booking.slot?.[0]?.reference ?? '');
  const isOwn = !!slot && own?.slot?.[0]?.reference === slot.id;
  if (!slot || (!slot.isFree && !isOwn) || Date.parse(slot.start) <= now || isKeptForOthers(call, slot.id))
    throw slotIsTaken();

  const [hour, minute] = slot.start.slice(11, 16).split(':').map(Number);
  const refusal = refusedTimes[hour! * 60 + minute!]?.();
  // Only an insurance asks for a referral.
  const isReferred =
    getExtension(booking.extension, 'isReferral') === 'true' ||
    getExtension(booking.extension, 'payerType') !== 'Insurance';
  if (refusal && !(refusal.status === 412 && isReferred)) throw refusal;

  const other = bookingsOf(call).find(
    known =>
      known.id !== own?.id &&
      !isCancelled(known) &&
      patientOf(known) === patientOf(booking) &&
      Math.abs(Date.parse(known.start!) - Date.parse(slot.start)) < 20 * MINUTE,
  );
  if (other) throw hasOtherBooking(other.id!);
  return slot;
}

/**
 * The appointment that the same request has booked already, if its answer was lost. Until it is paid, its price is
 * computed again, since the insurance may have changed, and so may the way to pay.
 */
export function alreadyBooked(call: PatientCall, booking: Appointment) {
  const wanted = booking.slot?.[0]?.reference ?? '';
  const known = bookingsOf(call).find(
    other =>
      !isCancelled(other) && other.slot?.[0]?.reference === wanted && patientOf(other) === patientOf(booking),
  );
  if (!known || isPaid(known)) return known;
  const price = priceOf(call, booking, slotOf(call.state, wanted)!);
  const paymentChoice = getExtension(booking.extension, 'paymentChoice');
  const chosen = paymentChoice ? toExtensions({ paymentChoice }) : [];
  return (call.state.appointments[known.id!] = withExtensions(known, [...price, ...chosen]));
}

/** The pharmacy's offer that fits the doctor's speciality, as a banner. */
function bannerAfter(call: PatientCall, slot?: Slot) {
  const { mobile, redirectionUrl, id, name } = offerItem(
    call,
    themeOf(slot?.doctor.speciality.en).offer ?? 'basics',
  );
  return toExtensions({
    imageForMobile: mobile,
    routeURLForMobile: redirectionUrl,
    bannerId: id,
    bannerName: name,
  });
}

/** A visit to a clinic can be paid there, and medicines at the door. */
export const isPaidThere = (booking: Appointment) =>
  !isOnline(booking) || getExtension(booking.extension, 'paymentChoice') === 'cashcardondelivery';

/** Whether the patient has nothing to pay in the application. */
const isSettled = (booking: Appointment) =>
  isPaid(booking) || Number(feeOf(booking)) === 0 || isPaidThere(booking);

/** The states of a booking, with the label of each on the screen. */
const stageLabels = {
  Cancelled: { en: 'Cancelled', ar: 'ملغى' },
  Completed: { en: 'Completed', ar: 'مكتمل' },
  Missed: { en: 'Missed', ar: 'فائت' },
  Arrived: { en: 'Checked in', ar: 'تم تسجيل الوصول' },
  'Payment Processing': { en: 'Payment being checked', ar: 'جارٍ التحقق من الدفع' },
  'Fee Under Process': { en: 'Fee to be confirmed', ar: 'جارٍ احتساب الرسوم' },
  Confirmed: { en: 'Confirmed', ar: 'مؤكد' },
  'Pending Payment': { en: 'Payment pending', ar: 'بانتظار الدفع' },
};

function stageOf({ state, now }: PatientCall, booking: Appointment): keyof typeof stageLabels {
  if (isCancelled(booking)) return 'Cancelled';
  if (wasHeld(booking, now)) return 'Completed';
  if (isPast(booking, now)) return 'Missed';
  if (!isOnline(booking) && booking.status === 'arrived') return 'Arrived';
  if (!isPaid(booking) && currentPayment(state, booking.id!)?.state === 'AWAIT_3DS')
    return 'Payment Processing';
  if (feeOf(booking) === '-') return 'Fee Under Process';
  return isSettled(booking) ? 'Confirmed' : 'Pending Payment';
}

/** What the service adds to a booking when somebody reads it. */
export function answered(call: PatientCall, booking: Appointment): Appointment {
  const { now, say, state } = call;
  const stage = stageOf(call, booking);
  const isOver = isPast(booking, now) || isCancelled(booking);
  const isHeld = wasHeld(booking, now);
  const slot = slotOf(state, booking.slot?.[0]?.reference ?? '');
  const mayFollowUp = isHeld && now - Date.parse(booking.end!) < 7 * DAY;
  // The waiting room opens half an hour before.
  const isSoon = Date.parse(booking.start!) - now < 30 * MINUTE;
  return withExtensions({ ...booking, participant: peopleOf(call, booking) }, [
    ...(isHeld ? saidOfMedicines(call, booking) : []),
    ...toExtensions({
      epharmacyBannerInfo: isHeld ? bannerAfter(call, slot) : undefined,
      flag: isOver ? 'PAST' : 'UPCOMING',
      bookingStatus: stage,
      bookingStatusDisplay: say(stageLabels[stage]),
      paymentCompleted: `${isPaid(booking)}`,
      paymentReference: currentPayment(state, booking.id!)?.reference,
      payLaterCTA:
        stage === 'Pending Payment'
          ? say({ en: 'You can pay until the call begins.', ar: 'يمكنك الدفع حتى بدء المكالمة.' })
          : undefined,
      checkIn: `${!isOver && stage !== 'Arrived' && isSettled(booking) && isSoon}`,
      encounterId: `E${booking.id}`,
      isCDP: getExtension(booking.extension, 'isCDP'),
      followUpConsultAllowed: `${mayFollowUp}`,
      followUpConsultAppointmentModes: slot?.doctor.modes[1] ? 'BOTH' : undefined,
    }),
  ]);
}

/** Takes the time, and keeps the appointment. */
export function book(call: PatientCall, booking: Appointment, slot: Slot) {
  const { state } = call;
  const id = String((state.lastAppointmentNumber += 1));
  const created = new Date(call.now).toISOString();
  state.takenSlots.push(slot.id);
  delete state.keptTimes[call.account.id];
  const kept: Appointment = { ...booking, id, created, status: 'booked', start: slot.start, end: slot.end };
  state.appointments[id] = withExtensions(kept, [
    ...priceOf(call, booking, slot),
    { url: 'hisSystem', valueIdentifier: { system: 'PELLIO-HIS', value: `B${id}` } },
  ]);
  return state.appointments[id]!;
}

/** Calls an appointment off: its time is free again, and what was paid for it goes back. */
export function cancel(call: PatientCall, booking: Appointment, isTimeLost: boolean): Appointment {
  const { state } = call;
  if (!isTimeLost && !isCancelled(booking)) release(call, booking);
  // Ready-made appointments are paid, but have no order here.
  const isPaidBefore =
    !isCancelled(booking) && isPaid(booking) && !paymentsFor(state, booking.id!).some(isCaptured);
  refund(call, booking.id!);
  if (isPaidBefore) {
    const amount = Math.round(Number(getExtension(booking.extension, 'paymentAmount')) * 100);
    state.books.refunds.push({ reference: `P${booking.id}`, appointmentId: booking.id!, amount });
  }
  return { ...booking, status: 'cancelled' };
}

/** Gives the time back. */
export function release({ state }: PatientCall, booking: Appointment) {
  const taken = booking.slot?.[0]?.reference;
  state.takenSlots = state.takenSlots.filter(id => id !== taken);
}
