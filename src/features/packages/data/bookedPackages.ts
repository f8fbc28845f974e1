import { rememberAgreedPrice } from '@/features/payment/data/charges';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { buildUrl, recordUrl } from '@/server/network/url';
import { OWN_PACKAGE } from '../logic/packageState';
import type { BookedPackageDetails, BookedPackageSummary, OrderedPackage, PackageOrder } from './types';

const getBaseUrl = () => EndpointConst.BASE_URL + EndpointConst.HEALTH_PACKAGES;
const getBookingUrl = (id: string) => recordUrl(`${getBaseUrl()}/booked/`, id);

/**
 * Remembers the agreed price. The record contains the price, whichever phone the package was booked on. If the record
 * has none, the app only knows the prices of packages that were booked on this phone.
 */
function rememberPrice({ packageDetail }: BookedPackageDetails) {
  const { bookingId, payAtClinic, patientPayableAmount } = packageDetail ?? {};
  const amount = toMinorUnits(patientPayableAmount);
  if (bookingId && payAtClinic !== undefined && amount !== undefined)
    rememberAgreedPrice(OWN_PACKAGE, bookingId, amount, payAtClinic);
}

interface BookedListResponse {
  data?: { packages?: BookedPackageSummary[] };
}

/** Requests to buy our own packages, and to read and cancel the bought ones. */
const bookedPackages = defineRequests('teleconsultant', {
  // The answer isn't stored: only the checkout needs it.
  bookHealthPackage: {
    command: 'BOOK_HEALTH_PACKAGE',
    send: (order: PackageOrder, token): Promise<OrderedPackage> =>
      post(`${getBaseUrl()}/bookPackage`, token, order),
  },
  getBookedPackageList: {
    command: 'GET_BOOKED_PACKAGES',
    slot: 'bookedPackageList',
    owner: 'patient',
    send: (
      params: { userId: string; pageNumber: number; pageSize: number },
      token,
    ): Promise<BookedListResponse> => get(buildUrl(`${getBaseUrl()}/booked`, { ...params }), token),
    select: ({ data }: BookedListResponse) => data?.packages ?? [],
  },
  getBookedPackageDetails: {
    command: 'GET_BOOKED_PACKAGE_DETAILS',
    signal: 'GET_BOOKED_PACKAGED_DETAILS_API',
    slot: 'bookedPackageDetails',
    owner: 'patient',
    send: (
      { bookingId, ...coordinates }: { bookingId: string; lat: string; long: string },
      token,
    ): Promise<BookedPackageDetails> => get(buildUrl(getBookingUrl(bookingId), coordinates), token),
    onStored: rememberPrice,
  },
  cancelPackage: {
    command: 'CANCEL_PACKAGE',
    slot: 'cancelPackage',
    owner: 'patient',
    send: (
      params: { bookingId: string; cancelReason: string; patientId: string; packageId: string },
      token,
    ): Promise<{ message?: string }> => post(`${getBookingUrl(params.bookingId)}/cancel`, token, params),
    select: ({ message }: { message?: string }) => message,
  },
});

export const { bookHealthPackage, getBookedPackageList, getBookedPackageDetails, cancelPackage } =
  bookedPackages.commands;
