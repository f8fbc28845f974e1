import { CAREVIA_CALLBACK_URL } from '@/base/constants/websites';
import { PAYMENT_STATUS } from '@/base/constants/payments';
import { getLocalizedText } from '@/base/texts/text';
import { getAppointmentApiListV2 } from '@/features/appointments/data/packageBookings';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { readIncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { serverNow } from '@/server/network/clock';
import { NO_ANSWER_ERROR } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import {
  cancelPackageAppointment,
  getCareviaPackages,
  getPackageAppointments,
  postConfirmBookingApi,
} from '../../data/partnerPackages';
import type { CareviaOrder, PackageAppointment, Slot } from '../../data/types';
import { comesHome } from '../../logic/comesHome';
import { isPaidAtVisit } from './modes';
import { idOf, type PartnerPackage } from './partnerPackage';
import { isBookingCancelled, isBookingPaid, isBookingUnpaid, PARTNER_PACKAGE } from './partnerState';
import { bookedSlot, isSameTime } from './slots';
import { tellPartnerEnd } from './tellPartnerEnd';

/** What is wanted, and how it is paid. */
export interface PartnerRequest {
  packageId: string;
  facilityId: string;
  /** What the package is called. */
  name?: string;
  about: CareviaOrder['package_book_information'];
  slot?: Slot;
  /** The option as the service has offered it, and the id of a saved card. */
  payment: CareviaOrder['payment_info'];
  /** What it costs in this way, in whole minor units. */
  due: number;
  place: { latitude: number | ''; longitude: number | '' };
}

/** How long a booking that is paid at the visit is taken for the one whose answer was lost. */
const SAME_MS = 60 * 60_000;

const read = (id: string) => sendRequest(getPackageAppointments, { params: { id }, showLoader: false });

/** Turns the partner's record into ours. It doesn't say whose the booking is, nor how it is paid. */
export const toPartnerPackage = (booking: PackageAppointment): PartnerPackage => ({
  bookingId: idOf(booking),
  packageId: String(booking.service_details?.id ?? ''),
  facilityId: String(booking.facility?.id ?? ''),
  name: booking.service_details?.name,
  slot: bookedSlot(booking),
  amount: toMinorUnits(booking.cost_price),
});

/** The id of a time that is known from a booking only. The partner names it while that time is free. */
async function slotIdAt(packageId: string, slot: Slot) {
  const { facilities = [] } = await sendRequest(getCareviaPackages, {
    params: { id: packageId },
    showLoader: false,
  });
  const found = facilities.find(comesHome)?.slots?.find(free => isSameTime(free, slot));
  if (!found) throw { data: { message: getLocalizedText('PartnerPackage.taken') } };
  return found.id;
}

/** The same booking, if its answer may have been lost. One that this phone can pay isn't meant. */
async function sameOne({ packageId, facilityId, about, slot, payment }: PartnerRequest) {
  const params = { user_id: about.patient_id ?? about.user_id };
  const booked = await sendRequest(getAppointmentApiListV2, { params, showLoader: false });
  const isMeant = (one: PackageAppointment) =>
    isBookingUnpaid(one) ||
    // After that time, another booking that is paid at the visit is a new wish.
    (isPaidAtVisit(payment.paymentMode ?? '') &&
      isPaidAtVisit(one.payment_mode) &&
      !isBookingCancelled(one) &&
      serverNow() - Date.parse(one.created_at ?? '') < SAME_MS);
  return booked.find(
    one =>
      String(one.service_details?.id) === packageId &&
      String(one.facility?.id) === facilityId &&
      (!slot || isSameTime(one, slot)) &&
      isMeant(one) &&
      !mainPaymentFor(PARTNER_PACKAGE, idOf(one)),
  );
}

const cancel = (bookingId: string, reason: string) =>
  sendRequest(cancelPackageAppointment, { params: { bookingId, cancellation_reason: reason } });

/** Cancels an unpaid booking. It is no error if that was cancelled before. */
const callOff = (bookingId: string, reason: string) =>
  cancel(bookingId, reason).catch(async error => {
    if (!isBookingCancelled(await read(bookingId))) throw error;
  });

/** The same package for the same patient, at whichever clinic. */
const isSamePackage = (
  { packageId, about }: PartnerRequest,
  before: Pick<PartnerPackage, 'packageId' | 'about'>,
) => before.packageId === packageId && before.about?.patient_id === about.patient_id;

/** Tells the payment engine how the partner's packages are bought. */
export const partnerPackages: PurchaseAdapter<PartnerPackage, PartnerRequest> = {
  kind: PARTNER_PACKAGE,
  contentOf: request => ({ ...request, payment: undefined, due: undefined }),
  replaces: isSamePackage,
  replacesUnanswered: isSamePackage,
  async findUnansweredOrder(request) {
    const found = await sameOne(request);
    return found && { ...toPartnerPackage(found), about: request.about, slot: request.slot };
  },
  async placeOrder(request) {
    const { about, payment, due, packageId, facilityId, name, place, slot } = request;
    const known = await sameOne(request);
    if (known && !isBookingUnpaid(known)) return { ...toPartnerPackage(known), about, slot };
    // Only the lost answer had the payment, so this booking can't be paid.
    if (known) await callOff(idOf(known), 'Booked again');
    const slotId = slot && (slot.id || (await slotIdAt(packageId, slot)));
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
    const opened = readIncludedPayment(bookingId, booked, { value: due, currencyCode: '' });
    const amount = opened?.amount?.value ?? toPartnerPackage(await read(bookingId)).amount ?? due;
    return { bookingId, packageId, facilityId, name, about, slot, amount, payment: opened };
  },
  idOf: ({ bookingId }) => bookingId,
  amountOf: ({ amount }) => amount,
  async fetchStatus(thing) {
    const booking = await read(thing.bookingId);
    return { thing, isPaid: isBookingPaid(booking), isCancelled: isBookingCancelled(booking) };
  },
  includedPayment: ({ payment }) => payment,
  // Whoever calls the payment off gets to the same address as whoever has a refused card. Only its service knows which.
  endings: ({ bookingId, payment }) => ({
    [CAREVIA_CALLBACK_URL.SUCCESS()]: 'done',
    [CAREVIA_CALLBACK_URL.FAILURE()]: payment?.reference === bookingId ? 'refused' : 'left',
  }),
  // A payment without a reference has the booking's id, and the booking says whether it is paid.
  fetchPaymentStatus: (reference, { bookingId }) =>
    reference === bookingId
      ? read(bookingId).then(booking => ({
          reference,
          _embedded: {
            payment: [{ state: isBookingPaid(booking) ? PAYMENT_STATUS.CAPTURED : PAYMENT_STATUS.STARTED }],
          },
        }))
      : undefined,
  // The partner hears of a payment from the bank. Until it has, the package could be paid once more.
  confirm: ({ bookingId }) =>
    read(bookingId).then(
      booking =>
        isBookingCancelled(booking) ? 'cancelled' : isBookingUnpaid(booking) ? 'unconfirmed' : 'stands',
      () => 'unconfirmed',
    ),
  // The booking can't be paid in another way, so its time is released for others.
  cancelUnpaid: ({ bookingId }) => callOff(bookingId, 'Payment failure').then(() => true),
  refund: ({ bookingId }, reason = 'Paid after the cancellation') => cancel(bookingId, reason),
  completeUnpaid: (thing, method, show) =>
    void show(() => tellPartnerEnd({ end: 'unpaid' }, { thing, method })),
  resultScreens: ['PackageBookingConfirmation'],
  showResult: tellPartnerEnd,
  showAlert: ({ name, bookingId }, end) => showPaymentAlert(name || bookingId, end),
};
