import type { Appointment } from 'fhir/r4';
import { getParticipant } from '../../src/base/helpers/appointmentRecord.ts';
import { getExtension, toExtensions } from '../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../accounts.ts';
import { isHeldByOthers } from '../doctors/holds.ts';
import { findSlot, type Slot } from '../doctors/slots.ts';
import { getThemeForSpeciality } from '../pharmacy/landing.ts';
import { offerItem } from '../pharmacy/records.ts';
import { notYours, refuse } from '../refusals.ts';
import type { PatientCall, VisitorCall } from '../routers.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { withExtensions } from './extensions.ts';
import { getMedicineExtensions } from './medicines.ts';
import { getParticipants } from './participants.ts';
import { currentPayment, isPaid as isCaptured, paymentsFor, refund } from './payments.ts';
import { priceOf } from './prices.ts';
import { overlappingBooking, refusedTimes, slotTaken } from './refusals.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

export const patientOf = (booking: Appointment) => getParticipant(booking, 'Patient')?.reference ?? '';

export const isCancelled = ({ status }: Appointment) => status === 'cancelled';
/** Whether an appointment is over. The doctor can end a video call early. */
export const isPast = ({ end, status }: Appointment, now: number) =>
  Date.parse(end!) < now || status === 'fulfilled';

/** Whether an appointment belongs to this market: the hospitals of the other one don't know about it. */
function isInMarket({ country }: VisitorCall, { slot }: Appointment) {
  const [, clinicId] = slot?.[0]?.reference?.split('-') ?? [];
  return (clinics.find(({ id }) => id === clinicId)?.country ?? country) === country;
}

/** Whether the visit is a video call. */
export const isVideoVisit = ({ extension }: Appointment) =>
  getExtension(extension, 'appointmentMode')?.toLowerCase() === 'online';

/** Whether the visit has taken place. For a video call the patient has to arrive; at a hospital nobody records arrivals. */
export const hasTakenPlace = (booking: Appointment, now: number) =>
  isPast(booking, now) &&
  !isCancelled(booking) &&
  (!isVideoVisit(booking) || ['arrived', 'fulfilled'].includes(booking.status));

const feeOf = ({ extension }: Appointment) => getExtension(extension, 'paymentAmount');
const isPaid = ({ extension }: Appointment) => getExtension(extension, 'paymentCompleted') === 'true';

/** Calculates a price that was still open, as soon as the insurance has answered. */
function withPrice(call: VisitorCall, booking: Appointment) {
  const slot = feeOf(booking) === '-' && findSlot(call.state, booking.slot?.[0]?.reference ?? '');
  return slot
    ? (call.state.appointments[booking.id!] = withExtensions(booking, priceOf(call, booking, slot)))
    : booking;
}

/** The appointments of all patients of an account. */
export const bookingsOf = (call: VisitorCall & Pick<PatientCall, 'account'>) =>
  Object.values(call.state.appointments)
    .filter(booking => patientIdsOf(call.account).includes(patientOf(booking)) && isInMarket(call, booking))
    .map(booking => withPrice(call, booking));

export function getBooking(call: PatientCall) {
  const booking = call.state.appointments[call.pathParams.id ?? ''];
  if (!booking || !isInMarket(call, booking))
    throw refuse(404, { en: 'There is no such appointment.', ar: 'هذا الموعد غير موجود.' });
  if (!patientIdsOf(call.account).includes(patientOf(booking))) throw notYours();
  return withPrice(call, booking);
}

/** The slot that a request wants to book, if it is still free. `movedBooking` is the booking that is being moved. */
export function getRequestedSlot(call: PatientCall, booking: Appointment, movedBooking?: Appointment): Slot {
  const { state, now, account } = call;
  if (!patientIdsOf(account).includes(patientOf(booking))) throw notYours();
  const slot = findSlot(state, booking.slot?.[0]?.reference ?? '');
  const isUnchanged = !!slot && movedBooking?.slot?.[0]?.reference === slot.id;
  if (
    !slot ||
    (!slot.isFree && !isUnchanged) ||
    Date.parse(slot.start) <= now ||
    isHeldByOthers(call, slot.id)
  )
    throw slotTaken();

  const [hour, minute] = slot.start.slice(11, 16).split(':').map(Number);
  const refusal = refusedTimes[hour! * 60 + minute!]?.();
  // Only insurances require a referral.
  const isReferred =
    getExtension(booking.extension, 'isReferral') === 'true' ||
    getExtension(booking.extension, 'payerType') !== 'Insurance';
  if (refusal && !(refusal.status === 412 && isReferred)) throw refusal;

  const overlapping = bookingsOf(call).find(
    candidate =>
      candidate.id !== movedBooking?.id &&
      !isCancelled(candidate) &&
      patientOf(candidate) === patientOf(booking) &&
      Math.abs(Date.parse(candidate.start!) - Date.parse(slot.start)) < 20 * MINUTE,
  );
  if (overlapping) throw overlappingBooking(overlapping.id!);
  return slot;
}

/**
 * The appointment that the same request has already booked, if its answer was lost. Until the appointment is paid, the
 * price is calculated again, since the insurance and the payment method may have changed.
 */
export function findRepeatedBooking(call: PatientCall, booking: Appointment) {
  const slotId = booking.slot?.[0]?.reference ?? '';
  const repeated = bookingsOf(call).find(
    candidate =>
      !isCancelled(candidate) &&
      candidate.slot?.[0]?.reference === slotId &&
      patientOf(candidate) === patientOf(booking),
  );
  if (!repeated || isPaid(repeated)) return repeated;
  const price = priceOf(call, booking, findSlot(call.state, slotId)!);
  const paymentChoice = getExtension(booking.extension, 'paymentChoice');
  const choiceExtensions = paymentChoice ? toExtensions({ paymentChoice }) : [];
  return (call.state.appointments[repeated.id!] = withExtensions(repeated, [...price, ...choiceExtensions]));
}

/** A banner with the pharmacy's offer for the doctor's speciality. */
function bannerExtensions(call: PatientCall, slot?: Slot) {
  const { mobile, redirectionUrl, id, name } = offerItem(
    call,
    getThemeForSpeciality(slot?.doctor.speciality.en).offer ?? 'basics',
  );
  return toExtensions({
    imageForMobile: mobile,
    routeURLForMobile: redirectionUrl,
    bannerId: id,
    bannerName: name,
  });
}

/** Whether the visit can be paid at the clinic, or its medicines on delivery. */
export const isPaidOnSite = (booking: Appointment) =>
  !isVideoVisit(booking) || getExtension(booking.extension, 'paymentChoice') === 'cashcardondelivery';

/** Whether the patient has nothing to pay in the app. */
const isSettled = (booking: Appointment) =>
  isPaid(booking) || Number(feeOf(booking)) === 0 || isPaidOnSite(booking);

/** The stages of a booking, with their labels on the screen. */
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
  if (hasTakenPlace(booking, now)) return 'Completed';
  if (isPast(booking, now)) return 'Missed';
  if (!isVideoVisit(booking) && booking.status === 'arrived') return 'Arrived';
  if (!isPaid(booking) && currentPayment(state, booking.id!)?.state === 'AWAIT_3DS')
    return 'Payment Processing';
  if (feeOf(booking) === '-') return 'Fee Under Process';
  return isSettled(booking) ? 'Confirmed' : 'Pending Payment';
}

/** Adds the fields that the service calculates for each answer. */
export function toAnswer(call: PatientCall, booking: Appointment): Appointment {
  const { now, translate, state } = call;
  const stage = stageOf(call, booking);
  const isOver = isPast(booking, now) || isCancelled(booking);
  const isCompleted = hasTakenPlace(booking, now);
  const slot = findSlot(state, booking.slot?.[0]?.reference ?? '');
  const mayFollowUp = isCompleted && now - Date.parse(booking.end!) < 7 * DAY;
  // The waiting room opens half an hour before the visit.
  const isSoon = Date.parse(booking.start!) - now < 30 * MINUTE;
  return withExtensions({ ...booking, participant: getParticipants(call, booking) }, [
    ...(isCompleted ? getMedicineExtensions(call, booking) : []),
    ...toExtensions({
      epharmacyBannerInfo: isCompleted ? bannerExtensions(call, slot) : undefined,
      flag: isOver ? 'PAST' : 'UPCOMING',
      bookingStatus: stage,
      bookingStatusDisplay: translate(stageLabels[stage]),
      paymentCompleted: `${isPaid(booking)}`,
      paymentReference: currentPayment(state, booking.id!)?.reference,
      payLaterCTA:
        stage === 'Pending Payment'
          ? translate({ en: 'You can pay until the call begins.', ar: 'يمكنك الدفع حتى بدء المكالمة.' })
          : undefined,
      checkIn: `${!isOver && stage !== 'Arrived' && isSettled(booking) && isSoon}`,
      encounterId: `E${booking.id}`,
      isCDP: getExtension(booking.extension, 'isCDP'),
      followUpConsultAllowed: `${mayFollowUp}`,
      followUpConsultAppointmentModes: slot?.doctor.modes[1] ? 'BOTH' : undefined,
    }),
  ]);
}

/** Takes the slot and stores the appointment. */
export function book(call: PatientCall, booking: Appointment, slot: Slot) {
  const { state } = call;
  const id = String((state.lastAppointmentNumber += 1));
  const created = new Date(call.now).toISOString();
  state.takenSlots.push(slot.id);
  delete state.heldSlots[call.account.id];
  const appointment: Appointment = {
    ...booking,
    id,
    created,
    status: 'booked',
    start: slot.start,
    end: slot.end,
  };
  state.appointments[id] = withExtensions(appointment, [
    ...priceOf(call, booking, slot),
    { url: 'hisSystem', valueIdentifier: { system: 'PELLIO-HIS', value: `B${id}` } },
  ]);
  return state.appointments[id]!;
}

/** Cancels an appointment: frees its slot, and refunds its payments. */
export function cancel(call: PatientCall, booking: Appointment, isTimeLost: boolean): Appointment {
  const { state } = call;
  if (!isTimeLost && !isCancelled(booking)) release(call, booking);
  // The appointments of the seed data are paid, but have no payment order.
  const isPaidBefore =
    !isCancelled(booking) && isPaid(booking) && !paymentsFor(state, booking.id!).some(isCaptured);
  refund(call, booking.id!);
  if (isPaidBefore) {
    const amount = Math.round(Number(getExtension(booking.extension, 'paymentAmount')) * 100);
    state.books.refunds.push({ reference: `P${booking.id}`, appointmentId: booking.id!, amount });
  }
  return { ...booking, status: 'cancelled' };
}

/** Frees the slot of a booking. */
export function release({ state }: PatientCall, booking: Appointment) {
  const slotId = booking.slot?.[0]?.reference;
  state.takenSlots = state.takenSlots.filter(id => id !== slotId);
}
