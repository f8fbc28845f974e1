import { PACKAGES_CALLBACK_URL } from '@/base/constants/websites';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Purchase, Way } from '@/features/payment/shared/purchase';
import { isPaidOnline } from '@/features/payment/shared/ways';
import { ask } from '@/server/network/wrapper';
import {
  bookHealthPackage,
  cancelPackage,
  getBookedPackageDetails,
  getBookedPackageList,
} from '../../data/bookedPackages';
import type { BookedPackage, PackageOrder } from '../../data/types';
import type { OwnPackage } from './ownPackage';
import { tellPackageEnd } from './tellPackageEnd';

export interface PackageRequest {
  order: Pick<PackageOrder, 'packageId' | 'facilityId' | 'patientId' | 'patientAddressId'>;
  way: Way;
  /** What it costs in this way, in whole minor units. */
  due?: number;
  promotion?: number;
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

const read = async (bookingId: string) =>
  (await ask(getBookedPackageDetails, { params: { bookingId }, showLoader: false })).packageDetail;

export const toOwnPackage = (booked: BookedPackage, patientId: string): OwnPackage => ({
  bookingId: booked.bookingId,
  packageId: booked.packageId,
  patientId: booked.patientId ?? patientId,
  facilityId: booked.facilityId,
  amount: toMinorUnits(booked.onlineAmount ?? booked.netPrice),
});

/** The same one, if it was booked before and isn't paid yet: the answer may have been lost on the way. */
async function unpaidOne({ packageId, patientId, facilityId, patientAddressId }: PackageRequest['order']) {
  const params = { userId: patientId, pageNumber: 0, pageSize: 100 };
  const booked = await ask(getBookedPackageList, { params, showLoader: false });
  const candidates = booked.filter(
    one => one.bookingStatus === 'RESERVED' && String(one.packageId) === String(packageId),
  );
  for (const { bookingId } of candidates) {
    const found = await read(bookingId);
    if (found?.facilityId === facilityId && found?.patientAddressId === patientAddressId) return found;
  }
  return undefined;
}

/** Our own packages as something that is bought. */
export const ownPackages: Purchase<OwnPackage, PackageRequest> = {
  kind: 'package',
  async place({ order, way, due, promotion }) {
    const { patientId, packageId, facilityId } = order;
    const isPaidThere = !isPaidOnline(way.method);
    const known = await unpaidOne(order);
    // A payment that was begun for it is looked at before it is paid in another way, here or there.
    if (known) return { ...toOwnPackage(known, patientId), promotion, ...(isPaidThere && { amount: due }) };
    const booked = await ask(bookHealthPackage, {
      params: {
        ...order,
        payAtClinic: isPaidThere,
        ...(!isPaidThere && { paymentModel: paymentFor(way) }),
      },
    });
    const amount = toMinorUnits(booked.patientPayableAmount);
    const bookingId = booked.packageBookingId;
    return { bookingId, packageId, patientId, facilityId, amount, promotion, isPaidThere };
  },
  idOf: ({ bookingId }) => bookingId,
  amountOf: ({ amount }) => amount,
  async look(thing) {
    const booked = await read(thing.bookingId);
    if (!booked) throw new Error(`no booking ${thing.bookingId}`);
    return {
      thing: { ...thing, amount: toMinorUnits(booked.onlineAmount ?? booked.netPrice) },
      isPaid: booked.bookingStatus === 'CONFIRMED',
      isCancelled: booked.bookingStatus === 'CANCELLED',
      reference: booked.paymentReference,
    };
  },
  async order({ bookingId, packageId, facilityId, patientId }, way) {
    const { paymentGatewayDetails } = await ask(bookHealthPackage, {
      params: {
        packageId,
        facilityId,
        patientId,
        payAtClinic: false,
        paymentModel: paymentFor(way),
        packageBookingId: bookingId,
      },
    });
    if (!paymentGatewayDetails) throw new Error(`no payment for ${bookingId}`);
    return paymentGatewayDetails;
  },
  endings: () => ({ [PACKAGES_CALLBACK_URL.REDIRECT()]: 'done', [PACKAGES_CALLBACK_URL.CANCEL()]: 'left' }),
  // The service hears of a payment from the bank.
  confirm: ({ bookingId }) =>
    read(bookingId).then(
      booked => (booked?.bookingStatus === 'CANCELLED' ? 'cancelled' : 'stands'),
      () => 'unconfirmed',
    ),
  giveBack: ({ bookingId, patientId, packageId }) =>
    ask(cancelPackage, {
      params: { bookingId, patientId, packageId, cancelReason: 'Paid after the cancellation' },
    }),
  async finishUnpaid(thing, method) {
    const { bookingId, packageId, facilityId, patientId, isPaidThere } = thing;
    if (!isPaidThere)
      await ask(bookHealthPackage, {
        params: { packageId, facilityId, patientId, payAtClinic: true, packageBookingId: bookingId },
      });
    tellPackageEnd({ end: 'unpaid' }, { thing, method });
  },
  tell: tellPackageEnd,
};
