import { PACKAGES_CALLBACK_URL } from '@/base/constants/websites';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { store } from '@/base/store/handle';
import { rememberAgreedPrice } from '@/features/payment/data/charges';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import type { PurchaseAdapter, PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { serverNow } from '@/server/network/clock';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import {
  bookHealthPackage,
  cancelPackage,
  getBookedPackageDetails,
  getBookedPackageList,
} from '../../data/bookedPackages';
import type { BookedPackage, PackageOrder } from '../../data/types';
import { withAddress } from '../../logic/bookedPackage';
import { agreedAmount, isPaidThere, OWN_PACKAGE } from '../../logic/packageState';
import { savedBy, type OwnPackage } from './ownPackage';
import { tellPackageEnd } from './tellPackageEnd';

export interface PackageRequest {
  order: Pick<PackageOrder, 'packageId' | 'facilityId' | 'patientId' | 'patientAddressId'>;
  /** What the package is called. */
  name?: string;
  way: PaymentChoice;
  /** What it costs in this way as far as its buyer knows, and at the clinic, in whole minor units. */
  due?: number;
  whole?: number;
}

const paymentFor = ({ savedCard }: PaymentChoice) => ({
  language: 'en',
  emailAddress: '',
  merchantAttributes: {
    redirectUrl: PACKAGES_CALLBACK_URL.REDIRECT(),
    cancelUrl: PACKAGES_CALLBACK_URL.CANCEL(),
    skipConfirmationPage: true,
  },
  ...(savedCard && { savedCard }),
});

async function read(bookingId: string) {
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  return withAddress(
    await sendRequest(getBookedPackageDetails, { params: { bookingId, lat, long }, showLoader: false }),
  );
}

/** Its amount is that of paying online, if this was agreed. */
export function toOwnPackage(booked: BookedPackage, patientId: string): OwnPackage {
  const { bookingId, packageId, name, facilityId, patientAddressId: addressId } = booked;
  const state = store.getState();
  const amount = isPaidThere(state, bookingId) ? undefined : agreedAmount(state, bookingId);
  return { bookingId, packageId, patientId, name, facilityId, addressId, amount };
}

type Order = PackageRequest['order'];

/**
 * For each order whose answer got lost, the bookings of the same package that existed before it. One that is new since then
 * is that order.
 */
const unanswered = new Map<string, string[]>();
onSessionEnd(() => unanswered.clear());

/** The ids of the patient's bookings of the same package. */
async function bookedOnes({ packageId, patientId }: Order) {
  const params = { userId: patientId, pageNumber: 0, pageSize: 100 };
  const booked = await sendRequest(getBookedPackageList, { params, showLoader: false });
  return booked.filter(one => String(one.packageId) === String(packageId)).map(one => one.bookingId);
}

/** An unpaid booking of before is another wish: this year's check-up doesn't pay for last year's. */
const STANDS_MS = 30 * 24 * 60 * 60_000;
const isOld = ({ bookedAt }: BookedPackage) => serverNow() - Date.parse(bookedAt ?? '') > STANDS_MS;

/**
 * The booking among these that the order can continue with: one that is still unpaid, or the one of a lost answer, which
 * its service may have confirmed at once.
 */
async function standingOne(order: Order, ids: string[]) {
  const { patientId, facilityId, patientAddressId } = order;
  const before = unanswered.get(JSON.stringify(order)) ?? ids;
  for (const id of ids) {
    const found = await read(id);
    const isOpen = found?.bookingStatus === 'RESERVED' && found.isActive !== false && !isOld(found);
    const isFromLostOrder = found?.bookingStatus === 'CONFIRMED' && !before.includes(id);
    const isThere = found?.facilityId === facilityId && found?.patientAddressId === patientAddressId;
    if (isThere && (isOpen || isFromLostOrder))
      return { ...toOwnPackage(found!, patientId), ...(isFromLostOrder && { isPaidThere: true }) };
  }
  return undefined;
}

/**
 * Books a package, or changes the way in which a booked one is paid. The price depends on that way, and is known from
 * the answer; `due` is used if the answer has none.
 */
async function book(params: PackageOrder, due?: number) {
  const booked = await sendRequest(bookHealthPackage, { params });
  const bookingId = booked?.packageBookingId ?? params.packageBookingId;
  if (!booked || !bookingId) throw NO_ANSWER_ERROR;
  const { paymentGatewayDetails: payment } = booked;
  const amount = toMinorUnits(booked.patientPayableAmount) ?? payment?.amount?.value ?? due;
  // Who pays at the clinic does so until the money is there, whatever else was tried.
  if (params.payAtClinic || !isPaidThere(store.getState(), bookingId))
    rememberAgreedPrice(OWN_PACKAGE, bookingId, amount, params.payAtClinic);
  return { bookingId, amount, payment };
}

/** Changes the way in which a booked package is paid. */
const payBy = (
  { packageId, facilityId, patientId, addressId, bookingId }: OwnPackage,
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

/** The same package isn't sold twice to somebody, at whichever clinic. */
const isSamePackage = ({ order }: PackageRequest, before: Pick<Order, 'packageId' | 'patientId'>) =>
  before.packageId === order.packageId && before.patientId === order.patientId;

/** Tells the payment engine how our own packages are bought. */
export const ownPackages: PurchaseAdapter<OwnPackage, PackageRequest> = {
  kind: OWN_PACKAGE,
  contentOf: ({ order }) => order,
  replaces: isSamePackage,
  replacesUnanswered: (request, before) => isSamePackage(request, before.order),
  async findUnansweredOrder({ order, due }) {
    const before = unanswered.get(JSON.stringify(order));
    const ids = before ? (await bookedOnes(order)).filter(id => !before.includes(id)) : [];
    const found = await standingOne(order, ids);
    return found && { ...found, amount: due };
  },
  async placeOrder({ order, name, way, due, whole }) {
    const { patientId, packageId, facilityId, patientAddressId: addressId } = order;
    const isPaidThere = !isPaidOnline(way.method);
    const ids = await bookedOnes(order);
    const known = await standingOne(order, ids);
    const asked = JSON.stringify(order);
    unanswered.delete(asked);
    // Its price is that of the chosen way to pay, whatever was planned before.
    if (known) return { ...known, amount: due };
    const booked = await book(
      { ...order, payAtClinic: isPaidThere, ...(!isPaidThere && { paymentModel: paymentFor(way) }) },
      due,
    ).catch((error: ApiError) => {
      if (isTransientError(error)) unanswered.set(asked, ids);
      throw error;
    });
    const promotion = savedBy(whole, booked.amount);
    return { ...booked, packageId, patientId, name, facilityId, addressId, promotion, isPaidThere };
  },
  idOf: ({ bookingId }) => bookingId,
  amountOf: ({ amount }) => amount,
  async fetchStatus(thing) {
    const booked = await read(thing.bookingId);
    if (!booked) throw new Error(`no booking ${thing.bookingId}`);
    return {
      thing,
      isPaid: false,
      isConfirmed: booked.bookingStatus === 'CONFIRMED',
      // A package that is no longer sold can't be paid either.
      isCancelled: booked.bookingStatus === 'CANCELLED' || booked.isActive === false,
    };
  },
  includedPayment: ({ payment }) => payment,
  withPrice: (thing, amount) => ({ ...thing, amount, isPaidThere: false }),
  async createPayment(thing, way) {
    const { payment } = await payBy(thing, { payAtClinic: false, paymentModel: paymentFor(way) });
    if (!payment) throw new Error(`no payment for ${thing.bookingId}`);
    return payment;
  },
  endings: () => ({ [PACKAGES_CALLBACK_URL.REDIRECT()]: 'done', [PACKAGES_CALLBACK_URL.CANCEL()]: 'left' }),
  // The service hears of a payment from the bank. Until it has, the package could be paid once more.
  confirm: ({ bookingId }) =>
    read(bookingId).then(
      booked =>
        booked?.bookingStatus === 'CANCELLED'
          ? 'cancelled'
          : booked?.bookingStatus === 'CONFIRMED'
            ? 'stands'
            : 'unconfirmed',
      () => 'unconfirmed',
    ),
  // Nothing has to be undone: the booking can still be paid in another way on the same page.
  cancelUnpaid: () => Promise.resolve(true),
  refund: ({ bookingId, patientId, packageId }, cancelReason = 'Paid after the cancellation') =>
    sendRequest(cancelPackage, { params: { bookingId, patientId, packageId, cancelReason } }),
  async completeUnpaid(thing, method, show) {
    if (!thing.isPaidThere) await payBy(thing, { payAtClinic: true });
    void show(() => tellPackageEnd({ end: 'unpaid' }, { thing, method }));
  },
  resultScreens: ['PackageOrderConfirmation'],
  showResult: tellPackageEnd,
  showAlert: ({ name, bookingId }, end) => showPaymentAlert(name || bookingId, end),
};
