/*
 * Takes a booking of care at home from held times to a confirmed and paid visit. The first request
 * either creates a payment order or, for cash, hands back the booking's heldAs. The client then
 * sends the order's reference or that heldAs to confirm, which checks payment, hold and times
 * before it sets isConfirmed. A booking confirmed for payment at the visit can still be paid
 * later: createOrder accepts it while its payment is PENDING, and the last route stores the
 * reference.
 */
import type { Payment } from '../../bookings/createPaymentOrder.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { isPaid, refund } from '../../bookings/payments.ts';
import { paymentStatusOf } from '../../homecare/bookingRecord.ts';
import { getBooking } from '../../homecare/bookings.ts';
import type { CareBooking } from '../../homecare/records.ts';
import { holdExpiredText, notYourBooking, timeTaken } from '../../homecare/refusals.ts';
import { isFree, isHeld } from '../../homecare/slots.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { orderRecord } from '../payment/payments.ts';

const nothingToPay = () => refuse(409, { en: 'There is nothing to pay here.', ar: 'لا يوجد مبلغ مستحق.' });
const holdHasExpired = () => refuse(410, holdExpiredText);

/**
 * A stored reference means that an order has already paid. Without one, a confirmed booking must
 * have a PENDING payment, and an unconfirmed one must still be held.
 */
const canBePaid = (call: PatientCall, booking: CareBooking) =>
  !booking.isCancelled &&
  !booking.reference &&
  (booking.isConfirmed ? paymentStatusOf(call, booking) === 'PENDING' : isHeld(booking, call.now));

interface SentPayment {
  userId?: string;
  payment?: Payment & { amount?: { value?: number } };
  homecareDetails?: { customerId?: string; bookingId?: string; paymentMode?: string };
}

/** The booking to pay. The request names the booking's patient, even if someone else pays. */
function getBookingToPay(call: PatientCall) {
  const { userId, homecareDetails: { customerId, bookingId } = {} } = getBody<SentPayment>(call);
  const booking = getBooking(call, bookingId);
  // Both ids must name the booking's patient. If homecareDetails is missing, customerId is
  // undefined and the request is refused here at the latest.
  if (userId !== booking.patientId || customerId !== booking.patientId) throw notYourBooking();
  return booking;
}

/** Creates a payment order for a booking that can still be paid. */
function createOrder(call: PatientCall) {
  const { payment = {} } = getBody<SentPayment>(call);
  const booking = getBookingToPay(call);
  if (!canBePaid(call, booking)) throw booking.isConfirmed ? nothingToPay() : holdHasExpired();
  // The client's amount is only compared, and a missing one is refused as well. The order is
  // created with the booking's own amount.
  if (payment.amount?.value !== booking.amount)
    throw refuse(400, { en: 'This isn’t the amount that is due.', ar: 'هذا ليس المبلغ المستحق.' });
  return createPaymentOrder(call, booking.id, booking.amount, payment);
}

/** The user's own payment order, if it has paid for this booking. */
function getPaidOrder({ state, account }: PatientCall, booking: CareBooking, reference: string) {
  const order = state.orders[reference];
  if (order && order.userId !== account.patientId) throw notYours();
  // An unknown reference ends here too, because its appointmentId is undefined. After this check
  // the order exists, is paid and belongs to this booking.
  if (order?.appointmentId !== booking.id || !isPaid(order))
    throw refuse(402, { en: 'This isn’t paid yet.', ar: 'لم يتم الدفع بعد.' });
  return order;
}

/** Confirms a booking for which times were held. If the hold has expired, the payment is refunded. */
function confirm(call: PatientCall) {
  const { now, query } = call;
  const booking = getBooking(call, query.bookingId);
  const { referenceId = '' } = query;
  // The same request again: the first answer was lost.
  if (booking.isConfirmed && (booking.reference ?? booking.heldAs) === referenceId)
    return { data: booking.id };
  // Reached only with a reference other than the one that confirmed the booking.
  if (booking.isConfirmed) throw nothingToPay();
  // The cash route gave out heldAs as its transactionId, so getting it back means payment at the
  // visit, and no order is looked up.
  const isPaidAtVisit = referenceId === booking.heldAs;
  const order = isPaidAtVisit ? undefined : getPaidOrder(call, booking, referenceId);
  // Must follow the payment check: an unpaid reference throws there and leaves the booking
  // untouched, so a wrong reference can't cancel it.
  if (!isHeld(booking, now)) {
    refund(call, booking.id);
    booking.isCancelled = true;
    throw holdHasExpired();
  }
  // Don't refund yet: the user can choose another time or a refund.
  if (booking.visits.some(visit => !isFree(call, booking, visit))) throw timeTaken();
  // For payment at the visit, reference stays undefined. A repeated request is then recognised by
  // heldAs.
  Object.assign(booking, { isConfirmed: true, reference: order?.reference });
  return { data: booking.id };
}

/** Payments for visits at home. */
export const carePayments: Service = ({ patients }, endpoints) => {
  patients.post(endpoints.BASE_URL + endpoints.INITIATE_HOMECARE_PAYMENT_URL, call => {
    // Online payment answers with the order as JSON text, cash with a plain object.
    if (getBody<SentPayment>(call).homecareDetails?.paymentMode !== 'CASH')
      return { data: JSON.stringify(orderRecord(call, createOrder(call))) };
    const booking = getBookingToPay(call);
    if (!canBePaid(call, booking)) throw holdHasExpired();
    return { data: { transactionId: booking.heldAs } };
  });
  patients.get(endpoints.BASE_URL + endpoints.GET_HOMECARE_PAYMENT_STATUS_URL, call => {
    const order = call.state.orders[call.query.orderReferenceId ?? ''];
    if (!order) throw refuse(404, { en: 'There is no such payment.', ar: 'عملية الدفع هذه غير موجودة.' });
    // The order's owner and the userId in the query must both be the account's patient.
    if (![order.userId, call.query.userId].every(id => id === call.account.patientId)) throw notYours();
    return orderRecord(call, order);
  });
  patients.post(endpoints.BASE_URL + endpoints.HOMECARE_CONFIRM_SLOT, confirm);

  // Records a payment for a booking that is already confirmed.
  patients.put(endpoints.BASE_URL + endpoints.UPDATE_PAYMENT_URL, call => {
    const { bookingId, referenceId = '' } = getBody<{ bookingId?: string; referenceId?: string }>(call);
    const booking = getBooking(call, bookingId);
    const { reference } = getPaidOrder(call, booking, referenceId);
    if (booking.isCancelled || !booking.isConfirmed) throw nothingToPay();
    // Keeps a reference that is already there, so repeating the request changes nothing and gets
    // the same answer.
    booking.reference ??= reference;
    return { data: { bookingId: booking.id } };
  });
};
