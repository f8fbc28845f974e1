import { rememberAgreedPrice } from '@/features/payment/data/charges';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { buildUrl, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post } from '@/server/network/send';
import { OWN_PACKAGE } from '../logic/packageState';
import type { BookedPackageDetails, BookedPackageSummary, OrderedPackage, PackageOrder } from './types';

const address = () => EndpointConst.BASE_URL + EndpointConst.HEALTH_PACKAGES;
const bookingAt = (id: string) => recordUrl(`${address()}/booked/`, id);

/** The record says what was agreed on whatever phone. Where it doesn't, this one knows of its own bookings alone. */
function keepTerms({ packageDetail }: BookedPackageDetails) {
  const { bookingId, payAtClinic, patientPayableAmount } = packageDetail ?? {};
  const amount = toMinorUnits(patientPayableAmount);
  if (bookingId && payAtClinic !== undefined && amount !== undefined)
    rememberAgreedPrice(OWN_PACKAGE, bookingId, amount, payAtClinic);
}

interface Booked {
  data?: { packages?: BookedPackageSummary[] };
}

/** Buying our own packages, and what becomes of those that were bought. */
const bookedPackages = defineRequests('teleconsultant', {
  // The answer isn't kept: only the checkout needs it.
  bookHealthPackage: {
    command: 'BOOK_HEALTH_PACKAGE',
    send: (order: PackageOrder, token): Promise<OrderedPackage> =>
      post(`${address()}/bookPackage`, token, order),
  },
  getBookedPackageList: {
    command: 'GET_BOOKED_PACKAGES',
    slot: 'bookedPackageList',
    owner: 'patient',
    send: (wanted: { userId: string; pageNumber: number; pageSize: number }, token): Promise<Booked> =>
      get(buildUrl(`${address()}/booked`, { ...wanted }), token),
    select: ({ data }: Booked) => data?.packages ?? [],
  },
  getBookedPackageDetails: {
    command: 'GET_BOOKED_PACKAGE_DETAILS',
    signal: 'GET_BOOKED_PACKAGED_DETAILS_API',
    slot: 'bookedPackageDetails',
    owner: 'patient',
    send: (
      { bookingId, ...place }: { bookingId: string; lat: string; long: string },
      token,
    ): Promise<BookedPackageDetails> => get(buildUrl(bookingAt(bookingId), place), token),
    onStored: keepTerms,
  },
  cancelPackage: {
    command: 'CANCEL_PACKAGE',
    slot: 'cancelPackage',
    owner: 'patient',
    send: (
      wanted: { bookingId: string; cancelReason: string; patientId: string; packageId: string },
      token,
    ): Promise<{ message?: string }> => post(`${bookingAt(wanted.bookingId)}/cancel`, token, wanted),
    select: ({ message }: { message?: string }) => message,
  },
});

export const { bookHealthPackage, getBookedPackageList, getBookedPackageDetails, cancelPackage } =
  bookedPackages.commands;
