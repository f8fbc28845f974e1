import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { HOMECARE_REDIRECT_URL } from '@/base/constants/websites';
import { store } from '@/base/store/handle';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { paymentRequest } from '@/features/payment/shared/paymentRequest';
import type {
  PurchaseAdapter,
  WithNewId,
  ConfirmationStatus,
} from '@/features/payment/shared/purchaseAdapter';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { getHomecareAppointmentCancel, updateBooking } from '../../data/bookings';
import { cartRecord } from '../../data/cartRecord';
import {
  confirmSlot,
  getHomecarePaymentOrderstatus,
  initiateHomecarePayment,
  updatePayment,
} from '../../data/payments';
import { bookedAs, clearUp, foundBooked, keepUnheard, readAnew } from '../../logic/heldTimes';
import { readVisits, type CareVisits, nameOfVisits } from '../../logic/readVisits';
import { tellCareEnd } from '../../logic/tellCareEnd';

/** How long the confirmation of a payment is waited for, before its state is read instead. */
const CONFIRMING_MS = 20_000;
/** Visits to be paid. `told` is stored with them before they are booked. */
export interface CareRequest extends Pick<CareVisits, 'id' | 'isHeld'> {
  told?: { gender?: string; symptoms?: string; docUrls?: string[] };
  /** A digest of what was asked for when their times were held. */
  wish?: string;
}

const payer = () => store.getState().userReducer.loggedInUser.userId;
const endings = () => ({ redirect: HOMECARE_REDIRECT_URL.CONFIRM(), cancel: HOMECARE_REDIRECT_URL.CANCEL() });

function openOrder(
  { id, isHeld, customerId, amount = 0, currency }: CareVisits,
  paymentMode: 'CASH' | 'CARD' | 'APPLE PAY',
  savedCard?: Parameters<typeof paymentRequest>[2],
) {
  const { cartId } = cartRecord().cartInfo;
  const homecareDetails = { cartId: isHeld ? cartId : undefined, customerId, bookingId: id, paymentMode };
  const payment = paymentRequest(amount, endings(), savedCard, currency);
  return sendRequest(initiateHomecarePayment, { params: { userId: customerId, payment, homecareDetails } });
}

/** Books held times, or adds the payment to an existing booking. Returns the booking's number. */
async function tellServer(thing: CareVisits, referenceId: string) {
  const { id, isHeld } = thing;
  const timeoutMs = CONFIRMING_MS;
  if (!isHeld) {
    const params = { bookingId: id, referenceId, consigmentId: null, updateConsigmentLevel: false } as const;
    const paid = await sendRequest(updatePayment, { params, timeoutMs });
    if (!paid) throw NO_ANSWER_ERROR;
    return String(paid);
  }
  const bookingId = await sendRequest(confirmSlot, { params: { bookingId: id, referenceId }, timeoutMs });
  if (!bookingId) throw NO_ANSWER_ERROR;
  clearUp(thing);
  return String(bookingId);
}

/** Only paid bookings are confirmed again later. So for an unpaid one a lost answer is asked for again at once. */
const tellAgain = (thing: CareVisits, referenceId: string) =>
  tellServer(thing, referenceId).catch((error: ApiError) => {
    if (isTransientError(error)) return tellServer(thing, referenceId);
    throw error;
  });

/** Books the times, to be paid at the visit. */
async function bookUnpaid(thing: CareVisits) {
  const opened = await openOrder(thing, 'CASH');
  const isBooked = thing.isHeld && 'transactionId' in opened;
  return isBooked ? bookedAs(thing, await tellAgain(thing, opened.transactionId)) : thing;
}

/** Finds out why a confirmation was refused: the times are gone, or were booked otherwise meanwhile. */
async function whyRefused(
  thing: CareVisits,
  reference: string,
): Promise<ConfirmationStatus | WithNewId<CareVisits>> {
  try {
    const { isPaid, isBooked, isCancelled, thing: found } = await readAnew(thing);
    if (isCancelled) return 'cancelled';
    if (!isBooked || (!isPaid && !thing.isHeld)) return 'gone';
    const booked = foundBooked(thing, found.bookingId);
    // They were to be paid at the visit.
    if (!isPaid) await tellServer(booked, reference);
    return { thing: booked };
  } catch (error) {
    return isTransientError(error as ApiError) ? 'unconfirmed' : 'gone';
  }
}

/** Tells the payment engine how visits at home are paid. */
export const careVisits: PurchaseAdapter<CareVisits, CareRequest> = {
  kind: 'care',
  contentOf: ({ wish }) => wish,
  async placeOrder({ told, ...visits }) {
    if (told) await sendRequest(updateBooking, { params: { id: visits.id, ...told } });
    return (await readVisits(visits)).thing;
  },
  idOf: ({ id }) => id,
  amountOf: ({ amount }) => amount,
  fetchStatus: readAnew,
  createPayment: async (thing, { method, savedCard }) =>
    (await openOrder(
      thing,
      method === PAYMENT_OPTIONS.APPLE_PAY.key ? 'APPLE PAY' : 'CARD',
      savedCard,
    )) as PaymentOrder,
  endings() {
    const { redirect, cancel } = endings();
    return { [redirect]: 'done', [cancel]: 'left' };
  },
  fetchPaymentStatus: orderReferenceId =>
    sendRequest(getHomecarePaymentOrderstatus, {
      params: { orderReferenceId, userId: payer() },
      showLoader: false,
    }),
  async confirm(thing, reference) {
    try {
      const bookingId = await tellServer(thing, reference);
      return bookingId === thing.id ? 'stands' : { thing: bookedAs(thing, bookingId) };
    } catch (error) {
      return isTransientError(error as ApiError) ? 'unconfirmed' : whyRefused(thing, reference);
    }
  },
  // Nothing has to be undone: the hold ends by itself, and until then somebody can try again on the same page.
  cancelUnpaid: () => Promise.resolve(true),
  refund: ({ bookingId }, reason = 'Not available after the payment') =>
    sendRequest(getHomecareAppointmentCancel, { params: { bookingId, cancelledBy: payer(), reason } }),
  async completeUnpaid(thing, method, show) {
    const booked = await bookUnpaid(thing).catch(async error => {
      // What is booked already is refused, if the answer to that was lost.
      const seen = thing.isHeld ? await readAnew(thing).catch(() => undefined) : undefined;
      if (seen?.isBooked) return foundBooked(thing, seen.thing.bookingId);
      if (thing.isHeld) keepUnheard({ thing, method });
      throw error;
    });
    void show(() => tellCareEnd({ end: 'unpaid' }, { thing: booked, method }));
    return booked;
  },
  resultScreens: ['BookingConfirmation', 'OrderFailed'],
  showResult: tellCareEnd,
  showAlert: (thing, end) => showPaymentAlert(nameOfVisits(thing), end),
};
