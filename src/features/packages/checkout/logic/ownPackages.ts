import { PACKAGES_CALLBACK_URL } from '@/base/constants/websites';
import { store } from '@/base/store/handle';
import { rememberAgreed } from '@/features/payment/data/charges';
import { openPayments } from '@/features/payment/data/openPayments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Payment, Purchase, Way } from '@/features/payment/shared/purchase';
import { isPaidOnline } from '@/features/payment/shared/ways';
import { ask } from '@/server/network/wrapper';
import {
  bookHealthPackage,
  cancelPackage,
  getBookedPackageDetails,
  getBookedPackageList,
} from '../../data/bookedPackages';
import type { BookedPackage, PackageOrder } from '../../data/types';
import { withAddress } from '../../logic/bookedPackage';
import { amountIn, OWN_PACKAGE } from '../../logic/packageState';
import { savedBy, type OwnPackage } from './ownPackage';
import { tellPackageEnd } from './tellPackageEnd';

export interface PackageRequest {
  order: Pick<PackageOrder, 'packageId' | 'facilityId' | 'patientId' | 'patientAddressId'>;
  way: Way;
  /** What it costs as far as its buyer knows, in whole minor units. */
  due?: number;
}

const paymentFor = ({ savedCard }: Way) => ({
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
    await ask(getBookedPackageDetails, { params: { bookingId, lat, long }, showLoader: false }),
  );
}

const isOwn = (payment: Payment): payment is Payment<OwnPackage> => payment.kind === OWN_PACKAGE;

export function toOwnPackage(booked: BookedPackage, patientId: string): OwnPackage {
  const { bookingId, packageId, facilityId, patientAddressId: addressId } = booked;
  const amount = amountIn(store.getState(), booked);
  return { bookingId, packageId, patientId, facilityId, addressId, amount };
}

/** The same package, at any clinic, if a bank is checking its payment. It isn't sold again meanwhile. */
const atBank = ({ packageId, patientId }: PackageRequest['order']) =>
  openPayments()
    .filter(isOwn)
    .find(
      ({ isUndecided, isPaid, thing }) =>
        isUndecided && !isPaid && thing.packageId === packageId && thing.patientId === patientId,
    )?.thing;

/** An unpaid booking of the same package, whose answer may have been lost. It is paid instead of booking another. */
async function unpaidOne({ packageId, patientId, facilityId, patientAddressId }: PackageRequest['order']) {
  const params = { userId: patientId, pageNumber: 0, pageSize: 100 };
  const booked = await ask(getBookedPackageList, { params, showLoader: false });
  for (const one of booked.filter(other => String(other.packageId) === String(packageId))) {
    const found = await read(one.bookingId);
    const isOpen = found?.bookingStatus === 'RESERVED' && found.isActive !== false;
    if (isOpen && found.facilityId === facilityId && found.patientAddressId === patientAddressId)
      return toOwnPackage(found, patientId);
  }
  return undefined;
}

/**
 * Books a package, or changes the way in which a booked one is paid. The price depends on that way, and is known from
 * the answer; `due` is used if the answer has none.
 */
async function book(params: PackageOrder, due?: number) {
  const booked = await ask(bookHealthPackage, { params });
  const { packageBookingId: bookingId, paymentGatewayDetails: payment } = booked;
  const amount = toMinorUnits(booked.patientPayableAmount) ?? payment?.amount?.value ?? due;
  rememberAgreed(OWN_PACKAGE, bookingId, amount);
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

/** Tells the payment engine how our own packages are bought. */
export const ownPackages: Purchase<OwnPackage, PackageRequest> = {
  kind: OWN_PACKAGE,
  async place({ order, way, due }) {
    const { patientId, packageId, facilityId, patientAddressId: addressId } = order;
    const isPaidThere = !isPaidOnline(way.method);
    const known = atBank(order) ?? (await unpaidOne(order));
    // The engine then checks a payment that was begun earlier before it takes another.
    if (known) return { ...known, ...(isPaidThere && { amount: due }) };
    const booked = await book(
      { ...order, payAtClinic: isPaidThere, ...(!isPaidThere && { paymentModel: paymentFor(way) }) },
      due,
    );
    const promotion = savedBy(due, booked.amount);
    return { ...booked, packageId, patientId, facilityId, addressId, promotion, isPaidThere };
  },
  idOf: ({ bookingId }) => bookingId,
  amountOf: ({ amount }) => amount,
  async look(thing) {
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
  opened: ({ payment }) => payment,
  pricedAt: (thing, amount) => ({ ...thing, amount }),
  async order(thing, way) {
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
  callOff: () => Promise.resolve(true),
  giveBack: ({ bookingId, patientId, packageId }) =>
    ask(cancelPackage, {
      params: { bookingId, patientId, packageId, cancelReason: 'Paid after the cancellation' },
    }),
  async finishUnpaid(thing, method) {
    if (!thing.isPaidThere) await payBy(thing, { payAtClinic: true });
    tellPackageEnd({ end: 'unpaid' }, { thing, method });
  },
  tell: tellPackageEnd,
};
