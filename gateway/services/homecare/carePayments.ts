import type { Payment } from '../../bookings/createPaymentOrder.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { isPaid, refund } from '../../bookings/payments.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { paymentStatusOf } from '../../homecare/bookingRecord.ts';
import { getBooking } from '../../homecare/bookings.ts';
import type { CareBooking } from '../../homecare/records.ts';
import { holdExpiredText, notYourBooking, timeIsTaken } from '../../homecare/refusals.ts';
import { isFree, isHeld } from '../../homecare/slots.ts';
import { notYours, refuse } from '../../refusals.ts';
import { orderRecord } from '../payment/payments.ts';

const nothingToPay = () => refuse(409, { en: 'There is nothing to pay here.', ar: 'لا يوجد مبلغ مستحق.' });
const hasRunOut = () => refuse(410, holdExpiredText);

const canBePaid = (call: PatientCall, booking: CareBooking) =>
  !booking.isCancelled &&
  !booking.reference &&
  (booking.isConfirmed ? paymentStatusOf(call, booking) === 'PENDING' : isHeld(booking, call.now));

interface Sent {
  userId?: string;
  payment?: Payment & { amount?: { value?: number } };
  homecareDetails?: { customerId?: string; bookingId?: string; paymentMode?: string };
}

/** The booking that is to be paid. The request names the patient of the booking, whoever pays. */
function bookingIn(call: PatientCall) {
  const { userId, homecareDetails: { customerId, bookingId } = {} } = getBody<Sent>(call);
  const booking = getBooking(call, bookingId);
  if (userId !== booking.patientId || customerId !== booking.patientId) throw notYourBooking();
  return booking;
}

/** What is due for a booking that can still be paid. */
function orderFor(call: PatientCall) {
  const { payment = {} } = getBody<Sent>(call);
  const booking = bookingIn(call);
  if (!canBePaid(call, booking)) throw booking.isConfirmed ? nothingToPay() : hasRunOut();
  if (payment.amount?.value !== booking.amount)
    throw refuse(400, { en: 'This isn’t the amount that is due.', ar: 'هذا ليس المبلغ المستحق.' });
  return createPaymentOrder(call, booking.id, booking.amount, payment);
}

/** The person's own order that has paid for this booking. */
function paidOrder({ state, account }: PatientCall, booking: CareBooking, reference: string) {
  const order = state.orders[reference];
  if (order && order.userId !== account.patientId) throw notYours();
  if (order?.appointmentId !== booking.id || !isPaid(order))
    throw refuse(402, { en: 'This isn’t paid yet.', ar: 'لم يتم الدفع بعد.' });
  return order;
}

/** Makes a booking of the times that were held. One that comes too late gets its money back. */
function confirm(call: PatientCall) {
  const { now, query } = call;
  const booking = getBooking(call, query.bookingId);
  const { referenceId = '' } = query;
  // The same question again: its answer was lost.
  if (booking.isConfirmed && (booking.reference ?? booking.heldAs) === referenceId)
    return { data: booking.id };
  if (booking.isConfirmed) throw nothingToPay();
  const isOnDelivery = referenceId === booking.heldAs;
  const order = isOnDelivery ? undefined : paidOrder(call, booking, referenceId);
  if (!isHeld(booking, now)) {
    refund(call, booking.id);
    booking.isCancelled = true;
    throw hasRunOut();
  }
  // The money stays for now: the person decides between another time and a refund.
  if (booking.visits.some(visit => !isFree(call, booking, visit))) throw timeIsTaken();
  Object.assign(booking, { isConfirmed: true, reference: order?.reference });
  return { data: booking.id };
}

/** Paying for visits at home. */
export const carePayments: Service = ({ patients }, at) => {
  patients.post(at.BASE_URL + at.INITIATE_HOMECARE_PAYMENT_URL, call => {
    if (getBody<Sent>(call).homecareDetails?.paymentMode !== 'CASH')
      return { data: JSON.stringify(orderRecord(call, orderFor(call))) };
    const booking = bookingIn(call);
    if (!canBePaid(call, booking)) throw hasRunOut();
    return { data: { transactionId: booking.heldAs } };
  });
  patients.get(at.BASE_URL + at.GET_HOMECARE_PAYMENT_STATUS_URL, call => {
    const order = call.state.orders[call.query.orderReferenceId ?? ''];
    if (!order) throw refuse(404, { en: 'There is no such payment.', ar: 'عملية الدفع هذه غير موجودة.' });
    if (![order.userId, call.query.userId].every(id => id === call.account.patientId)) throw notYours();
    return orderRecord(call, order);
  });
  patients.post(at.BASE_URL + at.HOMECARE_CONFIRM_SLOT, confirm);

  // For a booking that stands already.
  patients.put(at.BASE_URL + at.UPDATE_PAYMENT_URL, call => {
    const { bookingId, referenceId = '' } = getBody<{ bookingId?: string; referenceId?: string }>(call);
    const booking = getBooking(call, bookingId);
    const { reference } = paidOrder(call, booking, referenceId);
    if (booking.isCancelled || !booking.isConfirmed) throw nothingToPay();
    booking.reference ??= reference;
    return { data: { bookingId: booking.id } };
  });
};
