import { CAREVIA_CALLBACK_URL } from '@/base/constants/websites';
import { store } from '@/base/store/handle';
import { getAppointmentApiListV2 } from '@/features/appointments/data/packageBookings';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Purchase, Way } from '@/features/payment/shared/purchase';
import { ask } from '@/server/network/wrapper';
import {
  cancelPackageAppointment,
  getPackageAppointments,
  postConfirmBookingApi,
} from '../../data/partnerPackages';
import type { CareviaOrder, PackageAppointment } from '../../data/types';
import { isPaidThere, modeOf } from './modes';
import type { PartnerPackage } from './partnerPackage';
import { tellPartnerEnd } from './tellPartnerEnd';

/** What is wanted, and how it is paid. */
export interface PartnerRequest {
  packageId: string;
  facilityId: string;
  about: CareviaOrder['package_book_information'];
  /** The option as the service has offered it, and the id of a saved card. */
  payment: CareviaOrder['payment_info'];
  /** What it costs in this way, in whole minor units. */
  due: number;
  place: { latitude: number | ''; longitude: number | '' };
}

/** So long after an order without an answer the same one is meant. */
const SAME_MS = 60 * 60_000;

const isCancelled = ({ status }: PackageAppointment) => status?.toUpperCase() === 'CANCELLED';
const isPending = ({ status }: PackageAppointment) => status === 'Pending Payment';

const toPartnerPackage = (booking: PackageAppointment): PartnerPackage => ({
  bookingId: String(booking.booking_id ?? booking.id),
  packageId: booking.service_details?.id ?? '',
  facilityId: booking.facility?.id ?? '',
  amount: toMinorUnits(booking.cost_price),
  isPaidThere: isPaidThere(booking.payment_mode),
});

const read = (id: string) => ask(getPackageAppointments, { params: { id }, showLoader: false });

/** The same one, if it was booked a moment ago: the answer may have been lost on the way. */
async function sameOne({ packageId, facilityId, about, payment }: PartnerRequest) {
  const booked = (await ask(getAppointmentApiListV2, {
    params: { user_id: about.patient_id ?? about.user_id },
    showLoader: false,
  })) as PackageAppointment[];
  return booked.find(
    one =>
      !isCancelled(one) &&
      one.service_details?.id === packageId &&
      one.facility?.id === facilityId &&
      (one.slot_id ?? null) === about.slot_id &&
      Date.now() - Date.parse(one.created_at ?? '') < SAME_MS &&
      // One that is paid is another one.
      (isPending(one) || (isPaidThere(one.payment_mode) && isPaidThere(payment.paymentMode ?? ''))),
  );
}

const cancel = ({ bookingId }: PartnerPackage, reason: string) =>
  ask(cancelPackageAppointment, { params: { bookingId, cancellation_reason: reason } });

/** Says how a package is paid that is booked already. */
function payBy(
  { bookingId, packageId, facilityId }: PartnerPackage,
  payment: Pick<CareviaOrder['payment_info'], 'paymentMode' | 'card_id'>,
) {
  const { userId } = store.getState().userReducer.loggedInUser;
  return ask(postConfirmBookingApi, {
    params: {
      requestBody: {
        package_book_information: {
          user_id: userId,
          address_type: null,
          required_gender: null,
          slot_id: null,
        },
        payment_info: { ...payment, booking_id: bookingId },
      },
      packageId,
      facilitiesId: facilityId,
    },
  });
}

/** The partner sends its payment as a text. */
const orderIn = (payment?: string): PaymentOrder => JSON.parse(payment ?? '');

/** The partner's packages as something that is bought. */
export const partnerPackages: Purchase<PartnerPackage, PartnerRequest> = {
  kind: 'partnerPackage',
  async place(request) {
    const { about, payment, due, packageId, facilityId, place } = request;
    const known = await sameOne(request);
    if (known) {
      const thing = toPartnerPackage(known);
      const isMovedThere = !thing.isPaidThere && isPaidThere(payment.paymentMode ?? '');
      // The partner hears of that, and changes the price, once no payment is underway for it.
      return isMovedThere ? { ...thing, amount: due } : thing;
    }
    const booked = await ask(postConfirmBookingApi, {
      params: {
        requestBody: { package_book_information: about, payment_info: payment },
        packageId,
        facilitiesId: facilityId,
        latitude: place.latitude,
        longitude: place.longitude,
      },
    });
    return toPartnerPackage(await read(String(booked?.booking_id ?? '')));
  },
  idOf: ({ bookingId }) => bookingId,
  amountOf: ({ amount }) => amount,
  async look(thing) {
    const booking = await read(thing.bookingId);
    return {
      thing: toPartnerPackage(booking),
      isPaid: !isCancelled(booking) && !isPending(booking) && !isPaidThere(booking.payment_mode),
      isCancelled: isCancelled(booking),
      reference: booking.payment_reference,
    };
  },
  async order(thing, { method, savedCard }: Way) {
    const payment = { paymentMode: modeOf(method), card_id: savedCard?.cardToken ?? null };
    return orderIn((await payBy(thing, payment))?.payment_meta);
  },
  endings: () => ({ [CAREVIA_CALLBACK_URL.SUCCESS()]: 'done', [CAREVIA_CALLBACK_URL.FAILURE()]: 'left' }),
  // The partner hears of a payment from the bank.
  confirm: ({ bookingId }) =>
    read(bookingId).then(
      booking => (isCancelled(booking) ? 'cancelled' : 'stands'),
      () => 'unconfirmed',
    ),
  // Nobody can pay it later, and somebody else may want its time.
  callOff: thing => cancel(thing, 'Payment failure').then(() => true),
  giveBack: thing => cancel(thing, 'Paid after the cancellation'),
  async finishUnpaid(thing, method) {
    const paymentMode = modeOf(method);
    // Somebody had meant to pay in the application.
    const isMovedThere = !thing.isPaidThere && isPaidThere(paymentMode);
    // The partner takes that once, and its answer may have been lost.
    if (isMovedThere && !isPaidThere((await read(thing.bookingId)).payment_mode))
      await payBy(thing, { paymentMode, card_id: null });
    tellPartnerEnd({ end: 'unpaid' }, { thing, method });
  },
  tell: tellPartnerEnd,
};
