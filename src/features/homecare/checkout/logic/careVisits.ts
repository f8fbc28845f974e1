import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { HOMECARE_REDIRECT_URL } from '@/base/constants/websites';
import { store } from '@/base/store/store';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { paymentRequest } from '@/features/payment/shared/paymentRequest';
import type {
  PurchaseAdapter,
  WithNewId,
  ConfirmationStatus,
} from '@/features/payment/shared/purchaseAdapter';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { getHomecareAppointmentCancel, updateBooking } from '../../data/bookings';
import { cartRecord } from '../../data/cartRecord';
import {
  confirmSlot,
  getHomecarePaymentOrderstatus,
  initiateHomecarePayment,
  updatePayment,
} from '../../data/payments';
import {
  toBookedVisits,
  cleanUpAfterBooking,
  finishFoundBooking,
  rememberUnansweredBooking,
  fetchVisitsStatus,
} from '../../logic/heldTimes';
import { readVisits, type CareVisits, nameOfVisits } from '../../logic/readVisits';
import { showCareResult } from '../../logic/showCareResult';

/** How long the app waits for the confirmation of a payment, before it reads the state of the visits instead. */
const CONFIRMING_MS = 20_000;
/** Visits that are to be paid. The `notes` are stored with them before they are booked. */
export interface CareRequest extends Pick<CareVisits, 'id' | 'isHeld'> {
  notes?: { gender?: string; symptoms?: string; docUrls?: string[] };
  /** A digest of the request with which the times were held. */
  requestDigest?: string;
}

const getPayerId = () => store.getState().userReducer.loggedInUser.userId;
const getRedirectUrls = () => ({
  redirect: HOMECARE_REDIRECT_URL.CONFIRM(),
  cancel: HOMECARE_REDIRECT_URL.CANCEL(),
});

function openOrder(
  { id, isHeld, customerId, amount = 0, currency }: CareVisits,
  paymentMode: 'CASH' | 'CARD' | 'APPLE PAY',
  savedCard?: Parameters<typeof paymentRequest>[2],
) {
  const { cartId } = cartRecord().cartInfo;
  const homecareDetails = { cartId: isHeld ? cartId : undefined, customerId, bookingId: id, paymentMode };
  const payment = paymentRequest(amount, getRedirectUrls(), savedCard, currency);
  return sendRequest(initiateHomecarePayment, { params: { userId: customerId, payment, homecareDetails } });
}

/** Books held times, or adds the payment to an existing booking. Returns the booking's number. */
async function confirmOnServer(visits: CareVisits, referenceId: string) {
  const { id, isHeld } = visits;
  const timeoutMs = CONFIRMING_MS;
  if (!isHeld) {
    const params = { bookingId: id, referenceId, consigmentId: null, updateConsigmentLevel: false } as const;
    const paid = await sendRequest(updatePayment, { params, timeoutMs });
    if (!paid) throw NO_ANSWER_ERROR;
    return String(paid);
  }
  const bookingId = await sendRequest(confirmSlot, { params: { bookingId: id, referenceId }, timeoutMs });
  if (!bookingId) throw NO_ANSWER_ERROR;
  cleanUpAfterBooking(visits);
  return String(bookingId);
}

/**
 * Repeats the request immediately if its answer is lost, since only the confirmations of paid bookings are repeated
 * later.
 */
const confirmWithRetry = (visits: CareVisits, referenceId: string) =>
  confirmOnServer(visits, referenceId).catch((error: ApiError) => {
    if (isTransientError(error)) return confirmOnServer(visits, referenceId);
    throw error;
  });

/** Books the times, to be paid at the visit. */
async function bookUnpaid(visits: CareVisits) {
  const order = await openOrder(visits, 'CASH');
  const isBooked = visits.isHeld && 'transactionId' in order;
  return isBooked ? toBookedVisits(visits, await confirmWithRetry(visits, order.transactionId)) : visits;
}

/** Finds out why a confirmation was refused: the times are no longer held, or were booked in another way meanwhile. */
async function getRefusedStatus(
  visits: CareVisits,
  reference: string,
): Promise<ConfirmationStatus | WithNewId<CareVisits>> {
  try {
    const { isPaid, isBooked, isCancelled, order: currentVisits } = await fetchVisitsStatus(visits);
    if (isCancelled) return 'cancelled';
    if (!isBooked || (!isPaid && !visits.isHeld)) return 'paidOrderGone';
    const bookedVisits = finishFoundBooking(visits, currentVisits.bookingId);
    // Until now these visits were to be paid on site.
    if (!isPaid) await confirmOnServer(bookedVisits, reference);
    return { order: bookedVisits };
  } catch (error) {
    return isTransientError(error as ApiError) ? 'unconfirmed' : 'paidOrderGone';
  }
}

/** Describes to the payment engine how visits at home are paid. */
export const careVisits: PurchaseAdapter<CareVisits, CareRequest> = {
  kind: 'care',
  contentOf: ({ requestDigest }) => requestDigest,
  async placeOrder({ notes, ...visits }) {
    if (notes) await sendRequest(updateBooking, { params: { id: visits.id, ...notes } });
    return (await readVisits(visits)).order;
  },
  idOf: ({ id }) => id,
  amountOf: ({ amount }) => amount,
  fetchStatus: fetchVisitsStatus,
  createPayment: async (visits, { method, savedCard }) =>
    (await openOrder(
      visits,
      method === PAYMENT_OPTIONS.APPLE_PAY.key ? 'APPLE PAY' : 'CARD',
      savedCard,
    )) as PaymentOrder,
  endings() {
    const { redirect, cancel } = getRedirectUrls();
    return { [redirect]: 'done', [cancel]: 'left' };
  },
  fetchPaymentStatus: orderReferenceId =>
    sendRequest(getHomecarePaymentOrderstatus, {
      params: { orderReferenceId, userId: getPayerId() },
      showLoader: false,
    }),
  async confirm(visits, reference) {
    try {
      const bookingId = await confirmOnServer(visits, reference);
      return bookingId === visits.id ? 'exists' : { order: toBookedVisits(visits, bookingId) };
    } catch (error) {
      return isTransientError(error as ApiError) ? 'unconfirmed' : getRefusedStatus(visits, reference);
    }
  },
  // Nothing has to be undone: the hold expires by itself, and until then the patient can try again on the same screen.
  cancelUnpaid: () => Promise.resolve(true),
  refund: ({ bookingId }, reason = 'Not available after the payment') =>
    sendRequest(getHomecareAppointmentCancel, { params: { bookingId, cancelledBy: getPayerId(), reason } }),
  async completeUnpaid(order, method, show) {
    const bookedVisits = await bookUnpaid(order).catch(async error => {
      // Visits that are booked already are refused, if the answer to the first booking was lost.
      const status = order.isHeld ? await fetchVisitsStatus(order).catch(() => undefined) : undefined;
      if (status?.isBooked) return finishFoundBooking(order, status.order.bookingId);
      if (order.isHeld) rememberUnansweredBooking({ order, method });
      throw error;
    });
    void show(() => showCareResult({ end: 'unpaid' }, { order: bookedVisits, method }));
    return bookedVisits;
  },
  resultScreens: ['BookingConfirmation', 'OrderFailed'],
  showResult: showCareResult,
  showAlert: (visits, kind) => showPaymentAlert(nameOfVisits(visits), kind),
};
