import { PAYMENT_STATUS } from '@/base/constants/payments';
import { CAREVIA_CALLBACK_URL } from '@/base/constants/websites';
import { getLocalizedText } from '@/base/texts/text';
import { getAppointmentApiListV2 } from '@/features/appointments/data/packageBookings';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { readIncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { serverNow } from '@/server/network/clock';
import { NO_ANSWER_ERROR } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import {
  cancelPackageAppointment,
  getCareviaPackages,
  getPackageAppointments,
  postConfirmBookingApi,
} from '../../data/partnerPackages';
import type { CareviaOrder, PackageAppointment, Slot } from '../../data/types';
import { isHomecareFacility } from '../../logic/isHomecareFacility';
import { getBookingId, type PartnerPackageOrder } from './partnerPackageOrder';
import { isBookingCancelled, isBookingPaid, isBookingUnpaid, PARTNER_PACKAGE } from './partnerState';
import { isPaidAtVisit } from './paymentModes';
import { showPartnerResult } from './showPartnerResult';
import { bookedSlot, isSameTime } from './slots';

/** What the buyer wants to book, and how they want to pay. */
export interface PartnerRequest {
  packageId: string;
  facilityId: string;
  /** The name of the package. */
  name?: string;
  about: CareviaOrder['package_book_information'];
  slot?: Slot;
  /** The payment option from the service, and the id of a saved card. */
  payment: CareviaOrder['payment_info'];
  /** The price with this way to pay, in whole minor units. */
  due: number;
  place: { latitude: number | ''; longitude: number | '' };
}

/** If an answer was lost, a booking that is paid at the visit counts as the lost one for this long. */
const SAME_BOOKING_MS = 60 * 60_000;

const readBooking = (id: string) =>
  sendRequest(getPackageAppointments, { params: { id }, showLoader: false });

/**
 * Converts the partner's record into an order. The record says neither who the patient is nor how the booking is paid.
 */
export const toPartnerPackageOrder = (booking: PackageAppointment): PartnerPackageOrder => ({
  bookingId: getBookingId(booking),
  packageId: String(booking.service_details?.id ?? ''),
  facilityId: String(booking.facility?.id ?? ''),
  name: booking.service_details?.name,
  slot: bookedSlot(booking),
  amount: toMinorUnits(booking.cost_price),
});

/**
 * Finds the id of a time that is only known from a booking. The partner lists the time, with its id, while it is free.
 */
async function findSlotId(packageId: string, slot: Slot) {
  const { facilities = [] } = await sendRequest(getCareviaPackages, {
    params: { id: packageId },
    showLoader: false,
  });
  const freeSlot = facilities.find(isHomecareFacility)?.slots?.find(offered => isSameTime(offered, slot));
  if (!freeSlot) throw { data: { message: getLocalizedText('PartnerPackage.taken') } };
  return freeSlot.id;
}

/**
 * Finds the booking that an earlier request has created if its answer was lost. Ignores bookings that this phone can
 * pay.
 */
async function findSameBooking({ packageId, facilityId, about, slot, payment }: PartnerRequest) {
  const params = { user_id: about.patient_id ?? about.user_id };
  const bookings = await sendRequest(getAppointmentApiListV2, { params, showLoader: false });
  const isSameRequest = (booking: PackageAppointment) =>
    isBookingUnpaid(booking) ||
    // Later, another booking that is paid at the visit counts as a new order.
    (isPaidAtVisit(payment.paymentMode ?? '') &&
      isPaidAtVisit(booking.payment_mode) &&
      !isBookingCancelled(booking) &&
      serverNow() - Date.parse(booking.created_at ?? '') < SAME_BOOKING_MS);
  return bookings.find(
    booking =>
      String(booking.service_details?.id) === packageId &&
      String(booking.facility?.id) === facilityId &&
      (!slot || isSameTime(booking, slot)) &&
      isSameRequest(booking) &&
      !mainPaymentFor(PARTNER_PACKAGE, getBookingId(booking)),
  );
}

const cancel = (bookingId: string, reason: string) =>
  sendRequest(cancelPackageAppointment, { params: { bookingId, cancellation_reason: reason } });

/** Cancels an unpaid booking. A booking that is already cancelled is no error. */
const cancelUnpaidBooking = (bookingId: string, reason: string) =>
  cancel(bookingId, reason).catch(async error => {
    if (!isBookingCancelled(await readBooking(bookingId))) throw error;
  });

/** Whether both orders are for the same package and patient, at any clinic. */
const isSamePackage = (
  { packageId, about }: PartnerRequest,
  previous: Pick<PartnerPackageOrder, 'packageId' | 'about'>,
) => previous.packageId === packageId && previous.about?.patient_id === about.patient_id;

/** Tells the payment engine how the partner's packages are booked, paid and cancelled. */
export const partnerPackageAdapter: PurchaseAdapter<PartnerPackageOrder, PartnerRequest> = {
  kind: PARTNER_PACKAGE,
  contentOf: request => ({ ...request, payment: undefined, due: undefined }),
  replaces: isSamePackage,
  replacesUnanswered: isSamePackage,
  async findUnansweredOrder(request) {
    const booking = await findSameBooking(request);
    return booking && { ...toPartnerPackageOrder(booking), about: request.about, slot: request.slot };
  },
  async placeOrder(request) {
    const { about, payment, due, packageId, facilityId, name, place, slot } = request;
    const existing = await findSameBooking(request);
    if (existing && !isBookingUnpaid(existing)) return { ...toPartnerPackageOrder(existing), about, slot };
    // The payment was only in the lost answer, so this booking can't be paid any more.
    if (existing) await cancelUnpaidBooking(getBookingId(existing), 'Booked again');
    const slotId = slot && (slot.id || (await findSlotId(packageId, slot)));
    const booked = await sendRequest(postConfirmBookingApi, {
      params: {
        requestBody: {
          package_book_information: { ...about, slot_id: slotId ?? null },
          payment_info: payment,
        },
        packageId,
        facilitiesId: facilityId,
        latitude: place.latitude,
        longitude: place.longitude,
      },
    });
    if (!booked?.booking_id) throw NO_ANSWER_ERROR;
    const bookingId = String(booked.booking_id);
    const includedPayment = readIncludedPayment(bookingId, booked, { value: due, currencyCode: '' });
    const amount =
      includedPayment?.amount?.value ?? toPartnerPackageOrder(await readBooking(bookingId)).amount ?? due;
    return { bookingId, packageId, facilityId, name, about, slot, amount, payment: includedPayment };
  },
  idOf: ({ bookingId }) => bookingId,
  amountOf: ({ amount }) => amount,
  async fetchStatus(order) {
    const booking = await readBooking(order.bookingId);
    return { order, isPaid: isBookingPaid(booking), isCancelled: isBookingCancelled(booking) };
  },
  includedPayment: ({ payment }) => payment,
  // The bank's page opens the same URL after a cancelled payment and after a refused card. Only the payment service
  // knows which of them happened.
  endings: ({ bookingId, payment }) => ({
    [CAREVIA_CALLBACK_URL.SUCCESS()]: 'done',
    [CAREVIA_CALLBACK_URL.FAILURE()]: payment?.reference === bookingId ? 'refused' : 'left',
  }),
  // A payment without a reference has the booking's id. Then the booking says whether it is paid.
  fetchPaymentStatus: (reference, { bookingId }) =>
    reference === bookingId
      ? readBooking(bookingId).then(booking => ({
          reference,
          _embedded: {
            payment: [{ state: isBookingPaid(booking) ? PAYMENT_STATUS.CAPTURED : PAYMENT_STATUS.STARTED }],
          },
        }))
      : undefined,
  // The bank tells the partner about the payment. Until then, the package could be paid again.
  confirm: ({ bookingId }) =>
    readBooking(bookingId).then(
      booking =>
        isBookingCancelled(booking) ? 'cancelled' : isBookingUnpaid(booking) ? 'unconfirmed' : 'exists',
      () => 'unconfirmed',
    ),
  // The booking can't be paid in another way, so cancel it to release its time.
  cancelUnpaid: ({ bookingId }) => cancelUnpaidBooking(bookingId, 'Payment failure').then(() => true),
  refund: ({ bookingId }, reason = 'Paid after the cancellation') => cancel(bookingId, reason),
  completeUnpaid: (order, method, show) =>
    void show(() => showPartnerResult({ end: 'unpaid' }, { order, method })),
  resultScreens: ['PackageBookingConfirmation'],
  showResult: showPartnerResult,
  showAlert: ({ name, bookingId }, end) => showPaymentAlert(name || bookingId, end),
};
