import { PACKAGES_CALLBACK_URL } from '@/base/constants/websites';
import { isSameId } from '@/base/helpers/ids';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { store } from '@/base/store/store';
import { rememberAgreedPrice } from '@/features/payment/data/charges';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import type { PurchaseAdapter, PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { serverNow } from '@/server/network/clock';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import {
  bookHealthPackage,
  cancelPackage,
  getBookedPackageDetails,
  getBookedPackageList,
} from '../../data/bookedPackages';
import type { BookedPackage, PackageOrder } from '../../data/types';
import { withAddress } from '../../logic/bookedPackage';
import { agreedAmount, isPackageDueAtClinic, OWN_PACKAGE } from '../../logic/packageState';
import { getSavedAmount, type ClinicPackageOrder } from './clinicPackageOrder';
import { showPackageResult } from './showPackageResult';

export interface ClinicPackageRequest {
  order: Pick<PackageOrder, 'packageId' | 'facilityId' | 'patientId' | 'patientAddressId'>;
  /** The name of the package. */
  name?: string;
  paymentChoice: PaymentChoice;
  /** The price that the buyer has seen for this way to pay, and the price at the clinic, in whole minor units. */
  amountDue?: number;
  fullPrice?: number;
}

const createPaymentModel = ({ savedCard }: PaymentChoice) => ({
  language: 'en',
  emailAddress: '',
  merchantAttributes: {
    redirectUrl: PACKAGES_CALLBACK_URL.REDIRECT(),
    cancelUrl: PACKAGES_CALLBACK_URL.CANCEL(),
    skipConfirmationPage: true,
  },
  ...(savedCard && { savedCard }),
});

async function readBooking(bookingId: string) {
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  return withAddress(
    await sendRequest(getBookedPackageDetails, { params: { bookingId, lat, long }, showLoader: false }),
  );
}

/** Converts the record of a booking. `amount` is the price that was agreed for an online payment. */
export function toClinicPackageOrder(booked: BookedPackage, patientId: string): ClinicPackageOrder {
  const { bookingId, packageId, name, facilityId, patientAddressId: addressId } = booked;
  const state = store.getState();
  const amount = isPackageDueAtClinic(state, bookingId) ? undefined : agreedAmount(state, bookingId);
  return { bookingId, packageId, patientId, name, facilityId, addressId, amount };
}

type Order = ClinicPackageRequest['order'];

/**
 * For each order whose answer was lost, the ids of the patient's bookings of the same package that existed before the
 * order. A booking that isn't among them comes from that order.
 */
const earlierBookingsOfLostOrders = new Map<string, string[]>();
onSessionEnd(() => earlierBookingsOfLostOrders.clear());

/** The ids of the patient's bookings of the same package. */
async function findBookingIds({ packageId, patientId }: Order) {
  const params = { userId: patientId, pageNumber: 0, pageSize: 100 };
  const bookings = await sendRequest(getBookedPackageList, { params, showLoader: false });
  return bookings.filter(booking => isSameId(booking.packageId, packageId)).map(booking => booking.bookingId);
}

/** An older unpaid booking counts as a different order: this year's check-up doesn't pay for last year's. */
const MAX_AGE_MS = 30 * 24 * 60 * 60_000;
const isOld = ({ bookedAt }: BookedPackage) => serverNow() - Date.parse(bookedAt ?? '') > MAX_AGE_MS;

/**
 * Finds the booking that this order can continue with: an unpaid one, or the one from a lost answer. The service may
 * have confirmed the latter immediately.
 */
async function findBookingToContinue(order: Order, ids: string[]) {
  const { patientId, facilityId, patientAddressId } = order;
  const earlierIds = earlierBookingsOfLostOrders.get(JSON.stringify(order)) ?? ids;
  for (const id of ids) {
    const booking = await readBooking(id);
    const isOpen = booking?.bookingStatus === 'RESERVED' && booking.isActive !== false && !isOld(booking);
    const isFromLostOrder = booking?.bookingStatus === 'CONFIRMED' && !earlierIds.includes(id);
    const isAtSamePlace =
      isSameId(booking?.facilityId, facilityId) && isSameId(booking?.patientAddressId, patientAddressId);
    if (isAtSamePlace && (isOpen || isFromLostOrder))
      return { ...toClinicPackageOrder(booking!, patientId), ...(isFromLostOrder && { isPaidThere: true }) };
  }
  return undefined;
}

/**
 * Books a package, or changes how a booked one is paid. The price depends on the way to pay, and comes with the answer.
 * If the answer has no price, `amountDue` is used.
 */
async function book(params: PackageOrder, amountDue?: number) {
  const booked = await sendRequest(bookHealthPackage, { params });
  const bookingId = booked?.packageBookingId ?? params.packageBookingId;
  if (!booked || !bookingId) throw NO_ANSWER_ERROR;
  const { paymentGatewayDetails: payment } = booked;
  const amount = toMinorUnits(booked.patientPayableAmount) ?? payment?.amount?.value ?? amountDue;
  // If the buyer has chosen to pay at the clinic, keep that price until an online payment succeeds.
  if (params.payAtClinic || !isPackageDueAtClinic(store.getState(), bookingId))
    rememberAgreedPrice(OWN_PACKAGE, bookingId, amount, params.payAtClinic);
  return { bookingId, amount, payment };
}

/** Changes how a booked package is paid. */
const changePayment = (
  { packageId, facilityId, patientId, addressId, bookingId }: ClinicPackageOrder,
  payment: Pick<PackageOrder, 'payAtClinic' | 'paymentModel'>,
) =>
  book({
    packageId,
    facilityId,
    patientId,
    ...payment,
    packageBookingId: bookingId,
    ...(addressId && { patientAddressId: addressId }),
  });

/**
 * Whether both orders are for the same package and patient, at any clinic. A patient can't buy the same package twice.
 */
const isSamePackage = ({ order }: ClinicPackageRequest, previous: Pick<Order, 'packageId' | 'patientId'>) =>
  isSameId(previous.packageId, order.packageId) && isSameId(previous.patientId, order.patientId);

/** Tells the payment engine how our own packages are booked, paid and cancelled. */
export const clinicPackageAdapter: PurchaseAdapter<ClinicPackageOrder, ClinicPackageRequest> = {
  kind: OWN_PACKAGE,
  contentOf: ({ order }) => order,
  replaces: isSamePackage,
  replacesUnanswered: (request, earlierRequest) => isSamePackage(request, earlierRequest.order),
  async findUnansweredOrder({ order, amountDue }) {
    const earlierIds = earlierBookingsOfLostOrders.get(JSON.stringify(order));
    const ids = earlierIds ? (await findBookingIds(order)).filter(id => !earlierIds.includes(id)) : [];
    const booking = await findBookingToContinue(order, ids);
    return booking && { ...booking, amount: amountDue };
  },
  async placeOrder({ order, name, paymentChoice, amountDue, fullPrice }) {
    const { patientId, packageId, facilityId, patientAddressId: addressId } = order;
    const isPaidThere = !isPaidOnline(paymentChoice.method);
    const ids = await findBookingIds(order);
    const existing = await findBookingToContinue(order, ids);
    const orderKey = JSON.stringify(order);
    earlierBookingsOfLostOrders.delete(orderKey);
    // The price depends on the way to pay that is chosen now, whatever was agreed before.
    if (existing) return { ...existing, amount: amountDue };
    const booked = await book(
      {
        ...order,
        payAtClinic: isPaidThere,
        ...(!isPaidThere && { paymentModel: createPaymentModel(paymentChoice) }),
      },
      amountDue,
    ).catch((error: ApiError) => {
      if (isTransientError(error)) earlierBookingsOfLostOrders.set(orderKey, ids);
      throw error;
    });
    const promotion = getSavedAmount(fullPrice, booked.amount);
    return { ...booked, packageId, patientId, name, facilityId, addressId, promotion, isPaidThere };
  },
  idOf: ({ bookingId }) => bookingId,
  amountOf: ({ amount }) => amount,
  async fetchStatus(order) {
    const booked = await readBooking(order.bookingId);
    if (!booked) throw new Error(`no booking ${order.bookingId}`);
    return {
      order,
      isPaid: false,
      isConfirmed: booked.bookingStatus === 'CONFIRMED',
      // A package that is no longer sold can't be paid.
      isCancelled: booked.bookingStatus === 'CANCELLED' || booked.isActive === false,
    };
  },
  includedPayment: ({ payment }) => payment,
  withPrice: (order, amount) => ({ ...order, amount, isPaidThere: false }),
  async createPayment(order, paymentChoice) {
    const { payment } = await changePayment(order, {
      payAtClinic: false,
      paymentModel: createPaymentModel(paymentChoice),
    });
    if (!payment) throw new Error(`no payment for ${order.bookingId}`);
    return payment;
  },
  endings: () => ({ [PACKAGES_CALLBACK_URL.REDIRECT()]: 'done', [PACKAGES_CALLBACK_URL.CANCEL()]: 'left' }),
  // The bank tells the service about the payment. Until then, the package could be paid again.
  confirm: ({ bookingId }) =>
    readBooking(bookingId).then(
      booked =>
        booked?.bookingStatus === 'CANCELLED'
          ? 'cancelled'
          : booked?.bookingStatus === 'CONFIRMED'
            ? 'exists'
            : 'unconfirmed',
      () => 'unconfirmed',
    ),
  // Nothing has to be cancelled: on the same screen, the buyer can still pay for the booking in another way.
  cancelUnpaid: () => Promise.resolve(true),
  refund: ({ bookingId, patientId, packageId }, cancelReason = 'Paid after the cancellation') =>
    sendRequest(cancelPackage, { params: { bookingId, patientId, packageId, cancelReason } }),
  async completeUnpaid(order, method, show) {
    if (!order.isPaidThere) await changePayment(order, { payAtClinic: true });
    void show(() => showPackageResult({ end: 'unpaid' }, { order, method }));
  },
  resultScreens: ['PackageOrderConfirmation'],
  showResult: showPackageResult,
  showAlert: ({ name, bookingId }, end) => showPaymentAlert(name || bookingId, end),
};
